/** A text, a line break, or a field. For a field, `type` is its key. */
interface PaperItem {
  type: string;
  text?: string;
  className?: 'text-bloder';
  style?: string;
  children?: PaperItem[];
}

/** Templates come from a word processor and contain its own tags and comments. */
export const initDom = (html: string) =>
  html
    .replaceAll('<o:p></o:p>', '<br>')
    .replace(/<(\/?)o:p>/g, '<$1span>')
    .replace(/&nbsp;|\n/g, '')
    .replaceAll('<w:sdt', '<p')
    .replaceAll('w:sdt>', 'p>')
    .replace(/\[if\s+gte\s+mso\s+9\]>[^]*?<!\[endif\]/gi, '');

const isElement = (node: Node): node is Element => node.nodeType === Node.ELEMENT_NODE;
const isText = (node: Node): node is Text => node.nodeType === Node.TEXT_NODE;
const fieldKeyOf = (element: Element) => element.getAttribute('id');

function flattened(parent: Element, inBold = false, style = ''): PaperItem[] {
  const bold = inBold || parent.localName === 'b';
  return [...parent.childNodes].flatMap((node): PaperItem[] => {
    if (isText(node))
      return [{ type: 'text', text: /\[if|if\]/.test(node.data) ? '' : node.data, className: bold ? 'text-bloder' : undefined, style }];
    if (!isElement(node)) return [];
    const type = fieldKeyOf(node) ?? (node.localName === 'br' && 'br');
    return type ? [{ type }] : flattened(node, bold, (node.localName === 'span' && node.getAttribute('style')) || style);
  });
}

/** A block for each of the nodes, with everything inside it as a flat list. */
export const initList = (nodes: Node[]) =>
  nodes.flatMap((node): PaperItem[] => {
    if (isText(node)) return [{ type: 'text', text: node.data }];
    if (!isElement(node) || !(node.attributes.length || node.childNodes.length)) return [];
    const key = fieldKeyOf(node);
    return [key ? { type: key } : { type: node.localName, children: flattened(node) }];
  });

/** Takes only the texts and field keys, so that no element of the template ever gets into the app's document. */
export function itemsOf(templateContent = '') {
  // A browser ends a paragraph when another one begins inside it. That would split a sentence at each content control.
  const html = initDom(templateContent).replace(/<(\/?)p(?=[\s>])/gi, '<$1div');
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  body.querySelectorAll('script, style').forEach((element) => element.remove());
  return initList([...body.childNodes]);
}

/** A long title is split in the middle. */
export function initTitle(title = '') {
  const letters = [...title];
  const middle = Math.round(letters.length / 2);
  return letters.length > 10 ? `${letters.slice(0, middle).join('')}\n${letters.slice(middle).join('')}` : title;
}
