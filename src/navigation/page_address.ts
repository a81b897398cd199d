import type { JsonMap } from '@/core/json';

/**
 * "#/LeaguePage?id=12". An address can come from anyone, so it carries whole numbers only: a text could be the address
 * of a foreign page to show. A page with other arguments has none.
 */
export function toAddress(name: string, args: object): string {
  const given = Object.entries(args).filter(([, value]) => value !== undefined);
  if (!given.every(([, value]) => Number.isSafeInteger(value))) return '';
  const query = new URLSearchParams(given.map(([key, value]) => [key, String(value)]));
  return `#/${name}${given.length > 0 ? `?${query}` : ''}`;
}

export function fromAddress(hash: string): { name: string; args: JsonMap } | null {
  const [, name, query] = /^#\/(\w+)(?:\?(.*))?$/.exec(hash) ?? [];
  if (!name) return null;
  const args = [...new URLSearchParams(query)].filter(([, value]) => /^-?\d{1,15}$/.test(value));
  return { name, args: Object.fromEntries(args.map(([key, value]) => [key, Number(value)])) };
}

/** Whether a reload can bring the arguments back as they were. */
export const isPlain = (args: object): boolean =>
  Object.values(args).every((value) => value == null || /string|number|boolean/.test(typeof value));
