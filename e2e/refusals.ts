/** Both functions run in a page. The guard of the client's buttons keeps taps that it refuses from the document. */

export function noteRefusals(): void {
  const page = globalThis as { wasRefused?(): boolean | null };
  if (page.wasRefused) return;
  let [last, heard]: (Event | null)[] = [];
  const listen = (target: EventTarget, hear: (event: Event) => void) =>
    target.addEventListener('click', hear, { capture: true, passive: true });
  listen(window, (event) => {
    last = event;
  });
  listen(document, (event) => {
    heard = event;
  });
  page.wasRefused = () => {
    const isSo = last ? last !== heard && last.defaultPrevented : null;
    last = heard = null;
    return isSo;
  };
}

/** Whether the last tap was refused. Null: the page hasn't heard of any tap since it was last asked. */
export function wasRefused(): boolean | null {
  const { wasRefused } = globalThis as { wasRefused?(): boolean | null };
  return wasRefused ? wasRefused() : false;
}
