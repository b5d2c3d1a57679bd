/** A text, a line break, or a field: then `type` is its key. */
interface PaperItem {
  type: string;
  text?: string;
  className?: 'text-bloder';
  style?: string;
  children?: PaperItem[];
}

/** Templates come out of a word processor, with its own tags and notes in them. */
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

/** A block for each of the nodes, with all that lies in it as one flat list. */
export const initList = (nodes: Node[]) =>
  nodes.flatMap((node): PaperItem[] => {
    if (isText(node)) return [{ type: 'text', text: node.data }];
    if (!isElement(node) || !(node.attributes.length || node.childNodes.length)) return [];
    const key = fieldKeyOf(node);
    return [key ? { type: key } : { type: node.localName, children: flattened(node) }];
  });

/** Only the texts and field keys are taken: none of the template's elements ever stands in the app's document. */
export function itemsOf(templateContent = '') {
  // A browser ends a paragraph where another begins inside it, and would tear a sentence apart at each content control.
  const html = initDom(templateContent).replace(/<(\/?)p(?=[\s>])/gi, '<$1div');
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  body.querySelectorAll('script, style').forEach((element) => element.remove());
  return initList([...body.childNodes]);
}

/** A long title is broken in its middle. */
export function initTitle(title = '') {
  const letters = [...title];
  const middle = Math.round(letters.length / 2);
  return letters.length > 10 ? `${letters.slice(0, middle).join('')}\n${letters.slice(middle).join('')}` : title;
}
