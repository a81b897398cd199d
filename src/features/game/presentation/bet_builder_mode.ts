import { tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { allMarketEvents, isInHouseBetBuilderAvailable } from '@/line/game_facts';
import { forLatest } from '@/line/keep_equal';
import type { MarketModel } from '@/line/market_model';
import { MainNavigator } from '@/navigation/main_navigator';
import {
  computeHiddenEventIds,
  getBetBuilderMarketsV2,
  readBetBuilderMarkets,
} from '../domain/bet_builder_markets';

type Ids = ReadonlySet<number>;
const NONE: Ids = new Set();

/**
 * The event page while several outcomes of its game are put into one bet. What is in the builder is what the slip holds
 * of the game; after each change the back-end says what still goes with it.
 */
export class BetBuilderMode extends ChangeNotifier {
  isEnabled = false;
  /** The back-end is asked: taps on prices wait. */
  isLoading = false;
  /** They don't go with what is chosen. */
  hiddenEventIds: Ids = NONE;
  /** The builder never offers them. */
  private withheldIds: Ids = NONE;
  private askedFor = '';
  private readonly narrow = forLatest((markets: readonly MarketModel[]) =>
    forLatest((withheld: Ids) =>
      markets
        .filter(({ availableForBetbuilder }) => availableForBetbuilder)
        .map((market) => this.withoutWithheld(market, withheld)),
    ),
  );
  private copies = new WeakMap<MarketModel, MarketModel>();

  constructor(
    private readonly orbel: Orbel,
    private readonly coupon: CouponProvider,
    private readonly gameOf: () => GameCardModel | undefined,
  ) {
    super();
    this.own(coupon.addListener(() => void this.follow()));
  }

  get isAvailable(): boolean {
    const game = this.gameOf();
    return game !== undefined && isInHouseBetBuilderAvailable(game);
  }

  get isActive(): boolean {
    return this.isEnabled && this.isAvailable;
  }

  readonly setEnabled = async (isEnabled: boolean): Promise<void> => {
    if (isEnabled === this.isEnabled) return;
    this.isEnabled = isEnabled;
    this.askedFor = '';
    this.hiddenEventIds = NONE;
    this.withheldIds = NONE;
    this.copies = new WeakMap();
    this.isLoading = false;
    this.notifyListeners();
    if (isEnabled) await this.follow();
  };

  /** Only what the builder has, while it is on. */
  marketsOf(markets: readonly MarketModel[]): readonly MarketModel[] {
    return this.isActive ? this.narrow(markets)(this.withheldIds) : markets;
  }

  private get chosen(): EventModel[] {
    const game = this.gameOf();
    const ids = new Set(
      this.coupon.selectedEvents.flatMap(({ gameId, eventId }) => (gameId === game?.id ? eventId : [])),
    );
    return game ? allMarketEvents(game).filter(({ id }) => ids.has(id)) : [];
  }

  private async follow(): Promise<void> {
    const game = this.gameOf();
    if (!this.isActive || !game) return;
    const { chosen } = this;
    const key = `for ${chosen.map(({ id }) => id).join()}`;
    if (key === this.askedFor) return;
    const isFirst = this.askedFor === '';
    this.askedFor = key;
    this.isLoading = true;
    this.notifyListeners();
    // What is never offered is what the back-end leaves out while nothing is chosen.
    const answers = await Promise.all([
      this.ask(game, chosen),
      isFirst && chosen.length > 0 ? this.ask(game, []) : null,
    ]);
    if (this.askedFor !== key || this.isDisposed) return;
    this.isLoading = false;
    const [hidden, withheld] = answers;
    if (typeof hidden === 'string') return this.fail(hidden);
    this.hiddenEventIds = hidden;
    if (isFirst) this.withheldIds = withheld instanceof Set ? withheld : chosen.length ? NONE : hidden;
    this.notifyListeners();
  }

  /** Gives what can't be had, or why nobody knows. */
  private async ask({ id }: GameCardModel, chosen: EventModel[]): Promise<Ids | string> {
    const { error, errorText, data } = await askOrbel(this.orbel, getBetBuilderMarketsV2(id, chosen));
    const offer = error ? undefined : readBetBuilderMarkets(data, id);
    return offer ? computeHiddenEventIds(this.gameOf()?.market ?? [], offer) : errorText;
  }

  private fail(errorText: string): void {
    void this.setEnabled(false);
    const title = errorText || tr('BET_BUILDER.ALERT.ERROR_TITLE');
    void MainNavigator.showAlert(title, { style: 'destructive' });
  }

  private withoutWithheld(market: MarketModel, withheld: Ids): MarketModel {
    if (!market.events.some(({ id }) => withheld.has(id))) return market;
    const known = this.copies.get(market);
    if (known) return known;
    const copy = { ...market, events: market.events.filter(({ id }) => !withheld.has(id)) };
    this.copies.set(market, copy);
    return copy;
  }
}
