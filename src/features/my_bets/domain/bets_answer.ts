import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { readBetStatus, readGifts, readHistory } from '@/bets/record/read_bet';
import { asList, isMap, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { demandSome } from '@/core/map_parsing';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { AHEAD_S } from '@/navigation/history/periods';
import { MyBetsEdition } from '../settings';
import {
  type BetHistoryFilterModel,
  canReachFurther,
  checkBetStatus,
  getBetsHistory,
  getGiftedBets,
  MONTH_S,
  startingFilter,
  windowOfBets,
} from './bet_history_filter';

export type Bets = readonly BetHistoryModel[];

interface BetsBackTo {
  bets: Bets;
  /** The moment that the list goes back to, in seconds. */
  reach: number;
}

const FIRST_SLICE_S = 86_400;
const BET_NOT_FOUND = '1126';

/** Whether the bet can be somebody else's: the player has named it by its number. */
const isAnybodys = ({ betId, resultType }: BetHistoryFilterModel): boolean =>
  MyBetsEdition.isSearchOfOthersBetsEnabled && betId !== '' && resultType !== 'gifts';

/** The player's bets under one filter, from now back to some moment. */
export class BetsAnswer extends FilteredAnswer<BetHistoryFilterModel, BetsBackTo> {
  /** The moment that the latest request goes back to. */
  private asked = 0;
  /** The language at the latest request, which may have been put off or refused. */
  private askedIn = '';
  /** The language of the bets in the list. */
  private language = '';
  /** How far the player has gone back beyond the filter, in seconds. */
  private further = 0;
  /** Single bets that were read since the latest request for the list: its answer may be older. */
  private newer = new Map<number, BetHistoryModel>();

  constructor(orbel: Orbel, user: { isLoggedIn: boolean }) {
    super(
      orbel,
      startingFilter(),
      (filter) => (user.isLoggedIn ? this.requestFor(filter) : null),
      (data) => this.readBets(data),
    );
  }

  /** No older bets are left under the filter. */
  get isComplete(): boolean {
    return this.data !== null && this.data.reach <= this.window.from;
  }

  /** From when to when the list is to reach, in seconds. */
  get window(): ReturnType<typeof windowOfBets> {
    const { from, to } = windowOfBets(this.selectedFilter);
    return { from: from - this.further, to };
  }

  get isExtended(): boolean {
    return this.further > 0;
  }

  get canGoBack(): boolean {
    return this.isComplete && canReachFurther(this.selectedFilter);
  }

  /** Has the list go back by another month, and later by more: years without a bet would take a tap for each month. */
  goBack(): void {
    this.further += Math.max(MONTH_S, Math.floor(this.further / 2));
  }

  /** The period to search for older bets next: longer each time, so that rare bets aren't looked for day by day. */
  get nextWindow(): { from: number; to: number } {
    const { from, to } = this.window;
    const reach = this.data?.reach ?? to;
    return { from: Math.max(from, reach - (to - AHEAD_S - reach) - FIRST_SLICE_S), to: reach };
  }

  append(older: unknown, reach: number): void {
    this.correct(({ bets }) => ({ bets: [...bets, ...this.wanted(readHistory(older))], reach }));
  }

  /** Reads one bet anew, where it stands. */
  async refreshBet(id: number): Promise<BetHistoryModel | undefined> {
    const { newer } = this;
    const { error, data } = await this.fetch(betByIdQuery(id));
    const [bet] = error ? [] : readHistory(data.bets);
    if (!bet || this.isDisposed) return undefined;
    newer.set(id, bet);
    this.correct(({ bets, reach }) => ({ bets: bets.map((old) => (old.id === id ? bet : old)), reach }));
    return bet;
  }

  latest = (bet: BetHistoryModel): BetHistoryModel => this.newer.get(bet.id) ?? bet;

  /** Of the player's own bets their history tells more: taxes, bonuses, rules. Only others are asked for like anybody's. */
  protected override async fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    if (request.command !== 'check_bet_status') return super.fetch(request);
    const byId = { ...startingFilter('bets'), betId: this.selectedFilter.betId };
    const own = await super.fetch(getBetsHistory(byId, windowOfBets(byId)));
    if (own.error || asList(own.data.bets).length) return own;
    const answer = await super.fetch(request);
    const isUnknown = answer.error ? answer.errorCode === BET_NOT_FOUND : !isMap(answer.data.details);
    return isUnknown ? own : answer;
  }

  protected override forget(): void {
    super.forget();
    this.further = 0;
  }

  private requestFor(filter: BetHistoryFilterModel): OrbelRequest {
    this.newer = new Map();
    this.asked = Number.NEGATIVE_INFINITY;
    if (filter.resultType === 'gifts') return getGiftedBets(filter);
    if (isAnybodys(filter)) return checkBetStatus(filter.betId);
    const { from: first, to } = windowOfBets(filter);
    const known = this.data?.reach ?? Number.POSITIVE_INFINITY;
    // Older bets that the player has gone back to stay as they were read, unless that was in another language.
    this.askedIn = LanguageSystem.getCurrentLang();
    const from = this.askedIn === this.language ? first : Math.min(first, known);
    // Open bets are few, and the old ones count as much as the new.
    const isWhole = filter.resultType === 'open_bets' || Boolean(filter.betId);
    this.asked = isWhole ? from : Math.max(from, Math.min(known, to - AHEAD_S - FIRST_SLICE_S));
    return getBetsHistory(filter, { from: this.asked, to });
  }

  private readBets({ bets, details }: JsonMap): BetsBackTo {
    const { data, asked, selectedFilter: filter } = this;
    if (filter.resultType === 'gifts') {
      // The back-end is asked only from when on.
      const isWanted = ({ id, dateTime }: BetHistoryModel) =>
        filter.betId ? String(id) === filter.betId : dateTime <= this.window.to;
      return { bets: demandSome(details, readGifts(details)).filter(isWanted), reach: asked };
    }
    if (isAnybodys(filter)) {
      const bet = isMap(details) && readBetStatus(details);
      return { bets: bet ? [bet] : readHistory(bets), reach: asked };
    }
    // Older bets may have been found since this answer was asked for.
    const older = data?.bets.filter(({ dateTime }) => dateTime < asked) ?? [];
    const newest = this.wanted(demandSome(bets, readHistory(bets))).map(this.latest);
    this.language = this.askedIn;
    return {
      bets: [...newest, ...older],
      reach: Math.min(asked, data?.reach ?? asked),
    };
  }

  private wanted(bets: Bets): Bets {
    return this.selectedFilter.resultType === 'gifted' ? bets.filter(({ isGift }) => isGift) : bets;
  }
}
