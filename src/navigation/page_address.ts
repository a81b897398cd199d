import type { JsonMap } from '@/core/json';

/** The names of the numbers and flags that pages take. Under any other name a page expects a text or a list. */
const NUMBERS = /(?:^i|I)d$|^(?:is|has)[A-Z]|^(?:chosen|limit|product|resultType)$/;
const isNumber = (key: string, value: unknown): boolean => NUMBERS.test(key) && Number.isSafeInteger(value);

/** The partner's word for the tab in front of a page. */
const isTab = (key: string, value: unknown): boolean =>
  key === 'page' && /^[a-z][a-z-]*$/i.test(String(value));

/**
 * "#/LeaguePage?id=12". An address can come from anyone, so it carries whole numbers and the word for a tab alone: any
 * other text could be the address of a foreign page to show. A page with other arguments has an address if the numbers
 * in `needs` will do.
 */
export function toAddress(name: string, args: object, needs: readonly string[] = []): string {
  const given = Object.entries(args).filter(([, value]) => value !== undefined);
  const isWhole = given.every(([key, value]) => isNumber(key, value) || isTab(key, value));
  const needed = needs.flatMap((keys) => {
    // 0 names nothing, like the competition of a page for a whole region.
    const found = given.find(
      ([key, value]) => keys.split('|').includes(key) && isNumber(key, value) && value,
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
  const args = [...new URLSearchParams(query)].flatMap(([key, value]) => {
    const number = /^-?\d{1,15}$/.test(value) ? Number(value) : undefined;
    if (isNumber(key, number)) return [[key, number]];
    return isTab(key, value) ? [[key, value]] : [];
  });
  return { name, args: Object.fromEntries(args) };
}

/** Whether a reload can bring the arguments back as they were. */
export const survivesReload = (args: object): boolean =>
  Object.values(args)
    .flat()
    .every((value) => value == null || /string|number|boolean/.test(typeof value));
