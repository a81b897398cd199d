/*
 * Keeps one ready-made multiple apart from the player's own bets, prices it and sends it off. Its
 * selections are held on the line, while its stake is a draft in the stakes provider, filed under
 * a slot made from the bet's id. The bet with its price is worked out anew from these two at each
 * reading, so nothing derived can go stale. Listeners hear of changes to the line, the stakes, the
 * multiple itself and the progress of placing.
 */
import { NO_BONUSES } from '@/bets/bet_bonuses';
import { displayedEventsCount, type PossibleBet } from '@/bets/bet_generation_functions';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { HeldSelections } from '../data/held_selections';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import { type BetItemModel, priceBet, stakeBet, toBetDto } from '../domain/bet_item';
import type { BettingParametersModel } from '../domain/betting_parameters';
import { findConflicts } from '../domain/selection_list';
import { sayOutcome } from '../quick_bet/place_quick_bet';
import { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import type { ExpressBetModel } from './express_bet';
import { SelectionLine } from './selection_line';

const isBoosted = () => false;

/** A ready-made multiple beside the player's own bets. There is one at most: another takes its place. */
export class ExpressProvider extends ChangeNotifier {
  expressBet: ExpressBetModel | null = null;
  isInProgress = false;
  /** The slip hasn't shown it yet. */
  isJustAdded = false;
  private held: HeldSelections | null = null;

  constructor(
    private readonly line = locator.get(SelectionLine),
    private readonly account = locator.get(BettingAccount),
    private readonly stakes = locator.get(StakesProvider),
    private readonly placement = locator.get(BetPlacement),
  ) {
    super();
    // Not each change on the line is passed on: `renew` has to return something truthy first.
    this.own(line.addListener(() => this.held?.renew() && this.notifyListeners()));
    this.own(stakes.addListener(() => this.expressBet && this.notifyListeners()));
    // Looks up `held` only when it runs, so it disposes of the selections held at that time.
    this.own(() => this.held?.dispose());
  }

  get parameters(): BettingParametersModel {
    return this.account.parameters;
  }

  get slot(): string {
    return `express:${this.expressBet?.betId}`;
  }

  addExpressBet(bet: ExpressBetModel): void {
    // Has to come first: it needs the old bet's slot to drop the draft, and the old selections to
    // dispose of them. Where there was a bet, listeners are told twice, first of none and then of
    // the new one.
    this.removeExpressBet();
    const held = new HeldSelections(this.line);
    for (const selection of bet.selections) held.add(selection, () => {});
    this.held = held;
    this.expressBet = bet;
    this.isJustAdded = true;
    this.notifyListeners();
  }

  readonly removeExpressBet = (): void => {
    if (!this.expressBet) return;
    // The slot is made from `expressBet`, so the draft must be forgotten before that is cleared;
    // afterwards the slot would read "express:undefined".
    this.stakes.forget([this.slot]);
    this.held?.dispose();
    this.held = this.expressBet = null;
    this.notifyListeners();
  };

  /** The same multiple can be built anew, with another id. */
  isExpressBetAdded({ betId, predefined }: ExpressBetModel): boolean {
    const { expressBet: own } = this;
    return (
      own !== null && (own.betId === betId || (predefined !== null && own.predefined?.id === predefined.id))
    );
  }

  /** With all that follows from its selections and its stake. */
  get bet(): BetItemModel | null {
    const { expressBet, held } = this;
    if (!expressBet || !held) return null;
    const count = displayedEventsCount(held.list);
    // All selections form a single line: a count of 4 gives a fold of 4 at both ends, and 1 line.
    const bet: PossibleBet<BetEventDetailsModel> = {
      slot: this.slot,
      betType: expressBet.betType,
      selections: held.list,
      ...{ minFold: count, maxFold: count, linesCount: 1 },
    };
    const around = {
      // It can't be bargained over.
      parameters: { ...this.account.parameters, counterOfferMinAmount: 0 },
      ...{ bonuses: NO_BONUSES, conflicts: findConflicts(held.list), editBet: null, isBoosted },
    };
    const draft = this.stakes.draftOf(this.slot);
    return stakeBet(bet, draft, priceBet(bet, draft, around), around, expressBet.predefined);
  }

  async initiateExpressPlaceBet(): Promise<void> {
    const { bet } = this;
    if (!bet?.isValid || this.isInProgress) return;
    // Set before the first wait, so a second call in the meantime stops at the check above.
    this.setInProgress(true);
    const sent = toBetDto(bet, this.account.parameters);
    const outcome = await this.placement.place([sent], `CREATE_BETS_EXPRESS_${this.expressBet?.betId}`);
    this.setInProgress(false);
    if (outcome.result !== 'placed') return sayOutcome(outcome);
    // Another multiple may have taken the place during the wait. If "express:5" was sent and the
    // slot is now "express:8", the newer one stays.
    if (this.slot === bet.slot) this.removeExpressBet();
    sayOutcome(outcome, tr('COUPON.BET_ACCEPTED'));
  }

  private setInProgress(isInProgress: boolean): void {
    this.isInProgress = isInProgress;
    this.notifyListeners();
  }
}

locator.register(ExpressProvider, () => new ExpressProvider(), { ofPlayer: true });
