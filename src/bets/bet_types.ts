export type CouponTabEnum = 'complexTab' | 'singleTab' | 'multipleTab' | 'systemTab' | 'chainTab';

export interface BetTypeEnum {
  name: string;
  /** The back-end's number. Several types share one. */
  type: number;
  /** Where the bet slip offers it. */
  couponTabs: readonly CouponTabEnum[];
  nameKey: string;
  /** The name that types with the same number have together, where it isn't the type's own. */
  groupNameKey?: string;
  /** How many selections it needs, exactly. */
  eventsCount?: number;
  /** How many selections its lines combine, at least and at most. */
  minFold?: number;
  maxFold?: number;
  iconPath?: string;
}

type Row = Omit<BetTypeEnum, 'name'>;

const NAMES = 'COUPON.BET_TYPE_NAME';
const FORECASTS = 'SPORT.GAME.RACING.FORECAST.BETSLIP';

const icon = (name: string) => ({ iconPath: `assets/images/vectors/bet_history/${name}.vec` });

const inTab = (type: number, name: string, ...couponTabs: CouponTabEnum[]): Row => ({
  type,
  couponTabs,
  nameKey: `${NAMES}.${name}`,
});

const fold = (type: number, name: string, minFold: number, maxFold?: number): Row => ({
  ...inTab(type, name, 'complexTab'),
  minFold,
  maxFold,
});

/** Every line of `minFold` selections or more, out of exactly `eventsCount`. */
const fullCover = (type: number, name: string, minFold: number, eventsCount: number): Row => ({
  ...fold(type, name, minFold, eventsCount),
  eventsCount,
});

const forecast = (type: number, name: string): Row => ({
  type,
  couponTabs: ['complexTab'],
  nameKey: `${FORECASTS}.${name}.TITLE`,
});

const rows = {
  single: { ...inTab(1, 'SINGLE', 'complexTab', 'singleTab'), ...icon('single') },
  multiple: { ...inTab(2, 'MULTIPLE', 'multipleTab'), ...icon('multiple') },
  system: { ...inTab(3, 'SYSTEM', 'systemTab'), ...icon('system') },
  betBuilder: { ...inTab(50, 'BET_BUILDER', 'systemTab'), ...icon('betbuilder') },
  double: { ...fullCover(2, 'DOUBLES', 2, 2), groupNameKey: `${NAMES}.MULTIPLE` },
  treble: fullCover(2, 'TREBLES', 3, 3),
  singleFold: fold(2, 'FOLD', 4),
  fold: { ...fold(3, 'FOLD', 4), groupNameKey: `${NAMES}.SYSTEM` },
  chain: { ...inTab(4, 'CHAIN', 'chainTab'), ...icon('chain') },
  multipleDouble: { ...fold(3, 'DOUBLES', 2, 2), ...icon('multiple') },
  multipleTreble: { ...fold(3, 'TREBLES', 3, 3), ...icon('multiple') },
  lucky15: fullCover(14, 'LUCKY_15', 1, 4),
  lucky31: fullCover(15, 'LUCKY_31', 1, 5),
  lucky63: fullCover(16, 'LUCKY_63', 1, 6),
  trixie: fullCover(5, 'TRIXIE', 2, 3),
  yankee: fullCover(6, 'YANKEE', 2, 4),
  superYankee: fullCover(8, 'SUPER_YANKEE', 2, 5),
  goliath: fullCover(11, 'GOLIATH', 2, 8),
  heinz: fullCover(9, 'HEINZ', 2, 6),
  superHeinz: fullCover(10, 'SUPER_HEINZ', 2, 7),
  patent: fullCover(12, 'PATENT', 1, 3),
  straightForecast: forecast(40, 'STRAIT_FORECAST'),
  reverseForecast: forecast(41, 'REVERSE_FORECAST'),
  combinationForecast: forecast(42, 'COMBINATION_FORECAST'),
  straightTricast: forecast(43, 'STRAIGHT_TRICAST'),
  combinationTricast: forecast(44, 'COMBINATION_TRICAST'),
  alphabet: inTab(17, 'ALPHABET'),
  permedYankee: inTab(7, 'PERMED_YANKEE'),
  permedPatent: inTab(13, 'PERMED_PATENT'),
};

const members = Object.fromEntries(
  Object.entries(rows).map(([name, row]) => [name, { name, ...row }]),
) as Record<keyof typeof rows, BetTypeEnum>;

const standard = ['single', 'multiple', 'system', 'betBuilder', 'chain'] as const;

export const BetTypeEnum = {
  ...members,
  /** In this order: the first type with a number is meant where several share it. */
  values: Object.values(members) as readonly BetTypeEnum[],
  /** The basic types, as they stand in the bet history and in links. */
  fromStandartBetType: (type: number): BetTypeEnum | undefined =>
    standard.map((name) => members[name]).find((member) => member.type === type),
};
