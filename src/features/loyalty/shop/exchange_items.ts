import type { ProductType } from '@/account/wallets';
import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { Config } from '@/core/config/config';
import { anInt, asList, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { spaceThousands } from '@/values/money';

/** Titles are keys. Items of another type are only found without a filter. `product`: where alone they are of use. */
const TYPES = {
  sportsbook: { code: 1, title: 'LOYALTY.ITEM_TYPE.SPORTSBOOK', product: 'sport' },
  casino: { code: 2, title: 'LOYALTY.ITEM_TYPE.CASINO', product: 'casino' },
  others: { code: -1, title: 'LOYALTY.ITEM_TYPE.OTHERS', product: null },
} as const;
export type ExchangeShopItemType = keyof typeof TYPES;
const ALL_TYPES = Object.keys(TYPES) as readonly ExchangeShopItemType[];

/** What players can have for their points. */
export interface ExchangeShopItem {
  id: string;
  /** In points, as it is written. */
  price: string;
  imageLink: string;
  title: string;
  description: string;
  type: ExchangeShopItemType | null;
}

function readItem({ id, price, medias, title, description, type }: JsonMap): ExchangeShopItem {
  const src = asText(asMap(asList(medias)[0]).src);
  return {
    id: String(id ?? 0),
    price: spaceThousands(String(price ?? 0).replace('.00', '')),
    imageLink: src && Config.cmsMediaUrl + src,
    title: asWords(title),
    description: asWords(description),
    type: ALL_TYPES.find((name) => TYPES[name].code === anInt(type)) ?? null,
  };
}

export class ExchangeShopItems extends KeptContent<readonly ExchangeShopItem[]> {}

locator.register(
  ExchangeShopItems,
  () =>
    new ExchangeShopItems(
      OrbelSocket,
      () => `${CMSUrls.baseMultiLang}/exchange-items`,
      (data) => readEach('exchange shop', data, readItem).filter(isOfUse),
      { isWritten: hasEntries },
    ),
  'client',
);

/** The product that an item can only be used in; null for one that is sent, or that nobody knows. */
export const productOf = ({ type }: Pick<ExchangeShopItem, 'type'>): ProductType | null =>
  type && TYPES[type].product;

/** An edition with one product leaves out what is for the other. */
export function isOfUse(item: Pick<ExchangeShopItem, 'type'>): boolean {
  const product = productOf(item);
  return !product || Config.hasProduct(product);
}

/** The types to choose from. */
export const itemTypes = (): readonly { value: ExchangeShopItemType; title: string }[] =>
  ALL_TYPES.filter((type) => isOfUse({ type })).map((value) => ({ value, title: TYPES[value].title }));
