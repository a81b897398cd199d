import type { JsonMap } from '@/core/json';

/**
 * "#/LeaguePage?id=12". An address can come from anyone, so it carries whole numbers only: a text could be the
 * address of a foreign page to show. A page with other arguments has an address if the numbers in `needs` will do.
 */
export function toAddress(name: string, args: object, needs: readonly string[] = []): string {
  const given = Object.entries(args).filter(([, value]) => value !== undefined);
  const isWhole = given.every(([, value]) => Number.isSafeInteger(value));
  const needed = needs.flatMap((keys) => {
    // 0 names nothing, like the competition of a page for a whole region.
    const found = given.find(
      ([key, value]) => keys.split('|').includes(key) && Number.isSafeInteger(value) && value,
    );
    return found ? [found] : [];
  });
  if (!isWhole && (!needs.length || needed.length < needs.length)) return '';
  const carried = isWhole ? given : needed;
  const query = new URLSearchParams(carried.map(([key, value]) => [key, String(value)]));
  return `#/${name}${carried.length > 0 ? `?${query}` : ''}`;
}

export function fromAddress(hash: string): { name: string; args: JsonMap } | null {
  const [, name, query] = /^#\/(\w+)(?:\?(.*))?$/.exec(hash) ?? [];
  if (!name) return null;
  const args = [...new URLSearchParams(query)].filter(([, value]) => /^-?\d{1,15}$/.test(value));
  return { name, args: Object.fromEntries(args.map(([key, value]) => [key, Number(value)])) };
}

/** Whether a reload can bring the arguments back as they were. */
export const survivesReload = (args: object): boolean =>
  Object.values(args)
    .flat()
    .every((value) => value == null || /string|number|boolean/.test(typeof value));
