import { keptLogin } from '@/account/login/kept_login';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { LanguageSystem } from '@/core/language/language_system';
import { CasinoEdition } from '../settings';

/** Where a product lies below the partner's host. */
type Place = 'crypto' | 'originals' | 'missions' | 'wheel' | 'products' | 'achievements';

interface Product {
  /** A key. */
  title: string;
  place: Place;
  /** Says which product it is of those at the same place. */
  query: string;
  /** Stands in for the token of a player who isn't logged in. */
  guest?: string;
}

/** What the partner has beside sports and the casino. Each stands on a host of its own, and learns who plays. */
export const PRODUCTS = {
  cryptoTessaly: { title: 'GAMES.GAMES_CHAPTERS.CRYPTO_TESSALY', place: 'crypto', query: '' },
  tessalyGame: {
    title: 'VORTELLA.TITLE_BUTTON',
    place: 'originals',
    query: '&SourceId=5&gameId=420030643&theme=tessaly',
    guest: 'undefined',
  },
  kerrow: { title: 'KERROW.TITLE', place: 'missions', query: '&SourceId=5&pageId=6554a9dd9eb29c24d91611b5' },
  pallix: { title: 'PALLIX.TITLE_BUTTON', place: 'wheel', query: '&SourceId=4' },
  ombrel: { title: 'OMBREL.TITLE_BUTTON', place: 'products', query: '&SourceId=1&gameId=420030318' },
  spindraTessaly: { title: 'LUCKY_BOX.TITLE', place: 'wheel', query: '&SourceId=0' },
  spindra: { title: 'SPINDRA.TITLE', place: 'wheel', query: '&SourceId=1' },
  worldCup: { title: 'TOP.SCRATCH_AND_WIN_BUTTON', place: 'wheel', query: '&SourceId=5' },
  achievements: { title: 'ACHIEVEMENTS.TITLE', place: 'achievements', query: '&SourceId=1' },
} as const satisfies Record<string, Product>;
export type ProductName = keyof typeof PRODUCTS;

const PLAYED: readonly Place[] = ['originals', 'wheel', 'products'];

/** Whether players stake their money there. */
export const isProductPlayed = (name: ProductName): boolean => PLAYED.includes(PRODUCTS[name].place);

/** The address of a product. Empty for a partner without a host. */
function addressAt({ place, query, guest = '' }: Omit<Product, 'title'>): string {
  const { partnerHost } = CMSConfig;
  const { productsUrl } = CasinoEdition;
  if (!productsUrl && !partnerHost) return '';
  const host = productsUrl ? `${productsUrl}/${place}` : `https://${place}.${partnerHost}`;
  if (place === 'crypto') return `${host}/?ref=${partnerHost}`;
  const token = encodeURIComponent(keptLogin.read()?.authToken ?? guest);
  const language = LanguageSystem.getLangCode('short');
  return `${host}/?partnerId=${Config.partnerId}&langId=${language}${query}&token=${token}`;
}

export const productAddress = (name: ProductName): string => addressAt(PRODUCTS[name]);

/** The address of a wheel that the player has earned. */
export const wheelAddress = (sourceId: number): string =>
  addressAt({ place: 'wheel', query: `&SourceId=${sourceId}` });
