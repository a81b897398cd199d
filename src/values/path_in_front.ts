/**
 * A path of the partner's older site. The client's own pages stand there by names in capital letters; the home page is no
 * page above others, but a path.
 */
export const hasPathBehind = ({ hash }: { hash: string }): boolean => /^#\/(?:[a-z]|HomePage\b)/.test(hash);

/**
 * The partner's older site wrote its paths behind the "#": "/?utm_source=mail#/sport/?game=7" means
 * "/sport/?game=7&utm_source=mail".
 */
export function pathInFront(url: URL): URL {
  if (!hasPathBehind(url)) return url;
  const inFront = new URL(url.hash.slice(1), url);
  for (const [name, value] of url.searchParams)
    if (!inFront.searchParams.has(name)) inFront.searchParams.append(name, value);
  return inFront;
}
