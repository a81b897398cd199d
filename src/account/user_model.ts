import {
  aboveZero,
  aFlag,
  aNumber,
  anInt,
  asFlag,
  asId,
  asInt,
  asNumber,
  asText,
  aText,
  type JsonMap,
} from '@/core/json';
import { now } from '@/core/time/now';
import { round } from '@/values/round';
import { ActiveStepEnum, WAITING_FOR_CLIENT } from './account_enums';

export interface UserWalletModel {
  clientId: number;
  currencyId: string;
  balance: number;
}

const SECOND_MS = 1_000;
const DAY_MS = 86_400_000;

/**
 * An entry of the player's record. Empty also for a day that nobody has told: databases write their first one then, like
 * 0000-00-00 or 1900-01-01.
 */
export const knownEntry = (entry: unknown): string =>
  asText(entry).replace(/^(000\d-\d\d-\d\d|1900-01-01).*/, '');

/**
 * The player as the back-end knows them. `record` is all that it sent, by its own names: forms fill in from there,
 * and what changes is laid over it and read again.
 */
export function readUser(record: JsonMap, wallets: readonly UserWalletModel[] = []) {
  const text = (key: string) => asText(record[key]);
  const number = (key: string) => asNumber(record[key]);
  const int = (key: string) => asInt(record[key]);
  const flag = (key: string) => asFlag(record[key]);

  const activeStep = asInt(record.active_step, null);
  const isClientAsked = anInt(record.active_step_state) === WAITING_FOR_CLIENT;
  const depositCount = asInt(record.deposit_count, -1);
  /**
   * Rounds binary noise away: with it, the whole balance as a stake or a payment would be more than there
   * is, or less than is asked for.
   */
  const sum = (key: string) => round(number(key), 8);
  const balance = sum('balance');
  const frozenBalance = asNumber(record.frozen_balance, null);
  const [firstName, lastName] = [text('first_name'), text('last_name')];
  const [casinoBonus, casinoBonusWin] = [sum('casino_bonus'), sum('casino_bonus_win')];

  return {
    record,
    wallets,
    id: asId(record.id),
    username: text('username'),
    name: text('name'),
    firstName,
    lastName,
    fullName: `${firstName} ${lastName}`.trim(),
    email: text('email'),
    phone: text('phone'),
    gender: text('gender'),
    birthDate: knownEntry(record.birth_date),
    countryCode: text('country_code'),
    city: text('city'),
    address: text('address'),
    docNumber: text('doc_number'),
    personalId: text('personal_id'),
    iban: text('iban'),
    regDate: knownEntry(record.reg_date),
    partnerClientCategoryId: asInt(record.partner_client_category_id, null),
    sportsbookProfileId: asText(record.sportsbook_profile_id),
    /** Set for a child account: the wallet of one more currency. */
    ownerId: aboveZero(record.owner_id) ?? null,

    currency: text('currency'),
    balance,
    frozenBalance,
    /** What can be staked and paid out. */
    mainBalance: round(Math.max(0, balance - (frozenBalance ?? 0)), 8),
    bonusBalance: sum('bonus_balance'),
    bonusMoney: sum('bonus_money'),
    bonusWinBalance: sum('bonus_win_balance'),
    sportBonus: sum('sport_bonus'),
    casinoBalance: sum('casino_balance'),
    casinoBonus,
    casinoBonusWin,
    /** The casino's part alone: "bonus_balance" is that of both products. */
    bonusCasinoBalance: round(casinoBonus + casinoBonusWin, 8),
    counterOfferMinAmount: number('counter_offer_min_amount'),
    depositCount,
    lastDepositTime: aboveZero(record.last_deposit_time) ?? null,
    lastSportBetTime: int('last_sport_bet_time'),

    isVerified: flag('is_verified'),
    /** By the national identity service. */
    isEkengVerified: flag('is_ekeng_verified'),
    isResident: flag('is_resident'),
    isEmailVerified: asFlag(record.is_email_verified, null),
    isPhoneVerified: asFlag(record.is_phone_verified, null),
    isBonusAllowed: asFlag(record.is_bonus_allowed, true),
    isSuperBetAvailable: flag('is_super_bet_available'),
    isTaxApplicable: flag('is_tax_applicable'),
    isTwoFactorAuthenticationEnabled: flag('is_two_factor_authentication_enabled'),
    termsVersion: number('terms_and_conditions_version'),
    activeStep,
    isShowTruNarrative: activeStep === ActiveStepEnum.truNarrativeVerification && isClientAsked,
    isShowFirstDeposit:
      activeStep === ActiveStepEnum.termsAndConditions && isClientAsked && depositCount === 0,
    // `anInt` reads texts as well: limits that keep players safe hold also where the back-end writes them so.
    /** In seconds between two reminders; 0 without. */
    activeTimeInCasino: anInt(record.active_time_in_casino) ?? 0,
    /** In minutes. */
    sessionDuration: anInt(record.session_duration) ?? null,

    loyaltyLevelId: int('loyalty_level_id'),
    loyaltyLevelName: asText(record.loyalty_level_name, '1'),
    loyaltyPoint: number('loyalty_point'),
    loyaltyEarnedPoints: number('loyalty_earned_points'),
    loyaltyExchangedPoints: number('loyalty_exchanged_points'),
    loyaltyLastEarnedPoints: number('loyalty_last_earned_points'),
    loyaltyMaxExchangePoint: int('loyalty_max_exchange_point'),
    loyaltyMinExchangePoint: int('loyalty_min_exchange_point'),
    loyaltyPointUsagePeriod: int('loyalty_point_usage_period'),
  };
}

