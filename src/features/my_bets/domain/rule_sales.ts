import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { LATE_MS } from '@/bets/placing/look_up';
import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { isOpen } from '@/bets/record/bet_outcomes';
import { readHistory } from '@/bets/record/read_bet';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { asInt, asMap, asNumber, asText } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { round } from '@/values/round';
import { sayPaid } from '../cash_out/say_cash_out';

/** A bet with a rule of the player's for cashing it out. */
interface RuledBet {
  id: number;
  account: string;
  /** The offer that the rule waits for. */
  least: number;
  /** What the player knows to have been cashed out of the bet. */
  cashedOut: number;
}

/** Kept for a player who leaves: all tabs share it, and the one that tells of a bet takes it off. */
const KEY = `${OF_PLAYER_OPEN}ruled_bets`;
/** How many bets are remembered at most: each is read by a request of its own. */
const MOST = 20;
/** The bet isn't sold the moment that its offer is heard of. */
const SALE_MS = 1_000;

const readKept = (): RuledBet[] =>
  Store.get<string[]>(KEY, []).map((text) => {
    const { id, account, least, cashedOut } = asMap(JSON.parse(text));
    return {
      id: asInt(id),
      account: asText(account),
      least: asNumber(least),
      cashedOut: asNumber(cashedOut),
    };
  });

/** Tells players of what their rules have cashed out, also when they were elsewhere meanwhile. */
export class RuleSales extends ChangeNotifier {
  /** By bet, the latest offer: one that has gone can have been taken, or betting is paused. */
  private readonly offers = new Map<number, number | null>();

  constructor(
    private readonly orbel: Orbel,
    private readonly feed: Pick<CashOutFeed, 'ids' | 'offerOf' | 'addListener'>,
    private readonly cashOut: Pick<CashOutProvider, 'stateOf' | 'soldOf' | 'takeTold' | 'changes'>,
  ) {
    super();
    const lookAtAll = () => this.lookTwice(this.rules);
    this.own(onNewSession(orbel, lookAtAll));
    this.own(AppLifecycle.onResume(lookAtAll));
    this.own(feed.addListener(() => this.hearOffers()));
    this.own(
      cashOut.changes.subscribe((changed) => void this.look(this.rules.filter(({ id }) => id === changed))),
    );
    lookAtAll();
  }

  /** Takes over what the player's bets say of their rules. One whose rule has gone may have been sold by it. */
  note(bets: readonly BetHistoryModel[]): void {
    const old = readKept();
    const next = new Map(old.map((rule) => [rule.id, rule]));
    for (const bet of bets) {
      const { id, autoCashOutAmount: least, cashedOutAmount, outcome, currency } = bet;
      // Somebody else's. And what an order of the player's has to do with a sale is known only once it has ended.
      if (currency !== undefined || this.cashOut.stateOf(id)) continue;
      const rule = next.get(id);
      const told = this.cashOut.takeTold(id);
      const known = rule ? round(rule.cashedOut + told, 8) : Math.max(told, this.cashOut.soldOf(id));
      if (least && isOpen(outcome)) {
        // A history that is late lacks what the player has just cashed out.
        const cashedOut = Math.max(known, cashedOutAmount);
        next.set(id, { id, account: accountId.value, least, cashedOut });
      }
      // Out of sight nobody would read it.
      else if (rule && document.visibilityState !== 'visible') next.set(id, { ...rule, cashedOut: known });
      else if (next.delete(id) && cashedOutAmount > known)
        sayPaid(tr('CASH_OUT.SOLD_FOR_YOU'), round(cashedOutAmount - known, 8));
    }
    const texts = [...next.values()].slice(-MOST).map((rule) => JSON.stringify(rule));
    if (texts.join() === Store.get<string[]>(KEY, []).join()) return;
    if (texts.length) Store.set(KEY, texts);
    else Store.delete(KEY);
    this.notifyListeners();
  }

  /** Whether the bet has a rule, as far as its record has told. */
  has = (id: number): boolean => this.rules.some((rule) => rule.id === id);

  /** Those of the account in use: no other can tell of them. */
  private get rules(): RuledBet[] {
    return readKept().filter(({ account }) => account === accountId.value);
  }

  /** Nothing but the offer tells that a rule has sold a part of a bet. */
  private hearOffers(): void {
    const known = new Set(this.feed.ids);
    const due = this.rules.filter(({ id, least }) => {
      const offer = known.has(id) ? this.feed.offerOf({ id, cashOut: null }) : 0;
      const isNew = this.offers.get(id) !== offer;
      this.offers.set(id, offer);
      return isNew && (offer === null || offer >= least);
    });
    if (due.length) this.lookTwice(due, SALE_MS);
  }

  /** Some histories tell of a sale only after a while. */
  private lookTwice(rules: readonly RuledBet[], firstMs = 0): void {
    for (const ms of [firstMs, LATE_MS + SALE_MS]) setTimeout(() => this.look(rules), ms);
  }

  private async look(rules: readonly RuledBet[]): Promise<void> {
    for (const { id, account } of rules) {
      if (this.isDisposed || !this.orbel.inSession || document.visibilityState !== 'visible') return;
      // A list of bets may have been quicker.
      if (!this.has(id)) continue;
      const { error, data } = await askOrbel(this.orbel, betByIdQuery(id));
      if (this.isDisposed || account !== accountId.value) return;
      const bets = error ? [] : readHistory(data.bets);
      this.note(bets);
      // The pages that show the bet read it anew.
      if (!this.has(id)) this.cashOut.changes.next(id);
    }
  }
}

locator.register(
  RuleSales,
  () => new RuleSales(OrbelSocket, locator.get(CashOutFeed), locator.get(CashOutProvider)),
  'player',
);
