import type { BetDto } from '@/bets/placing/bet_dto';
import { BetPlacement, type PlacementOutcome, type UnderWay } from '@/bets/placing/bet_placement';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { inThisWallet, noteWallet } from '@/core/in_this_wallet';
import { LanguageSystem } from '@/core/language/language_system';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId, walletChanges } from '@/core/player';
import { noteBonusesPlayed } from '@/features/bonuses/shared/refresh_bonuses';
import { MainNavigator } from '@/navigation/main_navigator';
import { wayOnFrom } from '@/navigation/tell_outcome';
import { EMPTY_DRAFT } from '../domain/bet_draft';
import {
  type BetEventDetailsModel,
  isStillOffered,
  type SelectionKey,
  selectionKey,
} from '../domain/bet_event_details';
import { type BetItemModel, hasOldPrice, toBetDto } from '../domain/bet_item';
import type { Bets } from '../domain/bets_list';
import { containsBonuses } from '../domain/switchers';
import { verdictText } from '../domain/verdict';
import { SlipRules } from '../settings';
import { CouponProvider } from '../shared/coupon_provider';
import { sayOutcome, sayUnclear, sayUnknown, sayWayOn, toMyBets, whyNotPlaced } from '../shared/say_outcome';
import { StakesProvider } from '../stakes/stakes_provider';
import { findPlaced, type SentBet, SentSlip, toSentBet } from './sent_slip';
import { explainLimit } from './stake_limit';

type Placed = Extract<PlacementOutcome, { result: 'placed' }>;

const RID = 'CREATE_BETS';
const STAKE_LIMIT = ['2200', 'ClientBetStakeLimitError'];

/** Places the bets of the slip, and sees to what becomes of them. */
export class PlacingProvider extends ChangeNotifier {
  /** Why the latest bet wasn't placed, in words; empty once the player goes on. */
  problem = '';
  private sent: readonly SentBet[] = SentSlip.load();
  private readonly readers = new Set<() => boolean>();
  /** The slip as it was when `problem` was said, and the selections of the refused bets. */
  private refused = {
    drafts: null as unknown,
    count: 0,
    tab: null as unknown,
    keys: [] as readonly SelectionKey[],
    isPaused: false,
    language: '',
  };

  constructor(
    private readonly placement = locator.get(BetPlacement),
    private readonly coupon = locator.get(CouponProvider),
    private readonly stakes = locator.get(StakesProvider),
    orbel: Orbel = OrbelSocket,
  ) {
    super();
    this.own(onNewSession(orbel, () => this.forgetOutdated()));
    this.own(stakes.addListener(() => this.forgetProblem()));
    // After a change of wallet, a reload would bring back stakes that are sums of the other currency.
    const forgetStakes = () => this.keep(this.sent.map((bet) => ({ ...bet, draft: EMPTY_DRAFT })));
    this.own(walletChanges.addListener(forgetStakes));
    const ofSlip = placement.lost.find((lost) => this.sent.length && lost.placement.request.rid === RID);
    if (ofSlip) this.resume(ofSlip);
    else this.keep([]);
    const told = new Set([ofSlip]);
    const tellOthers = () => {
      for (const lost of placement.lost) {
        if (!told.has(lost)) this.tellEnd(lost);
        told.add(lost);
      }
      this.notifyListeners();
    };
    this.own(placement.addListener(tellOthers));
    tellOthers();
  }

  /** What is known of the slip's bets that have been sent; null where there are none. */
  get state(): 'sent' | 'unknown' | null {
    if (!this.sent.length) return null;
    return this.isElsewhere ? 'unknown' : (this.placement.placement?.state ?? null);
  }

  /** The bets were sent from another of the player's wallets. */
  get isElsewhere(): boolean {
    return this.placement.placement?.request.rid !== RID && this.placement.isElsewhere;
  }

  /** A bet is on its way, if only a quick bet: the slip has to wait. */
  get isBusy(): boolean {
    return this.placement.placement !== null;
  }

  /** For views that show `problem`: while one is in sight, nothing else has to say it. */
  addReader(isInSight: () => boolean): Disposer {
    this.readers.add(isInSight);
    return () => this.readers.delete(isInSight);
  }

  /** `bets`: as the player saw them when they tapped. A price that has moved since is for the back-end to refuse. */
  async initiatePlaceBet(bets: Bets, isSuperBet = false): Promise<void> {
    const valid = bets.filter(({ isValid }) => isValid);
    // The player means to place all these bets: none leaves while another still waits for its price.
    if (this.isBusy || !valid.length || valid.some(hasOldPrice)) return;
    this.problem = '';
    const orders = valid.map((bet) => toBetDto(bet, this.stakes.parameters, isSuperBet));
    this.keep(valid.map((bet, index) => toSentBet(bet, orders[index] as BetDto)));
    this.stakes.hold(valid);
    const isSameWallet = noteWallet();
    const outcome = await this.placement.place(orders, RID);
    this.finish(outcome, valid, isSameWallet());
  }