export type UserModel = Readonly<ReturnType<typeof readUser>>;

export const NOBODY: UserModel = readUser({});

/** Updates name one field otherwise than the record does. */
const OTHER_NAMES: Readonly<Record<string, string>> = { passport_no: 'doc_number' };

const BALANCES = (
  'balance casino_balance bonus_balance bonus_win_balance bonus_money sport_bonus casino_bonus ' +
  'casino_bonus_win deposit_count'
).split(' ');
const SUMS = new Set([...BALANCES, 'frozen_balance']);

/**
 * Every player has these fields: null doesn't take them off, or a balance would become 0 by it. Money on hold is another
 * matter: null says that there is none any more.
 */
const ALWAYS_THERE = new Set(['id', 'username', 'currency', ...BALANCES]);

/**
 * An update may write as a text what the record has as a number, or the other way round. Only sums stay numbers: some
 * back-ends write a postcode as one, and the next can be "1012 AB" or "00123".
 */
function inKindOf(old: unknown, value: unknown, isSum: boolean): unknown {
  if (old === null || typeof old === typeof value) return value;
  if (typeof old === 'boolean') return aFlag(value);
  const plain = typeof value === 'boolean' ? Number(value) : value;
  if (isSum) return aNumber(plain);
  const isPlain = typeof plain === 'number' || typeof plain === 'string';
  return typeof old === 'string' ? aText(plain) : isPlain ? plain : undefined;
}

/** Lays changes over the record. Null takes a value off, and a value of another kind is ignored. */
export function patchUser({ record, wallets }: UserModel, changes: JsonMap): UserModel {
  const next: JsonMap = { ...record };
  for (const [name, value] of Object.entries(changes)) {
    const key = OTHER_NAMES[name] ?? name;
    const old = record[key] ?? null;
    const known =
      value === null ? (ALWAYS_THERE.has(key) ? undefined : null) : inKindOf(old, value, SUMS.has(key));
    if (known !== undefined) next[key] = known;
  }
  return readUser(next, wallets);
}

/** Some broadcasts are shown only to those who bet. */
export const hasSportBetInLast24Hours = ({ lastSportBetTime }: UserModel): boolean =>
  lastSportBetTime > 0 && now() - lastSportBetTime * SECOND_MS <= DAY_MS;

export const lastDepositTimeInDays = ({ lastDepositTime }: UserModel): number =>
  lastDepositTime === null ? 0 : Math.trunc((now() - lastDepositTime) / DAY_MS);
