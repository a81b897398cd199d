import { type BetBonusesDto, getFreebetsForBetslipV3, NO_BONUSES, readBetBonuses } from '@/bets/bet_bonuses';
import type { BetSlot } from '@/bets/bet_generation_functions';
import { type BonusItemModel, filterByBetType } from '@/bets/bonus_items';
import { calculateMaxCounterOfferPrice } from '@/bets/counter_offer';
import { getMaxBet, maxStakeText, readMaxBet } from '@/bets/max_bet';
import { SportBonusRulesAnswer } from '@/bets/sport_bonus_rules_answer';
import { noteWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { Busy } from '@/core/orbel/busy';
import { EndingAnswer } from '@/core/orbel/ending_answer';
import { DEFAULT_ERROR } from '@/core/orbel/error_keys';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { walletChanges } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { eachWayTermsOf } from '@/line/each_way';
import { keepEqual } from '@/line/keep_equal';
import { MainNavigator } from '@/navigation/main_navigator';
import { ChosenBalances } from '../data/chosen_balances';
import { type BetDraft, EMPTY_DRAFT } from '../domain/bet_draft';
import { type BetEventDetailsModel, type SelectionKey, selectionKey } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import { BetMemory } from '../domain/bet_memory';
import { asSent, type Bets, outgrown, roomFor } from '../domain/bets_list';
import type { BettingParametersModel } from '../domain/betting_parameters';
import { type BonusHint, findBonusHint } from '../domain/bonus_hint';
import type { CouponTabModel } from '../domain/coupon_tabs';
import { type Drafts, draftsFor, draftsWithout, emptied, released, switched } from '../domain/drafts';
import { type Conflicts, findConflicts, isUncombinable, type Selections } from '../domain/selection_list';
import type { SwitcherTypeEnum } from '../domain/switcher_types';
import { CouponProvider } from '../shared/coupon_provider';
import { BettingAccount } from './betting_account';
import { BoostedMarks } from './boosted_marks';
import { followCashOut } from './follow_cash_out';

const maxBetOf = ({ betType, selections, maxFold, odds, isBuilderGroup }: BetItemModel) => ({
  betType,
  selections,
  maxFold,
  isEachWay: odds.isEachWay,
  isBetBuilder: isBuilderGroup,
});

/** What the largest stake of a bet depends on. */
const limitKeyOf = ({ selections, maxFold, odds, on }: BetItemModel): string =>
  JSON.stringify([selections.map(selectionKey), maxFold, odds.stakesCount, ...on]);

/** What the player has set for each bet of the slip, and the bets of the open tab that follow from it. */
export class StakesProvider extends ChangeNotifier {
  bets: Bets = [];
  conflicts: Conflicts = new Map();
  drafts: Drafts = new Map();
  /** What keeps the slip from the next accumulator bonus. */
  bonusHint: BonusHint | null = null;
  /** The bets whose largest stake is being asked for. */
  private readonly busyWithMax = this.handOn(new Busy<BetSlot>());

  private readonly memory = new BetMemory();
  private readonly boosted = this.own(new BoostedMarks());
  private readonly bonuses: KeptAnswer<BetBonusesDto>;
  /** The selections that the bonuses were asked for; empty while there can't be any. */
  private bonusesKey = '';
  private selections: Selections = [];
  private sent: Bets = [];
  /** How often bets have gone out. */
  private orders = 0;
  /** What the player had set, and the tab that was open, when the latest bonus was taken off a bet. */
  private atLoss: { drafts: Drafts; tab: CouponTabModel } | null = null;
  /** The currency in which a guest has typed their stakes, until it is known which player they are. */
  private guestCurrency = '';

  constructor(
    private readonly orbel: Orbel = OrbelSocket,
    private readonly coupon = locator.get(CouponProvider),
    private readonly account = locator.get(BettingAccount),
  ) {
    super();
    const ask = () => (this.bonusesKey ? getFreebetsForBetslipV3(this.selections) : null);
    this.bonuses = this.own(
      new EndingAnswer(orbel, ask, readBetBonuses, ({ freeBetSwitcher, profitBoosterSwitcher }) =>
        [...freeBetSwitcher, ...profitBoosterSwitcher].map(({ expirationDate }) => expirationDate * 1_000),
      ),
    );
    for (const source of [coupon, account, this.bonuses, this.boosted]) {
      this.own(source.addListener(() => this.renew()));
    }
    this.own(followCashOut(orbel, coupon));
    this.own(walletChanges.addListener(() => this.leaveWallet()));
    // The selections first: taken later, they would count as others, and the bets that hold so many of them as new.
    this.takeSelections(coupon.selectedEvents);
    this.drafts = ChosenBalances.load();
    this.renew();
  }

  get parameters(): BettingParametersModel {
    return this.account.parameters;
  }

  /** A bet of this tab has lost its bonus, and the player has changed nothing since. */
  get hasLostBonus(): boolean {
    const { atLoss, drafts, coupon } = this;
    return drafts === atLoss?.drafts && coupon.selectedCouponTab === atLoss.tab;
  }

  draftOf = (slot: BetSlot): BetDraft => this.drafts.get(slot) ?? EMPTY_DRAFT;

  readonly updateBetInputValue = (slot: BetSlot, stake: string): void => this.changeDraft(slot, { stake });

  /** For stakes that come with an answer, while the player may be about to place the bet. */
  fillIn(slot: BetSlot, stake: string): void {
    this.changeDraft(slot, { stake, fillIns: (this.draftOf(slot).fillIns ?? 0) + 1 });
  }

  readonly updateCounterOffer = (slot: BetSlot, key: SelectionKey, offer: string): void =>
    this.changeDraft(slot, { offers: new Map(this.draftOf(slot).offers).set(key, offer) });

  readonly onMaxOfferTap = (slot: BetSlot, selection: BetEventDetailsModel): void => {
    const most = calculateMaxCounterOfferPrice(selection.newPrice ?? 0);
    this.updateCounterOffer(slot, selectionKey(selection), String(most));
  };

  readonly updateSystemDimension = (systemSize: number): void => this.changeDraft('system', { systemSize });

  /** `bonus`: the one that was picked, where the switch needs one. */
  onSingleSwitcherChange(
    slot: BetSlot,
    type: SwitcherTypeEnum,
    value: boolean,
    bonus: BonusItemModel | null = null,
  ): void {
    this.changeDraft(slot, { ...switched(this.draftOf(slot), type, value), bonusId: bonus?.id ?? null });
  }

  /** Notes the terms of each way that the player sees. From then on, worse ones need their consent. */
  noteTerms({ slot, selections }: Pick<BetItemModel, 'slot' | 'selections'>): void {
    const { terms } = this.draftOf(slot);
    const added = selections.filter((own) => !own.isLoading && !terms.has(selectionKey(own)));
    if (!added.length) return;
    const seen = added.map((own) => [selectionKey(own), eachWayTermsOf(own.marketExtraInfoModel)] as const);
    this.changeDraft(slot, { terms: new Map([...terms, ...seen]) });
  }

  /** Puts the stake of one single on all of them. */
  onDuplicateBetAmountTap(slot: BetSlot): void {
    const { stake } = this.draftOf(slot);
    const own = this.bets.find((bet) => bet.slot === slot);
    const problem = !stake ? 'EMPTY' : own?.stakeVerdict ? 'INVALID' : null;
    if (problem) {
      const message = tr(`COUPON.COUPON_INFO.${problem}_AMOUNT_TO_DUPLICATE`);
      return MainNavigator.showToast(message, { type: 'error' });
    }
    const singles = this.bets.filter(({ betType }) => betType.name === 'single');
    const drafts = new Map(this.drafts);
    for (const { slot: other } of singles) drafts.set(other, { ...this.draftOf(other), stake });
    this.setDrafts(drafts);
  }

  /** What this bet can stake of the player's money. */
  roomFor = (bet: BetItemModel): number | null => roomFor(bet, this.bets, this.parameters);

  isMaxLoading = (slot: BetSlot): boolean => this.busyWithMax.has(slot);

  /** Puts in the largest stake that the back-end takes and the player can pay. */
  async onMaxButtonTap(bet: BetItemModel): Promise<void> {
    const { slot, editBet } = bet;
    const { stake } = this.draftOf(slot);
    const { orders } = this;
    const isSameWallet = noteWallet();
    const answer = await this.busyWithMax.run(slot, () => askOrbel(this.orbel, getMaxBet(maxBetOf(bet))));
    if (!answer) return;
    const { error, errorText, data } = answer;
    // What the player has typed or staked meanwhile counts: nobody may place the largest stake unawares.
    const isAsItWas = this.draftOf(slot).stake === stake && this.orders === orders;
    if (this.isDisposed || !isAsItWas || !isSameWallet()) return;
    // A ready-made bet isn't in `bets`: `ReadyMadeBets` has it.
    const now = slot.startsWith('express:') ? bet : this.bets.find((own) => own.slot === slot);
    if (!now) return;
    // With other selections, lines or switches the answer was for another bet.
    if (limitKeyOf(now) !== limitKeyOf(bet)) return this.onMaxButtonTap(now);
    const most = error ? null : readMaxBet(data);
    if (most === null) return MainNavigator.showToast(errorText || tr(DEFAULT_ERROR), { type: 'error' });
    const room = {
      stakesCount: bet.odds.stakesCount,
      staked: editBet?.oldBetAmount,
      balance: this.roomFor(now),
    };
    this.fillIn(slot, maxStakeText(most, room));
  }

  /** The free bets or profit boosts that a bet can use. */
  bonusesFor = ({ betType }: BetItemModel, type: BonusItemModel['switcherType']): readonly BonusItemModel[] =>
    filterByBetType<BonusItemModel>(this.bonuses.data?.[type] ?? [], betType.type);

  /**
   * Asks for the bonuses anew: they are claimed, used up and given up in other places too. The partner may have changed
   * what multiples win, and which odds are raised.
   */
  readonly renewBonuses = async (): Promise<void> => {
    const rules = locator.get(SportBonusRulesAnswer);
    // At the first sight of the slip the rules are on their way.
    if (rules.isFresh) void rules.load();
    this.boosted.load();
    if (this.bonusesKey) await this.bonuses.load();
  };

  /** Empties the stakes of bets whose bonus has gone: the player has to type them anew. Says whether there were any. */
  dropLostBonuses(bets: Bets): boolean {
    if (!this.parameters.isAccountKnown) return false;
    const { data, status } = this.bonuses;
    const isAnswered = this.bonusesKey !== '' && (data !== null || status === 'error');
    const areKnown = isAnswered || !this.canHaveBonuses;
    const lost = bets.filter(({ lacksBonus, draft }) => lacksBonus && (areKnown || draft.bonusId === null));
    const drafts = lost.map(({ slot, switchers }) => {
      const draft = this.draftOf(slot);
      const isBalanceGone = draft.balance && !switchers.includes(draft.balance);
      return [slot, emptied(isBalanceGone ? { ...draft, balance: undefined } : draft)] as const;
    });
    if (lost.length) this.drafts = new Map([...this.drafts, ...drafts]);
    return lost.length > 0;
  }

  /** Called when bets go out: a largest stake that is still being asked for comes too late for them. */
  noteOrder(): void {
    this.orders++;
  }

  /** Shows these bets as they were sent, until it is known what has become of them. */
  hold(sent: Bets): void {
    this.noteOrder();
    this.sent = sent;
    this.renew();
  }

  /** No bet is on its way any more. */
  release(): void {
    this.sent = [];
    this.setDrafts(released(this.drafts));
  }

  /** Forgets what was set for these bets, which are placed, and the bonuses that they have used up. */
  forget(slots: readonly BetSlot[]): void {
    this.setDrafts(draftsWithout(slots, this.drafts));
  }

  /** Forgets what was set for a ready-made bet, which is placed or no longer offered. */
  drop(slot: BetSlot): void {
    this.setDrafts(new Map([...this.drafts].filter(([own]) => own !== slot)));
  }

  setDrafts(drafts: Drafts): void {
    this.drafts = drafts;
    this.renew();
  }

  /** In the currency of another wallet each stake would be another sum, also that of a free bet that has been sent. */
  private leaveWallet(): void {
    this.sent = [];
    this.setDrafts(new Map());
  }

  private changeDraft(slot: BetSlot, changes: Partial<BetDraft>): void {
    this.setDrafts(new Map(this.drafts).set(slot, { ...this.draftOf(slot), ...changes }));
  }

  private renew(): void {
    this.followLogin();
    const { selectedEvents } = this.coupon;
    if (selectedEvents !== this.selections) this.takeSelections(selectedEvents);
    this.askForBonuses();
    this.renewBonusHint();
    const before = this.bets;
    this.bets = this.getBets();
    if (this.dropSentStakes(before)) this.bets = this.getBets();
    // The bonus of a bet that has been sent is used up, not lost.
    if (!this.coupon.locked.size && this.dropLostBonuses(this.bets)) {
      // A balance that was chosen for earlier bets, and is used up, is no loss to this one.
      const isNews = this.bets.some(({ lacksBonus, draft }) => lacksBonus && (draft.stake || draft.bonusId));
      if (isNews) this.atLoss = { drafts: this.drafts, tab: this.coupon.selectedCouponTab };
      this.bets = this.getBets();
    }
    ChosenBalances.save(this.drafts);
    this.notifyListeners();
  }

  /** A stake that is on its way isn't for the larger bet that its slot names once selections have been added. */
  private dropSentStakes(before: Bets): boolean {
    const sent = outgrown(this.sent, before, this.bets);
    const drafts = sent.map(({ slot }) => [slot, emptied(this.draftOf(slot))] as const);
    if (sent.length) this.drafts = new Map([...this.drafts, ...drafts]);
    return sent.length > 0;
  }

  /** A guest who has logged in may play in another currency, where a stake is another sum. */
  private followLogin(): void {
    const { isLoggedIn, isAccountKnown } = this.parameters;
    const { currency } = SessionUserData;
    if (!isLoggedIn) this.guestCurrency = currency;
    if (!isAccountKnown) return;
    if (this.guestCurrency && this.guestCurrency !== currency) this.drafts = new Map();
    this.guestCurrency = '';
  }

  private getBets(): Bets {
    const { selectedEvents, selectedCouponTab, editBet } = this.coupon;
    const bets = this.memory.getBets(selectedCouponTab.betTypes, selectedEvents, this.drafts, {
      parameters: this.parameters,
      bonuses: (this.bonusesKey && this.bonuses.data) || NO_BONUSES,
      conflicts: this.conflicts,
      editBet,
      isBoosted: this.boosted.isBoosted,
      predefined: null,
    });
    return asSent(bets, this.sent);
  }

  private takeSelections(selections: Selections): void {
    const isOther = selections.length !== this.selections.length;
    this.selections = selections;
    this.conflicts = findConflicts(selections);
    if (isOther) this.drafts = draftsFor(selections, this.drafts);
  }

  /** Keeps the hint's identity while it says nothing new: prices move all the time. */
  private renewBonusHint(): void {
    const { selections, parameters, boosted } = this;
    const { isBoosted } = boosted;
    const canCombine = !selections.some((own) => isUncombinable(own, this.conflicts));
    const canTell = selections.length > 0 && canCombine && isBoosted;
    const hint = canTell ? findBonusHint(selections, parameters.sportBonusRules, isBoosted) : null;
    this.bonusHint = keepEqual(this.bonusHint, hint);
  }

  private get canHaveBonuses(): boolean {
    return this.parameters.isBonusAllowed && !this.coupon.editBet;
  }

  /** Which bonuses fit depends on what is on the slip, and on whether that has begun, not on its prices. */
  private askForBonuses(): void {
    const known = this.canHaveBonuses ? this.selections.filter(({ isLoading }) => !isLoading) : [];
    const wanted = known.map((own) => `${selectionKey(own)} ${own.isLive}`).join();
    if (wanted === this.bonusesKey) return;
    this.bonusesKey = wanted;
    if (wanted) void this.bonuses.load();
  }
}

locator.register(StakesProvider, () => new StakesProvider(), 'player');
