import { CurrenciesConfig } from '@/core/config/currencies_config';
import { aboveZero, anInt, asFlag, asInt, asList, asMap, asNumber, isMap, type JsonMap } from '@/core/json';
import { demandSome, readEach } from '@/core/map_parsing';
import { SessionUserData } from '@/core/session/session_user_data';
import { asWords } from '@/core/words';

/** The kinds of bonuses that players see, by the back-end's numbers. Others have no place on their pages. */
const TYPES = { 2: 'wagering', 6: 'freeBet', 9: 'profitBoost' } as const;
export type BonusType = (typeof TYPES)[keyof typeof TYPES];

/** How far a bonus has come: one on deposits is claimed first, and active once a deposit has come. */
export type BonusAcceptanceType = 'notClaimed' | 'claimedButHaveNotMadeDeposit' | 'active' | 'undefine';
const ACCEPTANCE: readonly BonusAcceptanceType[] = ['notClaimed', 'claimedButHaveNotMadeDeposit', 'active'];

/** Both numbers of a bonus, or of free spins. One alone won't do: all bonuses on offer to everybody have the `id` 0. */
export interface BonusIds {
  id: number;
  partnerBonusId: number;
}

export const bonusKey = ({ id, partnerBonusId }: BonusIds): string => `${partnerBonusId} ${id}`;

export const isSameBonus =
  (one: BonusIds) =>
  (other: BonusIds): boolean =>
    bonusKey(one) === bonusKey(other);

/** Finds a bonus by its numbers. Once claimed, an offer to everybody has a number of the player's own. */
export const findBonus = <T extends BonusIds>(all: readonly T[], ids: BonusIds): T | undefined =>
  all.find(isSameBonus(ids)) ??
  (ids.id ? undefined : all.find(({ partnerBonusId }) => partnerBonusId === ids.partnerBonusId));

export interface BonusModel {
  /** The number of this player's own bonus; 0 while it is an offer to everybody. */
  id: number;
  partnerBonusId: number;
  bonusType: BonusType;
  name: string;
  description: string;
  amount: number;
  /** What a profit boost adds to a win, in percent, and the highest stake that it works on. */
  amountPercent: number | null;
  boostMaxStake: number | null;
  canAccept: boolean;
  acceptanceType: BonusAcceptanceType;
  /** How many days the player has to wager the bonus. */
  expirationDays: number | null;
  wageringFactor: number | null;
  depositWageringFactor: number | null;
  /** The lowest and the highest deposit for the bonus. */
  minAmount: number | null;
  maxAmount: number | null;
  /** In seconds. */
  clientBonusExpirationDate: number | null;
  /** How much of a free bet the player can have in money instead, in percent; 0 for nothing. */
  freeBetPercentage: number;
}

export interface FreeSpinModel {
  id: number;
  partnerBonusId: number;
  name: string;
  description: string;
  /** How many rounds. */
  amount: number;
  clientBonusExpirationDate: number | null;
  expirationDays: number | null;
  /** The number by which the game is found. */
  externalId: number;
  acceptanceType: BonusAcceptanceType;
}

/** How much of the active casino bonus has been wagered. */
export interface BonusesDetailsModel {
  wageredAmount: number;
  amountToWager: number;
  /** The bonus that is being wagered. */
  bonusPlayerExternalId: number;
}

/** Without its numbers a bonus can be neither told from others nor claimed. */
const hasIdentity = (...ids: unknown[]) => ids.every((id) => anInt(id) !== undefined);