  /** The bets were sent before a reload: the slip shows them as they were. */
  private resume({ outcome }: UnderWay): void {
    // In the currency of another wallet the stakes would be other sums.
    if (!this.isElsewhere) {
      const drafts = this.sent.map(({ slot, draft }) => [slot, draft] as const);
      this.stakes.setDrafts(new Map([...this.stakes.drafts, ...drafts]));
    }
    this.keep(this.sent);
    void outcome.then((result) => this.finish(result, []));
  }

  /** A quick bet isn't on the slip, nor is a bet found again after the slip has gone: a toast tells how they end. */
  private tellEnd({ placement, outcome }: UnderWay): void {
    sayUnknown(placement.account !== accountId.value);
    void outcome.then((result) => this.isDisposed || sayOutcome(result, tr('COUPON.BET_ACCEPTED')));
  }

  /** `isHere`: the wallet that the bets have left from is still the one in use. */
  private finish(outcome: PlacementOutcome, bets: Bets, isHere = true): void {
    // The player has logged out, and nothing of theirs is shown any more.
    if (this.isDisposed) return;
    const { sent } = this;
    // Ends the editing before `keep` frees the bet on the slip, where it would count as being edited again.
    if (outcome.result === 'placed' && sent.some(({ isEdited }) => isEdited)) this.coupon.setEditBet(null);
    this.keep([]);
    this.stakes.release();
    if (outcome.result === 'placed') this.takeOff(sent, outcome);
    else if (!isHere) {
      // Nothing goes on in another wallet: there, the stake is another sum, and there is no such bet to edit.
      if (this.coupon.editBet) this.coupon.clearCouponSelections();
      sayOutcome(outcome, tr('COUPON.BET_ACCEPTED'));
    } else if (outcome.result === 'refused') {
      this.explain(outcome.answer, bets);
      void this.lookForBonuses(bets);
    } else if (outcome.result !== 'busy') {
      this.say(whyNotPlaced(outcome), [], outcome.result === 'unclear');
    }
  }

  /** Takes the placed bets off the slip. Where an answer was lost, the back-end may have taken only some of them. */
  private takeOff(sent: readonly SentBet[], { bets, isRestUnclear, ...placed }: Placed): void {
    const taken = findPlaced(sent, bets);
    // A selection may also be in a bet that wasn't placed.
    const kept = sent.filter((bet) => !taken.includes(bet)).flatMap((bet) => bet.keys);
    const keys = new Set(taken.flatMap((bet) => bet.keys).filter((key) => !kept.includes(key)));
    const isReviewed = placed.isReviewed || taken.some((bet) => bet.isReviewed);
    this.stakes.forget(taken.map(({ slot }) => slot));
    if (taken.some(({ draft }) => draft.bonusId !== null)) void noteBonusesPlayed();
    this.coupon.remove(...this.coupon.selectedEvents.filter((own) => keys.has(selectionKey(own))));
    const type = isReviewed ? 'warning' : 'success';
    const message = tr(isReviewed ? 'COUPON.BET_UNDER_REVIEW' : 'COUPON.BET_ACCEPTED');
    MainNavigator.showToast(message, { type, action: toMyBets(), isOutcome: true });
    const ofOthers = isRestUnclear ? 'COUPON.PLACING.SOME_UNCLEAR' : 'COUPON.PLACING.SOME_NOT_PLACED';
    if (taken.length < sent.length) this.say(tr(ofOthers), [], isRestUnclear);
  }

  private explain(answer: CustomOrbelAnswer, bets: Bets): void {
    if (wayOnFrom(answer.errorCode)) return sayWayOn(answer);
    if (!STAKE_LIMIT.includes(answer.errorCode) || !this.canBeSuperBet(bets)) {
      return this.say(explainLimit(answer, bets) ?? answer.errorText, bets);
    }
    void MainNavigator.showAlert(tr('COUPON.SUPER_BET.TITLE'), {
      isUnasked: true,
      style: 'destructive',
      subTitle: tr('COUPON.SUPER_BET.SUBTITLE'),
      confirmButton: {
        title: tr('COUPON.SUPER_BET.CONFIRM_BUTTON'),
        style: 'constructive',
        onTap: inThisWallet(() => this.sendForReview(bets)),
      },
      cancelButton: { title: tr('COUPON.SUPER_BET.CANCEL_BUTTON'), style: 'cancel' },
    });
  }

