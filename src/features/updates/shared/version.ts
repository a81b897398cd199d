/** "2.10.0" is greater than "2.9.5". Three parts count; a version that lacks one, or has words in it, is never greater. */
export function isVersionGreaterThan(candidate: string, installed: string): boolean {
  const others = installed.split('.');
  for (const [i, part] of [...candidate.split('.'), '', '', ''].slice(0, 3).entries()) {
    const [one, other] = [Number.parseInt(part, 10), Number.parseInt(others[i] ?? '', 10)];
    if (Number.isNaN(one) || Number.isNaN(other)) return false;
    if (one !== other) return one > other;
  }
  return false;
}
