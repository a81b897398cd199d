import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { Config } from '@/core/config/config';
import { asInt, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { getValue, readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { type Color, parseColor } from '@/theme/color';

const LIGHT_YELLOW: Color = 0xfffee27e;

export interface LoyaltyLevel {
  id: number;
  /** Within its group: the "3" of "Silver 3". */
  alias: string;
  order: number;
  minPoint: number;
  maxPoint: number;
}

export interface LoyaltyGroup {
  title: string;
  color: Color;
  /** Empty where the partner has none. */
  picture: string;
  /** At least one, the lowest first. */
  levels: readonly LoyaltyLevel[];
}

const readLevel = (level: JsonMap): LoyaltyLevel => ({
  id: asInt(level.id),
  alias: asWords(level.alias),
  order: asInt(level.order),
  minPoint: asInt(getValue(level, 'min_point', 'minPoint')),
  maxPoint: asInt(getValue(level, 'max_point', 'maxPoint')),
});

export function readGroup(group: JsonMap): LoyaltyGroup | null {
  const levels = readEach('loyalty levels', group.items, readLevel).sort(
    (one, other) => one.order - other.order,
  );
  const color = parseColor(getValue(group, 'levelColor', 'level_color'), LIGHT_YELLOW);
  const src = asText(group.src);
  const picture = src && Config.cmsMediaUrl + src;
  return levels.length ? { title: asWords(group.title), color, picture, levels } : null;
}

/** The levels that players can reach, in groups, as the partner describes them. */
export class LoyaltyGroups extends KeptContent<readonly LoyaltyGroup[]> {}

locator.register(
  LoyaltyGroups,
  () =>
    new LoyaltyGroups(
      OrbelSocket,
      CMSUrls.loyaltyGroups,
      (data) => readEach('loyalty groups', data, readGroup),
      { isWritten: hasEntries },
    ),
  'client',
);

/** "12", or "Silver 3" where the partner counts the levels of each group anew. */
export function levelName(groups: readonly LoyaltyGroup[], level: LoyaltyLevel): string {
  const names = groups.flatMap(({ levels }) => levels.map(({ alias }) => alias));
  if (new Set(names).size === names.length) return level.alias;
  const group = groups.find(({ levels }) => levels.some(({ id }) => id === level.id));
  return `${group?.title ?? ''} ${level.alias}`.trim();
}

export interface LoyaltyStanding {
  group: LoyaltyGroup;
  level: LoyaltyLevel;
  /** "Silver 3". Empty on the highest level. */
  next: string;
}

/** Where a level stands. After the last of a group comes the first of the next. 0, for no level yet, is the first. */
export function standingOf(groups: readonly LoyaltyGroup[], levelId: number): LoyaltyStanding | undefined {
  const ladder = groups.flatMap((group) => group.levels.map((level) => ({ group, level })));
  const place = levelId ? ladder.findIndex(({ level }) => level.id === levelId) : 0;
  const here = ladder[place];
  const above = ladder[place + 1];
  return here && { ...here, next: above ? `${above.group.title} ${above.level.alias}` : '' };
}
