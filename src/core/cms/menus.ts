import { Config } from '../config/config';
import { currentFlavor } from '../config/flavor';
import { asList, asText, type JsonMap } from '../json';
import { getValue, readEach } from '../map_parsing';
import { asWords } from '../words';
import { type CMSShowToType, readShowTo } from './audience';
import { CMSDeepLinkModel, CmsDeepLinkTypeEnum, isSwitchedOff } from './cms_deep_link';
import { CMSUrls } from './cms_urls';

/** One entry of a menu that the partner writes. */
export interface CMSMenuModel {
  title: string;
  /** "content", "product", "game", "group" or "link". */
  type: string;
  /** A slug, the name of a link, or the address of a link. */
  value: string;
  children: readonly CMSMenuModel[];
  /** As the partner has written it: the badge's view reads it by itself. */
  badge: unknown;
  icon: string;
  deepLinks: CMSDeepLinkModel | null;
  showTo: CMSShowToType;
}

const t = CmsDeepLinkTypeEnum;
const CASINO_CATEGORIES = ['casino', 'livecasino', 'slots'];
const SPORT_CATEGORIES = ['sport', 'sports'];

/** Partners write the names of categories in many ways. */
export const normalizeSlug = (slug: string): string => slug.toLowerCase().replace(/[\s_-]/g, '');

/** Promotions and entries are sorted by product: "Live-Casino" goes with the casino. */
export function isCategoryEnabled(category: string): boolean {
  const name = normalizeSlug(category);
  if (CASINO_CATEGORIES.includes(name)) return Config.isCasinoEnabled;
  return !SPORT_CATEGORIES.includes(name) || Config.isSportEnabled;
}

function isOffered({ value, deepLinks }: CMSMenuModel): boolean {
  const type = deepLinks?.href.type ?? '';
  const types = [type, value];
  // As a link "tournaments" are those of the casino; as a value also those beside the matches.
  if (isSwitchedOff(type) || (value !== t.tournaments && isSwitchedOff(value))) return false;
  const category = types.includes(t.promotions) ? asText(deepLinks?.href.params.category) : value;
  return isCategoryEnabled(category);
}

/** Whether an entry leads anywhere by itself. Groups may merely hold others. */
export const hasOwnLink = ({ deepLinks, type, value }: CMSMenuModel): boolean =>
  Boolean(deepLinks?.href.type) || (type === 'link' && value !== '');

function readEntry(map: JsonMap): CMSMenuModel | null {
  const entry: CMSMenuModel = {
    title: asWords(map.title),
    type: asText(map.type).toLowerCase(),
    value: asText(map.value),
    children: readMenu(map.children),
    badge: map.badge,
    icon: asText(map.icon),
    deepLinks: CMSDeepLinkModel.orNull(getValue(map, 'deep_links', 'deepLinks')),
    showTo: readShowTo(map),
  };
  const isEmptied = asList(map.children).length > 0 && !entry.children.length && !hasOwnLink(entry);
  // An entry without a title would be an empty line.
  return entry.title && !isEmptied ? entry : null;
}

/** The entries of products that this edition has. */
export const readMenu = (data: unknown): CMSMenuModel[] =>
  readEach('menus', data, readEntry).filter(isOffered);

export const menuUrl = (slug: 'header_menu' | 'footer_menu'): string =>
  `${CMSUrls.baseMultiLang}/menus/${slug}?platform=${currentFlavor().platform}&use_deep_links=1`;
