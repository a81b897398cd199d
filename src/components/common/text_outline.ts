const BLOCKS = 'p, div, br, h1, h2, h3, h4, h5, h6, ul, ol, li, table, tbody, tr, td, th';

function copyWords(from: Node, to: Node): void {
  for (const node of from.childNodes) {
    if (node instanceof Text) to.appendChild(document.createTextNode(node.data));
    else if (node instanceof Element && !node.matches('style, script, title')) {
      copyWords(node, node.matches(BLOCKS) ? to.appendChild(document.createElement(node.localName)) : to);
    }
  }
}

/**
 * The bare words of a text in their blocks, without attributes or anything that could run. They take about as much room
 * as the text will.
 */
export function outlineOf(html: string): DocumentFragment {
  const outline = document.createDocumentFragment();
  copyWords(new DOMParser().parseFromString(html, 'text/html').body, outline);
  return outline;
}
