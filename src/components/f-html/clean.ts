import DOMPurify from 'dompurify';

/** Attributes that hold no address. Every other attribute stays only as an http or https address. */
const plainAttributes = ['style', 'alt', 'title', 'width', 'height', 'align', 'color', 'colspan', 'rowspan', 'controls'];

const tags = `p div span br hr a b strong i em u s strike sub sup font blockquote pre code section figure figcaption
  h1 h2 h3 h4 h5 h6 ul ol li table caption thead tbody tfoot tr th td img video`.split(/\s+/);

/** Removes everything from HTML that could run, ask for input or open another app. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, {
    ALLOWED_TAGS: tags,
    ALLOWED_ATTR: [...plainAttributes, 'href', 'src', 'poster'],
    ADD_URI_SAFE_ATTR: plainAttributes,
    ALLOWED_URI_REGEXP: /^https?:\/\//i,
    ALLOW_DATA_ATTR: false,
  });
