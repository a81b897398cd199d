export interface OddsFormat {
  /** What settings store and bets send. */
  code: number;
  titleKey: string;
}

const format = (code: number, name: string): OddsFormat => ({
  code,
  titleKey: `SETTINGS.ODDS_FORMAT.${name}`,
});

const formats = {
  decimal: format(0, 'DECIMAL'),
  fractional: format(1, 'FRACTIONAL'),
  american: format(2, 'AMERICAN'),
  hongKong: format(3, 'HONG_KONG'),
  malay: format(4, 'MALAY'),
  indo: format(5, 'INDO'),
};
const available: readonly OddsFormat[] = Object.values(formats);
const unknown: OddsFormat = { code: -1, titleKey: '' };

export const OddsFormat = {
  ...formats,
  unknown,
  available,
  fromCode: (code: unknown): OddsFormat => available.find((known) => known.code === code) ?? unknown,
  /** The content settings write the code as a number or as a text. */
  fromMap: (map: Record<string, unknown>): OddsFormat =>
    available.find((known) => String(known.code) === String(map.format)) ?? unknown,
};
