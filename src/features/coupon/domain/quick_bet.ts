/** While quick bet is on, a tap on a price places a bet. */
export interface QuickBetModel {
  stake: number;
  /** The bonus balance stays untouched. */
  isMainBalanceOnly: boolean;
}
