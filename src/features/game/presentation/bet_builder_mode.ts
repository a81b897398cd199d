import { tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { isInHouseBetBuilderAvailable } from '@/line/bet_builder_games';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { allMarketEvents } from '@/line/game_facts';
import { forLatest } from '@/line/keep_equal';
import type { MarketModel } from '@/line/market_model';
import { MainNavigator } from '@/navigation/main_navigator';
import {
  getBetBuilderMarketsV2,
  readBetBuilderMarkets,
  type Withheld,
  withheldBy,
} from '../domain/bet_builder_markets';

type Ids = ReadonlySet<number>;
const NONE: Ids = new Set();

/** The connection broke before the answer. */
const LOST = Symbol('lost');

const inBuilder = ({ availableForBetbuilder }: MarketModel): boolean => availableForBetbuilder;

const idsOf = (markets: readonly MarketModel[]): number[] =>
  markets.filter(inBuilder).flatMap(({ events }) => events.map(({ id }) => id));

/** What the back-end is asked about the chosen selections. Its answers count until others are chosen. */
interface Question {
  choice: string;
  isAsking: boolean;
  /** Selections have come that the back-end hasn't been asked about. */
  isOpen: boolean;
}

/**
 * The event page while several outcomes of its game are put into one bet. What is in the builder is what the slip holds
 * of the game; after each change the back-end says what still goes with it.
 */
export class BetBuilderMode extends ChangeNotifier {
  isEnabled = false;
  /** The back-end is asked what goes with a new choice. */
  isLoading = false;
  /** The selections that don't go with the chosen ones. */
  hiddenEventIds: Ids = NONE;
  /** The price that was tapped while the back-end is asked: it is chosen once the answer is here. */
  waitingId = 0;
  private choose = () => {};
  /** The selections that the builder never has; null until the back-end has said so. */
  private neverHas: Withheld | null = null;
  /** The selections that don't go with the chosen ones, by the last answer. */
  private notWithChoice: Withheld | null = null;
  /** The selections that were on the line when the back-end was asked, and when it answered. */
  private seenIds: Ids = NONE;
  private isOfferOld = true;
  private question: Question | undefined;
  private readonly narrow = forLatest((markets: readonly MarketModel[]) =>
    forLatest((neverHas: Withheld | null) =>
      markets
        .filter(inBuilder)
        .map((market) => (neverHas ? this.without(market, neverHas(market)) : market))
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
    this.own(
      onNewSession(orbel, () => {
        if (this.question) this.question.isOpen = true;
        void this.follow();
      }),
    );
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
    this.question = undefined;
    this.hiddenEventIds = NONE;
    this.seenIds = NONE;
    this.notWithChoice = null;
    this.setOffer(null);
    this.isOfferOld = true;
    this.isLoading = false;
    this.waitingId = 0;
    this.notifyListeners();
    if (isEnabled) await this.follow();
  };

  /** The markets that the page shows: while the builder is on, only what it has. */
  marketsOf(markets: readonly MarketModel[]): readonly MarketModel[] {
    return this.isActive ? this.narrow(markets)(this.neverHas) : markets;
  }

  /** `choose` runs at once, or after the answer that decides whether this selection still goes with the others. */
  tap(eventId: number, choose: () => void): void {
    if (!this.isActive || !this.isLoading) return choose();
    this.waitingId = eventId;
    this.choose = choose;
    this.notifyListeners();
  }

  /** To be called after each change of the slip and of the game. */
  async follow(): Promise<void> {
    const game = this.gameOf();
    if (!this.isActive || !game) return;
    this.judge(game);
    const choice = this.chosenIds.join();
    const ids = idsOf(game.market);
    const hasNews = ids.some((id) => !this.seenIds.has(id));
    this.isOfferOld ||= hasNews;
    let { question } = this;
    if (question?.choice !== choice) {
      question = this.question = { choice, isAsking: false, isOpen: true };
      this.isLoading = true;
      this.notifyListeners();
    } else if (hasNews) question.isOpen = true;
    if (question.isAsking) {
      // Selections that leave the line meanwhile may be missing in the answer. Once they are back, they are asked about.
      this.seenIds = new Set(ids.filter((id) => this.seenIds.has(id)));
      return;
    }
    question.isAsking = true;
    while (question.isOpen && (await this.renew(question)));
    question.isAsking = false;
  }

  /** False when its answer is of no use any more, or there is none. */
  private async renew(question: Question): Promise<boolean> {
    const asked = this.gameOf();
    if (!asked) return false;
    const ids = new Set(this.chosenIds);
    const chosen = allMarketEvents(asked).filter(({ id }) => ids.has(id));
    question.isOpen = false;
    this.seenIds = new Set(idsOf(asked.market));
    // As it is when the back-end is asked: selections that come before the answer can change it.
    const { isOfferOld } = this;
    // What is offered at all is what the back-end names while nothing is chosen.
    const [withChoice, atAll] = await Promise.all([
      this.ask(asked, chosen),
      isOfferOld && chosen.length > 0 ? this.ask(asked, []) : null,
    ]);
    if (this.question !== question || this.isDisposed) return false;
    // The next session asks again, and the player goes on with the bet.
    if (withChoice === LOST || atAll === LOST) return true;
    if (typeof withChoice === 'string') return this.fail(withChoice);
    if (typeof atAll === 'string') return this.fail(atAll);
    this.notWithChoice = withChoice;
    if (isOfferOld) this.setOffer(atAll ?? withChoice);
    this.isOfferOld = question.isOpen;
    this.judge(this.gameOf() ?? asked);
    this.isLoading = false;
    this.endWaiting();
    this.notifyListeners();
    return true;
  }

  /** Hides the selections that are on the line now and, by the last answer, don't go with the chosen ones. */
  private judge({ market }: GameCardModel): void {
    const { notWithChoice } = this;
    if (!notWithChoice) return;
    const hidden = market.filter(inBuilder).flatMap((one) => [...notWithChoice(one)]);
    if (hidden.length === this.hiddenEventIds.size && hidden.every((id) => this.hiddenEventIds.has(id)))
      return;
    this.hiddenEventIds = new Set(hidden);
    this.notifyListeners();
  }

  /** The selections of this game on the slip, also those that are off the line for a moment. */
  private get chosenIds(): number[] {
    const id = this.gameOf()?.id;
    return this.coupon.selectedEvents.flatMap(({ gameId, eventId }) => (gameId === id ? eventId : []));
  }

  private endWaiting(): void {
    const { waitingId } = this;
    this.waitingId = 0;
    if (!waitingId) return;
    const isOnSlip = this.chosenIds.includes(waitingId);
    const isOffered = this.marketsOf(this.gameOf()?.market ?? []).some(({ events }) =>
      events.some(({ id }) => id === waitingId),
    );
    if (isOnSlip || (isOffered && !this.hiddenEventIds.has(waitingId))) this.choose();
    else MainNavigator.showToast(tr('GAME_VIEW.BET_BUILDER_NOT_TOGETHER'));
  }

  /** Gives the selections that can't be had, or the reason why nobody knows them. */
  private async ask({ id }: GameCardModel, chosen: EventModel[]): Promise<Withheld | string | typeof LOST> {
    // A connection that has died without a word is noticed before this gives up.
    const answer = await askOrbel(this.orbel, getBetBuilderMarketsV2(id, chosen));
    const { error, errorText, madeUp, data } = answer;
    if (madeUp && !this.orbel.inSession) return LOST;
    const offer = error ? undefined : readBetBuilderMarkets(data, id);
    return offer ? withheldBy(offer) : errorText;
  }

  private fail(errorText: string): false {
    // Only new selections were asked about, and no player waits for those: they stay away until the next choice.
    if (!this.isLoading) return false;
    void this.setEnabled(false);
    const reason = errorText || tr('BET_BUILDER.ALERT.ERROR_TITLE');
    // With quick bet still on, the next outcome of what was to be one bet would be placed by itself.
    const wasQuick = this.coupon.quickBet !== null;
    this.coupon.setQuickBet(null);
    void MainNavigator.showAlert(tr('GAME_VIEW.BET_BUILDER_OFF'), {
      subTitle: wasQuick ? `${reason} ${tr('GAME_VIEW.QUICK_BET_OFF')}` : reason,
      style: 'destructive',
    });
    return false;
  }

  private setOffer(neverHas: Withheld | null): void {
    this.neverHas = neverHas;
    this.copies = new WeakMap();
  }

  private without(market: MarketModel, ids: Ids): MarketModel {
    if (ids.size === 0) return market;
    const known = this.copies.get(market);
    if (known) return known;
    const copy = { ...market, events: market.events.filter(({ id }) => !ids.has(id)) };
    this.copies.set(market, copy);
    return copy;
  }
}
