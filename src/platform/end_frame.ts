/**
 * Outside pages may end at the client's own address, inside a frame of the client. No second client starts there:
 * the one around the frame is told that the page has ended, as by return.html, and where it wanted to go.
 */
export function endFrame(): boolean {
  if (parent === window) return false;
  try {
    if (parent.location.origin !== location.origin) return false;
  } catch {
    // A foreign page shows the client.
    return false;
  }
  const { pathname, search, hash } = location;
  parent.postMessage({ type: 'return', query: search, link: pathname + search + hash }, location.origin);
  return true;
}
