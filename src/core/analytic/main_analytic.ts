/**
 * The player's doings that are reported, by the names that the partner's reports know. Amounts are texts
 * in payments, numbers elsewhere.
 */
export interface Reports {
  /**
   * None of these methods has a body. A call goes through the proxy below, which turns the
   * method's name and its arguments, in their order, into one `Report`. To rename a method or to
   * swap parameters therefore changes what the taker receives.
   */
  sportView(): void;
  searchOpen(): void;
  prematchFilterTimeNav(page: string): void;
  pinMarket(type: string): void;
  unpinMarket(type: string): void;
  matchOpenRocketBet(): void;
  widgetRocketBetSlide(): void;
  rocketBetView(matchId: string): void;
  myFavoriteTeam(selection: { id: number; name: string }): void;

  /**
   * An object counts as one argument: the taker finds a single entry in `values` here, but two for
   * `removeFromCoupon`.
   */
  addToCoupon(added: {
    eventId: number;
    marketId: number;
    matchId: number;
    isRecommended: number;
    isRocketBet: number;
    rocketBetPlace: number;
  }): void;
  removeFromCoupon(eventId: number, marketName: string): void;
  couponDeleteAllBet(): void;
  couponDepositButton(): void;
  couponPredefinedEdit(): void;
  couponPredefinedAmount(amount: string, currency: string): void;
  bet(placed: {
    acceptTypeId: number;
    betId: number;
    betTypeId: number;
    countOfAll: number;
    countOfRecommended: number;
    countOfRocketBets: number;
    amount: number;
    odds: number;
  }): void;
  betError(refused: {
    acceptTypeId: number;
    betId: number;
    betTypeId: number;
    code: number;
    text: string;
  }): void;
  cashoutClick(currency: string, place: string, amount: number): void;
  cashoutSuccess(): void;
  cashoutError(code: string, text: string): void;

  slotsPlayReal(place: string, gameId: string, gameName: string): void;
  slotsPlayDemo(place: string, gameId: string, gameName: string): void;
  activateBonus(id: string, name: string, type: string): void;
  promocodeActivation(code: string): void;

  depositProviderClick(name: string): void;
  withdrawProviderClick(name: string): void;
  depositSumInput(amount: string, currency: string, provider: string): void;
  depositAttempt(amount: string, currency: string, paymentId: string): void;
  withdrawAttempt(amount: string, currency: string, paymentId: string): void;
  deposit(arrived: { amount: string; count: string; currency: string; paymentId: string }): void;
  firstDeposit(amount: string, currency: string, paymentId: string): void;
  withdraw(amount: string, currency: string, paymentId: string): void;
  depositError(failed: FailedPayment): void;
  withdrawError(failed: FailedPayment): void;

  loginHeaderButton(): void;
  signupHeaderButton(): void;
  loginButtonFormClick(): void;
  loginButtonFormClickMenu(): void;
  loginEmailFormInputMenu(): void;
  loginPasswordFormInputMenu(): void;
  loginRestorePassForm(): void;
  loginFormError(status: number, text: string): void;
  login(balance: number, bonusMoney: number): void;
  logout(): void;
  signup(userId: string): void;
  signupFormError(status: number, text: string): void;
  phoneVerificationInput(): void;
  phoneVerificationSendAgain(): void;
  restoreScreenView(): void;
  restoreSupportClick(): void;
  restoreSmsInput(): void;
  restoreSmsSendButtonClick(): void;
  restoreEmailInput(): void;
  restoreEmailSendButtonClick(): void;
  restorePassSuccess(): void;
  restorePassError(code: string, text: string): void;

  /**
   * `reportFailure` calls this with a text that it has already stripped of addresses and quoted
   * words, and cut to 200 letters.
   */
  clientError(where: string, text: string, version: string): void;
}

interface FailedPayment {
  amount: string;
  currency: string;
  text: string;
  paymentId: string;
  provider: string;
  /**
   * With `undefined` spelled out, a caller may pass the key without a value even under
   * `exactOptionalPropertyTypes`.
   */
  code?: string | undefined;
}

/**
 * The name is checked against `Reports`, but the values are not typed: a taker has to tell from
 * the name what they are.
 */
export type Report = [name: keyof Reports, values: unknown[]];

/** How many reports wait until somebody takes them: more than a start has. */
const MOST_KEPT = 50;
const kept: Report[] = [];
/**
 * Until `takeReports` replaces it, this only stores. Once 50 reports wait, further ones are
 * dropped and the earliest stay.
 */
let take = (report: Report): void => {
  if (kept.length < MOST_KEPT) kept.push(report);
};

/**
 * `MainAnalytic.searchOpen()`: a report costs its caller nothing, and never fails. What becomes of it is for the
 * analytics feature to say, which comes after the first price.
 */
export const MainAnalytic = new Proxy({} as Reports, {
  // The target is empty, so reading any name yields a new function, and nothing is reported until
  // that is called: `searchOpen()` becomes `['searchOpen', []]`. `take` is looked up at the call,
  // so a function read before `takeReports` still reaches the new taker.
  get:
    (_, name) =>
    (...values: unknown[]) =>
      take([name as keyof Reports, values]),
});

/** Gives `taker` all reports, those that have waited first. */
export function takeReports(taker: (report: Report) => void): void {
  // Set before the loop: a report that the taker itself causes goes straight to it, and not into
  // `kept`. A later call replaces the taker before.
  take = taker;
  // `splice(0)` empties the list as it hands it over, so no report is given out twice.
  for (const report of kept.splice(0)) taker(report);
}

/** Forgets the reports that wait. */
export const dropReports = (): void => void kept.splice(0);
