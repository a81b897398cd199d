import { BetSettings } from '@/core/config/bet_settings';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { playerStorage } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { OF_PLAYER, OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

/** What the three quick-stake buttons put into the field; "-" for a button without an amount. */
export type PredefinedModel = readonly [string, string, string];

export const NO_AMOUNT = '-';
const PLACES = [0, 1, 2] as const;

const keyOf = (place: number, currency: string, mark = OF_PLAYER_OPEN): string =>
  `${mark}_value_${place + 1}${currency}`;

/**
 * The player's quick stakes, in each currency others. No account keeps them, so they wait here after a logout. Until
 * they choose, the partner's least stake decides.
 */
export class PredefinedController extends ChangeNotifier {
  constructor() {
    super();
    for (const change of [SessionUserData.currencyChanges, playerStorage])
      this.own(change.addListener(() => this.notifyListeners()));
  }

  get predefinedCouponModel(): PredefinedModel {
    const { currency } = SessionUserData;
    const amountOf = (place: number): string => {
      if (!currency) return NO_AMOUNT;
      // Not every partner has three multipliers, and a least stake in each currency.
      const amount = (BetSettings.favoriteStakesMultipliers[place] ?? 0) * PartnerConfig.minBetStakes;
      return (
        Store.get(keyOf(place, currency), '') ||
        // Where earlier versions have kept it.
        Store.get(keyOf(place, currency, OF_PLAYER), '') ||
        (amount ? CurrenciesConfig.formatAmountWithCurrencyRoundingClean(currency, amount) : NO_AMOUNT)
      );
    };
    const [first, second, third] = PLACES;
    return [amountOf(first), amountOf(second), amountOf(third)];
  }

  saveCache(model: PredefinedModel): void {
    for (const place of PLACES) Store.set(keyOf(place, SessionUserData.currency), model[place]);
    this.notifyListeners();
  }
}

/** Whether a text may stand on a quick-stake button. */
export const isQuickStake = (text: string): boolean =>
  text === NO_AMOUNT || (text !== '' && Number(text) >= PartnerConfig.minBetStakes);

locator.register(PredefinedController, () => new PredefinedController(), 'client');
