import { Config } from '@/core/config/config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { anInt, anObject, asFlag, asInt, asList, asMap, asText, aText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { demandSome, getValue, readEach } from '@/core/map_parsing';
import { SessionUserData } from '@/core/session/session_user_data';
import { asHtml, asWords, wordsOf } from '@/core/words';
import { type PaymentFieldModel, readPaymentFields } from './payment_field_model';

/** Limits and fees as the partner writes them: a number, or words like "No Limit". Empty where there is none. */
export interface PaymentInfoModel {
  depositFee: string;
  maxDeposit: string;
  maxWithdraw: string;
  minDeposit: string;
  minWithdraw: string;
  withdrawFee: string;
  withdrawProcessTime: string;
  withdrawProcessTimeType: string;
}

export type PaymentType = 'deposit' | 'withdrawal';

/** One way to pay, in or out. */
export interface PaymentSystemModel {
  paymentId: number;
  /** The technical name. */
  name: string;
  displayName: string;
  /** The whole address of the logo. */
  imageUrl: string;
  hasBetShops: boolean;
  /** The form comes with what the player gave the last time. */
  depositSaveable: boolean;
  withdrawSaveable: boolean;
  info: Readonly<Record<string, PaymentInfoModel>>;
  order: number;
  badge: PaymentsBadgeTypeEnum;
  depositFormFields: readonly PaymentFieldModel[];
  withdrawFormFields: readonly PaymentFieldModel[];
  depositProducts: readonly string[];
  withdrawProducts: readonly string[];
  /** A position in `paymentGroups`. */
  group: number;
  translations: Readonly<Record<string, JsonMap>>;
  smsConfirmation: boolean;
  /** How many forms a payment takes. */
  steps: number;
}

const BADGES = [
  'featured',
  'instant',
  'fastest',
  'recommended',
  'popular',
  'new',
  'one_click',
  'default',
] as const;
export type PaymentsBadgeTypeEnum = (typeof BADGES)[number];

/** The names of the groups. The first stands for all systems, and is what a system without a group has. */
export const paymentGroups = [
  'ALL',
  'CARDS',
  'WALLET',
  'VOUCHER',
  'CRYPTO',
  'BANK_TRANSFER',
  'OPEN_BANKING',
  'QR',
  'MOBILE',
  'CASH',
  'AGENT',
].map((name) => `WALLET.PAYMENT_GROUP.${name}`);

function limitText(value: unknown): string {
  // "1 000" is a sum like any other.
  const text = asText(value).replace(/(\d)\s(?=\d)/g, '$1');
  return anInt(text) === 0 ? '' : text;
}

const readInfo = (map: JsonMap): PaymentInfoModel => ({
  depositFee: asWords(map.depositFee),
  maxDeposit: limitText(map.maxDeposit),
  maxWithdraw: limitText(map.maxWithdraw),
  minDeposit: limitText(map.minDeposit),
  minWithdraw: limitText(map.minWithdraw),
  withdrawFee: asWords(map.withdrawFee),
  withdrawProcessTime: asWords(map.withdrawProcessTime),
  withdrawProcessTimeType: asText(map.withdrawProcessTimeType),
});

const NO_INFO = readInfo({});

const mapsOf = <T>(value: unknown, read: (map: JsonMap) => T): Record<string, T> =>
  Object.fromEntries(
    Object.entries(asMap(value)).flatMap(([key, entry]) => {
      const map = anObject(entry);
      return map ? [[key, read(map)]] : [];
    }),
  );

function readProducts(value: unknown): readonly string[] {
  const products = asList(value).flatMap((product) => aText(product) ?? []);
  return products.length ? products : ['sport', 'casino'];
}

/** Null for an entry without a number: nobody could pay by it. */
export function readPaymentSystem(map: JsonMap): PaymentSystemModel | null {
  const read = (name: string, other = name) => getValue(map, name, other);
  const flag = (name: string, other: string) => asFlag(read(name, other));
  const paymentId = asInt(read('paymentId', 'payment_id'));
  const group = asInt(asList(read('paymentGroup', 'payment_group'))[0]);
  const src = asText(map.src);
  const badge = asText(map.badge).toLowerCase();
  return paymentId === 0
    ? null
    : {
        paymentId,
        name: asWords(map.name),
        displayName: asWords(read('display', 'displayName')),
        imageUrl: src && Config.cmsMediaUrl + src,
        hasBetShops: flag('hasBetShops', 'has_bet_shops'),
        depositSaveable: flag('depositSaveable', 'deposit_saveable'),
        withdrawSaveable: flag('withdrawSaveable', 'withdraw_saveable'),
        info: mapsOf(map.info, readInfo),
        order: anInt(map.order) ?? 0,
        badge: BADGES.find((known) => known === badge) ?? 'default',
        depositFormFields: readPaymentFields(read('depositFormFields', 'deposit_form_fields')),
        withdrawFormFields: readPaymentFields(read('withdrawFormFields', 'withdraw_form_fields')),
        depositProducts: readProducts(read('depositProducts', 'deposit_products')),
        withdrawProducts: readProducts(read('withdrawProducts', 'withdraw_products')),
        group: paymentGroups[group] ? group : 0,
        translations: mapsOf(map.translations, (texts) => texts),
        smsConfirmation: flag('smsConfirmation', 'sms_confirmation'),
        steps: anInt(map.steps) ?? 1,
      };
}

export const readPaymentSystems = (data: unknown): readonly PaymentSystemModel[] =>
  demandSome(data, readEach('payment systems', data, readPaymentSystem));

/**
 * Limits and fees in the player's currency. Where the partner has none for it, only times and percentages are taken
 * from another currency: 1000 € are no limit for yen.
 */
export function getInfoByCurrency(
  { info }: PaymentSystemModel,
  currency = SessionUserData.currency || PartnerBasics.currency,
): PaymentInfoModel {
  const [first = NO_INFO] = Object.values(info);
  const { withdrawProcessTime, withdrawProcessTimeType } = first;
  const inPercent = (fee: string) => (fee.includes('%') ? fee : '');
  return (
    info[currency] ?? {
      ...NO_INFO,
      withdrawProcessTime,
      withdrawProcessTimeType,
      depositFee: inPercent(first.depositFee),
      withdrawFee: inPercent(first.withdrawFee),
    }
  );
}

/** A text of the partner's on a payment system, in the player's language, else the one for all languages. */
export function getPaymentText(
  { translations }: PaymentSystemModel,
  name: 'displayName' | 'deposit' | 'withdraw' | 'badge',
): string {
  const own = asHtml(translations[LanguageSystem.getLangCode('long')]?.[name]);
  return own || asHtml(translations.default?.[name]);
}

/** The name by which the player knows the payment system. */
export const getDisplayName = (system: PaymentSystemModel): string =>
  wordsOf(getPaymentText(system, 'displayName')) || system.displayName;
