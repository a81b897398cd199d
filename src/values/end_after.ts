/** A timer that comes this late tells of a page that has slept. */
const LATE_MS = 1_000;

/**
 * Ends the wait for an answer, unless the function that this gives is called before. When a phone wakes a page, overdue
 * timers come before what has arrived meanwhile: so after a sleep the answer gets the same time once more.
 */
export function endAfter(ms: number, end: () => void): () => void {
  const due = performance.now() + ms;
  let timer = setTimeout(() => {
    if (performance.now() < due + LATE_MS) end();
    else timer = setTimeout(end, ms);
  }, ms);
  return () => clearTimeout(timer);
}
