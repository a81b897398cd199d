/** From each code point to the path of its picture. */
export const byCodePoint = (groups: [path: string, codePoints: number[]][]): ReadonlyMap<number, string> =>
  new Map(groups.flatMap(([path, codePoints]) => codePoints.map((code) => [code, path])));
