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

/** Whoever puts a bet together doesn't look at dead prices for longer. */
const PATIENCE_MS = 8000;

const idsOf = (markets: readonly MarketModel[]): number[] =>
  markets.flatMap(({ availableForBetbuilder, events }) =>
    availableForBetbuilder ? events.map(({ id }) => id) : [],
  );

/**
 * The event page while several outcomes of its game are put into one bet. What is in the builder is what the slip holds
 * of the game; after each change the back-end says what still goes with it.
 */
export class BetBuilderMode extends ChangeNotifier {
  isEnabled = false;
  /** The back-end is asked what goes with a new choice. */
  isLoading = false;
  /** They don't go with what is chosen. */
  hiddenEventIds: Ids = NONE;
  /** The price that was tapped meanwhile: it is chosen once the answer is here. */
  waitingId = 0;
  private choose = () => {};
  /** What the builder has at all; null until it has said so. A line that came since isn't offered before it has. */
  private offeredIds: Ids | null = null;
  /** Asked about, so that only what is new makes it ask again. */
  private seenIds: Ids = NONE;
  private isOfferOld = true;
  private askedFor = '';
  private round = 0;
  private readonly narrow = forLatest((markets: readonly MarketModel[]) =>
    forLatest((offered: Ids | null) =>
      markets
        .filter(({ availableForBetbuilder }) => availableForBetbuilder)
        .map((market) => (offered ? this.withOffered(market, offered) : market))
        .filter(({ events }) => events.length > 0),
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
    this.round++;
    this.hiddenEventIds = NONE;
    this.seenIds = NONE;
    this.setOffer(null);
    this.isOfferOld = true;
    this.isLoading = false;
    this.waitingId = 0;
    this.notifyListeners();
    if (isEnabled) await this.follow();
  };

  /** Only what the builder has, while it is on. */
  marketsOf(markets: readonly MarketModel[]): readonly MarketModel[] {
    return this.isActive ? this.narrow(markets)(this.offeredIds) : markets;
  }

  /** `choose` runs at once, or after the answer that decides whether this still goes with the others. */
  tap(eventId: number, choose: () => void): void {
    if (!this.isActive || !this.isLoading) return choose();
    this.waitingId = eventId;
    this.choose = choose;
    this.notifyListeners();
  }

  /** After each change of the slip and of the game. */
  async follow(): Promise<void> {
    const game = this.gameOf();
    if (!this.isActive || !game) return;
    const { chosen } = this;
    const key = `for ${chosen.map(({ id }) => id).join()}`;
    const ids = idsOf(game.market);
    const isNewChoice = key !== this.askedFor;
    const hasNewIds = ids.some((id) => !this.seenIds.has(id));
    if (!isNewChoice && !hasNewIds) return;
    this.askedFor = key;
    this.seenIds = new Set(ids);
    this.isOfferOld ||= hasNewIds;
    const round = ++this.round;
    if (isNewChoice) {
      this.isLoading = true;
      this.notifyListeners();
    }
    // What is offered at all is what the back-end names while nothing is chosen.
    const [hidden, withheld] = await Promise.all([
      this.ask(game, chosen),
      this.isOfferOld && chosen.length > 0 ? this.ask(game, []) : null,
    ]);
    if (this.round !== round || this.isDisposed) return;
    if (typeof hidden === 'string') return this.fail(hidden);
    if (typeof withheld === 'string') return this.fail(withheld);
    this.hiddenEventIds = hidden;
    if (this.isOfferOld) {
      const missing = withheld ?? hidden;
      this.setOffer(new Set(idsOf(this.gameOf()?.market ?? []).filter((id) => !missing.has(id))));
      this.isOfferOld = false;
    }
    this.isLoading = false;
    this.endWaiting();
    this.notifyListeners();
  }

  private get chosen(): EventModel[] {
    const game = this.gameOf();
    const ids = new Set(
      this.coupon.selectedEvents.flatMap(({ gameId, eventId }) => (gameId === game?.id ? eventId : [])),
    );
    return game ? allMarketEvents(game).filter(({ id }) => ids.has(id)) : [];
  }

  private endWaiting(): void {
    const { waitingId } = this;
    this.waitingId = 0;
    if (!waitingId) return;
    const isOnSlip = this.chosen.some(({ id }) => id === waitingId);
    if (isOnSlip || (this.offeredIds?.has(waitingId) && !this.hiddenEventIds.has(waitingId))) this.choose();
    else MainNavigator.showToast(tr('GAME_VIEW.BET_BUILDER_NOT_TOGETHER'));
  }

  /** Gives what can't be had, or why nobody knows. */
  private async ask({ id }: GameCardModel, chosen: EventModel[]): Promise<Ids | string> {
    const request = getBetBuilderMarketsV2(id, chosen);
    const { error, errorText, data } = await askOrbel(this.orbel, request, { timeoutMs: PATIENCE_MS });
    const offer = error ? undefined : readBetBuilderMarkets(data, id);
    return offer ? computeHiddenEventIds(this.gameOf()?.market ?? [], offer) : errorText;
  }

  private fail(errorText: string): void {
    // Nobody waits for new lines: they stay away until the next choice.
    if (!this.isLoading) return;
    void this.setEnabled(false);
    const title = errorText || tr('BET_BUILDER.ALERT.ERROR_TITLE');
    void MainNavigator.showAlert(title, { style: 'destructive' });
  }

  private setOffer(ids: Ids | null): void {
    this.offeredIds = ids;
    this.copies = new WeakMap();
  }

  private withOffered(market: MarketModel, offered: Ids): MarketModel {
    if (market.events.every(({ id }) => offered.has(id))) return market;
    const known = this.copies.get(market);
    if (known) return known;
    const copy = { ...market, events: market.events.filter(({ id }) => offered.has(id)) };
    this.copies.set(market, copy);
    return copy;
  }
}
