import { UserProvider } from '@/account/user_provider';
import { asInt, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { LoyaltyRules } from '../settings';
import { OfStanding } from './of_standing';

export interface LoyaltyInfoModel {
  earnedPoints: number;
  /** Of this month. */
  lastEarnedPoints: number;
  /** For how many days a status lasts; 0 where it has no end. */
  usagePeriod: number;
  levels: readonly { id: number; name: string; minPoint: number }[];
  /** Paid when a player reaches a level; one for each currency. */
  levelUpBonuses: readonly { levelId: number; amount: number; currency: string }[];
}

function readInfo({ details }: JsonMap): LoyaltyInfoModel {
  const info = asMap(details);
  return {
    earnedPoints: asNumber(info.LoyaltyEarnedPoints),
    lastEarnedPoints: asNumber(info.LoyaltyLastEarnedPoints),
    usagePeriod: asInt(info.LoyaltyPointUsagePeriod),
    levels: readEach('loyalty info', info.LoyaltyLevels, (level) => ({
      id: asInt(level.Id),
      name: asWords(level.Name),
      minPoint: asNumber(level.MinPoint),
    })),
    levelUpBonuses: readEach('level-up bonuses', info.LevelUpBonuses, (bonus) => ({
      levelId: asInt(bonus.LoyaltyLevelId),
      amount: asNumber(bonus.Amount),
      currency: asText(bonus.CurrencyId),
    })),
  };
}

/** What the back-end says of the player's points, and of the levels. */
export class LoyaltyInfo extends OfStanding<LoyaltyInfoModel> {}

const request = () => ({
  command: 'get_loyalty_info',
  params: {},
  rid: LoyaltyRules.isLoyaltyV2 ? 'GET_EXTENDED_LOYALTY_INFO' : 'GET_LOYALTY_INFO',
});

locator.register(
  LoyaltyInfo,
  () => new LoyaltyInfo(locator.get(UserProvider), OrbelSocket, request, readInfo),
  'player',
);
