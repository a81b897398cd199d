/*
 * Loads the loyalty statuses from the partner's content and turns them into levels with a title
 * key, a colour, an icon and point limits. readLevel does this for one entry, accepting several
 * spellings of a field's name. StatusLevels keeps the resulting list, and the locator hands it out
 * to the views.
 */
import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { Config } from '@/core/config/config';
import { asInt, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { getValue, readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { Color } from '@/theme/color';

/** A status, and how many points a month it takes. */
export interface LoyaltyLevelModel {
  id: number;
  /** A key. */
  title: string;
  color: Color;
  /** Empty where the partner has none. */
  mainIcon: string;
  minPoint: number;
  /**
   * The status header takes 0 as no upper end.
   */
  maxPoint: number;
}

const BRONZE = { title: 'BRONZE', color: 0xffb8703f };
const DIAMOND = { title: 'DIAMOND', color: 0xff7a72e6 };
const PLATINUM = { title: 'PLATINUM', color: 0xff4f9fb5 };
/** By the partner's word for the status. */
const KINDS: Readonly<Record<string, { title: string; color: Color }>> = {
  silver: { title: 'SILVER', color: 0xff8d9aab },
  gold: { title: 'GOLD', color: 0xffd39b22 },
  platin: PLATINUM,
  platinum: PLATINUM,
  diamond: DIAMOND,
  vip: { ...DIAMOND, title: 'VIP' },
};

export function readLevel(level: JsonMap): LoyaltyLevelModel {
  // Lower case makes 'Gold' find gold, which gives the title LOYALTY_PROGRAM.LEVEL.GOLD.
  const name = asText(getValue(level, 'alias', 'Alias', 'name', 'Name')).toLowerCase();
  // hasOwn keeps a name such as 'constructor' from finding an inherited member of the object. A
  // name that is not in KINDS becomes bronze.
  const { title, color } = (Object.hasOwn(KINDS, name) && KINDS[name]) || BRONZE;
  const src = asText(getValue(level, 'src', 'Src'));
  return {
    id: asInt(getValue(level, 'id', 'Id')),
    title: `LOYALTY_PROGRAM.LEVEL.${title}`,
    color,
    mainIcon: src && Config.cmsMediaUrl + src,
    minPoint: asInt(getValue(level, 'min_point', 'minPoint', 'MinPoint')),
    maxPoint: asInt(getValue(level, 'max_point', 'maxPoint', 'MaxPoint')),
  };
}

/**
 * A class of its own, since the locator and the hooks find a provider by its class.
 */
export class StatusLevels extends KeptContent<readonly LoyaltyLevelModel[]> {}

locator.register(
  StatusLevels,
  () =>
    new StatusLevels(
      OrbelSocket,
      () => `${CMSUrls.baseMultiLang}/loyalty-points`,
      (data) => readEach('loyalty levels', data, readLevel),
      { isWritten: hasEntries },
    ),
  'client',
);
