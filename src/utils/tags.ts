type Colours = { color: string; background: string };

const tinted = (color: string, background: string): Colours => ({ color: `var(--${color})`, background: `var(--${background})` });
const filled = (background: string, color = '#FFFFFF'): Colours => ({ color, background });

/** The colours of every tag in the app. */
export const tones = {
  // Statuses of any area: a plain fact, over, under way, done, waiting, refused.
  plain: tinted('text-muted', 'fill'),
  muted: tinted('text-muted', 'fill-strong'),
  accent: tinted('accent', 'accent-tint'),
  success: tinted('success-text', 'success-tint'),
  warning: tinted('warning-text', 'warning-tint'),
  danger: tinted('danger', 'danger-tint'),
  // Money that is still open, and money that is all in.
  open: filled('#EEEEFA', '#5856D6'),
  settled: filled('#E5FAF9', '#00A8A2'),
  // Marks that brokers know by their colour.
  score: filled('#000000', '#FFDF32'),
  dark: filled('#1C1D1F'),
  public: filled('#FF6058'),
  private: filled('#FFA320'),
  rush: filled('#FF3A5F'),
  pinned: filled('#AA66FD'),
  level: filled('#3491FF'),
  key: filled('#4ECCC6'),
  quickSale: filled('#FFB42C'),
  exclusive: filled('#FF3A5F'),
  // Kinds of log entries that have no colour above.
  listed: filled('#FFECF0', '#FF2D55'),
  shared: filled('#FFFAE8', '#C99700'),
};

export type Tone = keyof typeof tones;

export interface Tag {
  text: string;
  tone?: Tone;
}

export const openTypeTags: Record<string, Tag> = {
  公盘: { text: '公', tone: 'public' },
  私盘: { text: '私', tone: 'private' },
  抢盘: { text: '抢', tone: 'rush' },
};

export const trustTypeTags: Record<string, Tag> = {
  速销: { text: '速销', tone: 'quickSale' },
  独家: { text: '独家委托', tone: 'exclusive' },
};

/** A tag, or nothing when there is no text: `tag(house.top && '置顶', 'pinned')`. */
export const tag = (text: string | number | false | null | undefined, tone?: Tone): Tag | undefined =>
  text ? { text: String(text), tone } : undefined;
