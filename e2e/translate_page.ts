/** Runs in the page: puts each text into an element of its own, as a browser does that translates the page. */
export function translatePage(): void {
  const translate = (part: Node) => {
    const walker = document.createTreeWalker(part, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) {
      if (!text.data.trim() || text.parentElement?.closest('font, script, style, select')) continue;
      const font = document.createElement('font');
      font.textContent = text.data;
      text.replaceWith(font);
    }
  };
  new MutationObserver((changes) => {
    for (const { target } of changes) translate(target);
  }).observe(document, { childList: true, subtree: true });
}