  /** The back-end takes a bet for review at any odds: it is sent only if the player agrees to the present ones. */
  private sendForReview(bets: Bets): void {
    if (this.isDisposed) return;
    const { selectedEvents } = this.coupon;
    const keys = new Set(bets.flatMap(({ selections }) => selections.map(selectionKey)));
    const selections = selectedEvents.filter((own) => keys.has(selectionKey(own)));
    // The question may outlast the connection: then nobody knows the present odds yet.
    if (hasOldPrice({ selections }) || locator.get(AppStateProvider).isWakingUp)
      return this.say(tr('COUPON.PLACING.NOT_PLACED'));
    const { oddsAcceptMode } = this.stakes.parameters;
    const isAsRead = (read: BetEventDetailsModel) => {
      const now = selectedEvents.find((own) => selectionKey(own) === selectionKey(read));
      return now !== undefined && isStillOffered(read, now, oddsAcceptMode);
    };
    if (bets.every(({ selections }) => selections.every(isAsRead)))
      return void this.initiatePlaceBet(bets, true);
    const isAsked = ({ slot }: BetItemModel) => bets.some((bet) => bet.slot === slot);
    const [verdict] = this.stakes.bets.filter(isAsked).flatMap((bet) => bet.selectionsVerdict ?? []);
    this.say(verdict ? verdictText(tr, verdict) : tr('COUPON.PLACING.ODDS_MOVED'), bets);
  }

  /** Says so if a bonus of the refused bets is gone: with it they would be refused again and again. */
  private async lookForBonuses(bets: Bets): Promise<void> {
    const isGone = (bet: BetItemModel) =>
      bet.bonus &&
      !this.stakes.bonusesFor(bet, bet.bonus.switcherType).some(({ id }) => id === bet.bonus?.id);
    const tell = inThisWallet(() => {
      if (!this.isDisposed && !this.sent.length && bets.some(isGone)) this.say(tr('COUPON.BONUS_GONE'));
    });
    if (!bets.some(({ bonus }) => bonus)) return;
    await this.stakes.renewBonuses();
    tell();
  }

  /** A stake above the limits can go to the bookmaker, who looks at it. */
  private canBeSuperBet(bets: Bets): boolean {
    const { isSuperBetOnLiveEnabled, isSuperBetOnPrematchEnabled } = SlipRules;
    if (!this.stakes.parameters.isSuperBetAvailable || !isSuperBetOnPrematchEnabled) return false;
    if (!bets.length || bets.some(({ on }) => containsBonuses(on))) return false;
    return (
      isSuperBetOnLiveEnabled ||
      bets.every(({ selections }) => selections.every(({ isLive }) => isLive === false))
    );
  }

  private keep(sent: readonly SentBet[]): void {
    this.sent = sent;
    SentSlip.save(sent);
    this.coupon.lock(sent.flatMap(({ keys }) => keys));
    this.notifyListeners();
  }

  private say(problem: string, bets: Bets = [], isUnclear = false): void {
    this.problem = problem;
    this.refused = {
      drafts: this.stakes.drafts,
      count: this.coupon.selectedEvents.length,
      tab: this.coupon.selectedCouponTab,
      keys: bets.flatMap(({ selections }) => selections.map(selectionKey)),
      isPaused: false,
      language: LanguageSystem.getCurrentLang(),
    };
    this.followPause();
    this.notifyListeners();
    if (isUnclear) sayUnclear(problem);
    // No view in sight shows `problem`.
    else if (![...this.readers].some((isInSight) => isInSight()))
      MainNavigator.showToast(problem, { type: 'error', isOutcome: true });
  }

  /** Forgets the problem once the player has changed something about the bet, or has waited until it can be placed. */
  private forgetProblem(): void {
    if (!this.problem || (!this.followPause() && this.isAsItWas())) return;
    this.problem = '';
    this.notifyListeners();
  }

  /** Forgets in a new session that the bets weren't sent, and what was said in another language. */
  private forgetOutdated(): void {
    const isOfLanguage = this.refused.language === LanguageSystem.getCurrentLang();
    if (isOfLanguage && this.problem !== tr('COUPON.PLACING.NOT_SENT')) return;
    this.problem = '';
    this.notifyListeners();
  }

  /** Whether a selection of the refused bets was paused, and all of them are open again. */
  private followPause(): boolean {
    const { keys, isPaused } = this.refused;
    const own = this.coupon.selectedEvents.filter((selection) => keys.includes(selectionKey(selection)));
    this.refused.isPaused = own.some(({ broken }) => broken);
    return isPaused && !this.refused.isPaused;
  }

  private isAsItWas(): boolean {
    const { drafts, count, tab } = this.refused;
    const { selectedEvents, selectedCouponTab } = this.coupon;
    return drafts === this.stakes.drafts && count === selectedEvents.length && tab === selectedCouponTab;
  }
}

locator.register(PlacingProvider, () => new PlacingProvider(), 'player');
