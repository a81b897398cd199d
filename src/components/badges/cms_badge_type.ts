import { aList, isMap, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';

/** The key of each badge's text, by the name that the content service gives it. The last two bring their own text. */
export const cmsBadgeKeys = {
  exclusive: 'CASINO.BADGE.EXCLUSIVE',
  new: 'CASINO.BADGE.NEW',
  promo: 'CASINO.BADGE.PROMO',
  jackpot: 'CASINO.BADGE.JACKPOT',
  top: 'CASINO.BADGE.TOP',
  vpn: 'CASINO.BADGE.VPN',
  tournament: 'CASINO.BADGE.TOURNAMENT',
  hot: 'CASINO.BADGE.HOT',
  ortak: 'CASINO.BADGE.ORTAK',
  trending: 'CASINO.BADGE.TRENDING',
  free: null,
  default: null,
} as const;

export type CmsBadgeTypeEnum = keyof typeof cmsBadgeKeys;

export interface CmsBadgeType {
  type: CmsBadgeTypeEnum;
  title: string;
}

const isKnown = (name: string): name is CmsBadgeTypeEnum => Object.hasOwn(cmsBadgeKeys, name);

function fromMap(map: JsonMap): CmsBadgeType {
  const name = String(map.class ?? map.name ?? '').toLowerCase();
  return { type: isKnown(name) ? name : 'default', title: asWords(map.title) };
}

/** Reads the "badge" of a game, a provider or a menu entry: one, several, or none. One without a text is left out. */
export const createBadgesList = (value: unknown): CmsBadgeType[] =>
  (aList(value) ?? [value])
    .filter(isMap)
    .map(fromMap)
    .filter(({ type, title }) => cmsBadgeKeys[type] ?? title);
