import { noteWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { LATE_MS } from '@/core/orbel/saved_answer';
import { walletChanges } from '@/core/player';
import { pause } from '@/values/pause';
import { readTournament, type TournamentModel } from './tournament_model';
import { fetchTournamentsListQuery, joinToTournamentQuery } from './tournaments_queries';

const JOINED_ALREADY = '1013';
/** How long a player who joins waits for the latest fee. */
const FEE_MS = 2_000;

type One = Pick<TournamentModel, 'id' | 'product' | 'registrationAmount'>;

const feeKey = ({ id, registrationAmount }: Omit<One, 'product'>): string => `${id} ${registrationAmount}`;

/** Enters the player in tournaments. All cards of one tournament know at once that the player is in it. */
export class TournamentJoins extends ChangeNotifier {
  private readonly busy = this.handOn(new Busy<number>());
  /** When the player has joined, by `performance.now()`. */
  private readonly joined = new Map<number, number>();
  /** Of tournaments that have turned out to cost another fee than their list says, as long as it says so. */
  private readonly fees = new Map<string, number>();

  constructor(private readonly orbel: Orbel) {
    super();
    // Each wallet is an account of its own, which takes part or not.
    this.own(
      walletChanges.addListener(() => {
        this.joined.clear();
        this.fees.clear();
        this.notifyListeners();
      }),
    );
  }

  /** How many tournaments have been joined here, or have another fee: with each one, earlier lists are out of date. */
  get count(): number {
    return this.joined.size + this.fees.size;
  }

  isJoined = ({ id, isParticipated }: Pick<TournamentModel, 'id' | 'isParticipated'>): boolean =>
    isParticipated || this.joined.has(id);

  /** Learns from a new list which tournaments the partner has taken the player out of. */
  compare(all: readonly TournamentModel[]): void {
    const left = all.filter(({ id, isParticipated }) => {
      const joinedAt = this.joined.get(id) ?? Number.POSITIVE_INFINITY;
      // Some back-ends still give the old state for a while.
      return !isParticipated && performance.now() - joinedAt > LATE_MS && this.joined.delete(id);
    });
    if (left.length) this.notifyListeners();
  }

  isBusy = this.busy.has;

  feeOf = (tournament: Omit<One, 'product'>): number =>
    this.fees.get(feeKey(tournament)) ?? tournament.registrationAmount;

  /** Null for a second tap while the first is under way. */
  join = (tournament: One): Promise<ActOutcome | null> =>
    this.busy.run(tournament.id, async () => {
      const { id, product } = tournament;
      const isSameWallet = noteWallet();
      const outcome = await act(this.orbel, joinToTournamentQuery(id, product), async () => {
        // The request names no fee: the back-end takes the one of now, whatever the player has read.
        const fee = this.feeOf(tournament);
        const latest = await Promise.race([this.read(tournament), pause(FEE_MS, undefined)]);
        if (latest && latest.registrationAmount !== fee && isSameWallet()) {
          this.fees.set(feeKey(tournament), latest.registrationAmount);
          return { is: 'refused', text: tr('ORBEL_ERRORS.AMOUNT_CHANGED'), code: '' };
        }
        return { look: async () => (await this.read(tournament))?.isParticipated ?? null };
      });
      // The player may have joined before, on another device.
      const isIn = outcome.is === 'done' || (outcome.is === 'refused' && outcome.code === JOINED_ALREADY);
      if (isIn && isSameWallet()) this.joined.set(id, performance.now());
      return isIn ? { is: 'done', data: {} } : outcome;
    });

  /** What the back-end says of the tournament now; undefined where it says nothing. */
  private async read({ id, product }: One): Promise<TournamentModel | undefined> {
    const request = fetchTournamentsListQuery({ product, id }, 'GET_TOURNAMENT');
    const { error, data } = await askOrbel(this.orbel, request);
    const found = error ? [] : readEach('tournaments', data.result, readTournament(product));
    return found.find((one) => one.id === id);
  }
}

locator.register(TournamentJoins, () => new TournamentJoins(OrbelSocket), 'player');
