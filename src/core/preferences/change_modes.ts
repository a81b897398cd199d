export interface ChangeMode {
  /** The number that goes out with each bet or cash-out. */
  code: number;
  titleKey: string;
}

const modes = (setting: string, names: string[]): readonly ChangeMode[] =>
  names.map((name, code) => ({ code, titleKey: `SETTINGS.${setting}.${name}` }));

/** What to do when the odds change before a bet is placed. */
export const availableOddsChangeModes = modes('ODDS_CHANGES', ['ALWAYS_ASK', 'HIGHER_ODDS', 'ANY_ODDS']);

/** What to do when the amount changes before a bet is cashed out. */
export const availableCashoutChangeModes = modes('CASHOUT_CHANGES', [
  'ALWAYS_ASK',
  'HIGHER_CASHOUT',
  'ACCEPT_ALL',
]);