function readBonus(map: JsonMap): BonusModel | null {
  const bonusType = TYPES[map.bonus_type as keyof typeof TYPES];
  if (!bonusType || !hasIdentity(map.id, map.partner_bonus_id)) return null;
  const limits = asMap(asMap(map.money_requirenments)[SessionUserData.currency.toLowerCase()]);
  return {
    id: asInt(map.id),
    partnerBonusId: asInt(map.partner_bonus_id),
    bonusType,
    name: asWords(map.name),
    description: asWords(map.description),
    amount: asNumber(map.amount),
    amountPercent: aboveZero(map.amount_percent) ?? null,
    boostMaxStake: aboveZero(asMap(asList(map.boost_bonus_max_amount)[0]).max_bet_amount) ?? null,
    canAccept: asFlag(map.can_accept),
    acceptanceType: ACCEPTANCE[map.acceptance_type as number] ?? 'undefine',
    expirationDays: aboveZero(map.expiration_days) ?? null,
    wageringFactor: aboveZero(map.wagering_factor) ?? null,
    depositWageringFactor: aboveZero(map.deposit_wagering_factor) ?? null,
    minAmount: aboveZero(limits.min_amount) ?? null,
    maxAmount: aboveZero(limits.max_amount) ?? null,
    clientBonusExpirationDate: aboveZero(map.client_bonus_expiration_date) ?? null,
    freeBetPercentage: asNumber(map.free_bet_percentge),
  };
}

const isKnown = (entry: unknown) => isMap(entry) && String(entry.bonus_type) in TYPES;

export function readBonuses({ bonuses }: JsonMap): readonly BonusModel[] {
  const known = asList(bonuses).filter(isKnown);
  return demandSome(known, readEach('bonuses', known, readBonus));
}

export const readFreeSpins = ({ details }: JsonMap): readonly FreeSpinModel[] =>
  demandSome(
    details,
    readEach('free spins', details, (map) => {
      if (!hasIdentity(map.Id, map.PartnerBonusId, map.ExternalId)) return null;
      // Free spins need no deposit, so they can't be claimed without being active.
      const isInBetween = anInt(map.AcceptanceType) === 1;
      return {
        id: asInt(map.Id),
        partnerBonusId: asInt(map.PartnerBonusId),
        name: asWords(map.Name),
        description: asWords(map.Description),
        amount: asNumber(map.Amount),
        clientBonusExpirationDate: aboveZero(map.ClientBonusExpirationDate) ?? null,
        expirationDays: aboveZero(map.ExpirationDays) ?? null,
        externalId: asInt(map.ExternalId),
        acceptanceType: (!isInBetween && ACCEPTANCE[map.AcceptanceType as number]) || 'undefine',
      };
    }),
  );

export const readBonusesDetails = (map: JsonMap): BonusesDetailsModel => ({
  wageredAmount: asNumber(map.wagered_amount),
  amountToWager: asNumber(map.amount_to_wager),
  bonusPlayerExternalId: asInt(map.bonus_player_external_id),
});

/** What the player agrees to with a bonus, in figures. */
export const termsOf = (bonus: Partial<BonusModel>): string =>
  [
    bonus.amount,
    bonus.amountPercent,
    bonus.boostMaxStake,
    bonus.expirationDays,
    bonus.wageringFactor,
    bonus.depositWageringFactor,
    bonus.minAmount,
    bonus.maxAmount,
    bonus.freeBetPercentage,
  ].join();

/** What a free bet is worth in money: as much as can be paid in its currency. */
export const cashValue = ({ amount, freeBetPercentage }: BonusModel): number =>
  Math.max(0, Number(CurrenciesConfig.toPaid((amount * freeBetPercentage) / 100)));

export const isClaimed = ({ acceptanceType }: Pick<BonusModel, 'acceptanceType'>): boolean =>
  acceptanceType !== 'notClaimed' && acceptanceType !== 'undefine';

/** Whether the player has taken the bonus, and can give it up. A free bet can't be given up. */
export const isUnderWay = (bonus: BonusModel): boolean => isClaimed(bonus) && bonus.bonusType !== 'freeBet';

/** Whether the player can do anything with the bonus. */
export const isOpen = (bonus: BonusModel): boolean =>
  bonus.canAccept || cashValue(bonus) > 0 || isUnderWay(bonus);

/** The wagering that belongs to this bonus. Null also where nobody says how much there is to wager. */
export const wageringOf = (
  bonus: BonusModel,
  details: BonusesDetailsModel | null,
): BonusesDetailsModel | null =>
  details && details.amountToWager > 0 && details.bonusPlayerExternalId === bonus.id && isUnderWay(bonus)
    ? details
    : null;
