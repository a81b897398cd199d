import { scoreFromHome, sidesText } from '@/core/language/sides';
import { tr } from '@/core/language/tr';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { findAgain } from '@/line/find_again';
import type { GameCardModel } from '@/line/game_card_model';
import { hasBegun, isRacingSport, nameOfGame } from '@/line/game_facts';
import { LineFeed } from '@/line/line_feed';
import { fields, lineQuery } from '@/line/line_query';
import { fetchResults } from '@/line/match_results';
import type { deviceNotifications } from '@/platform/device_notifications';
import { pause } from '@/values/pause';

/** The line leaves out a game for a moment now and then, and has it back. */
const BACK_MS = 5_000;
/** The result isn't always there the moment a match ends. */
const RESULT_MS = 30_000;
/** Bookmakers may need minutes to put up a match for live betting. */
const NEXT_TRIES = 10;
/** Results, too, may take minutes. */
const LATE_TRIES = 10;

const matchesQuery = (ids: readonly number[]) =>
  lineQuery(
    'FOLLOWED_GAMES',
    {
      game: [
        fields(
          `id team1_name team2_name team1_id team2_id start_ts show_type is_live #sport:id #competition:id`,
        ),
      ],
    },
    () => ({
      game: { id: { '@in': ids } },
    }),
  );

/** Has the device tell the result of a match when it ends, for as long as the client is open anywhere. */
export class EndedMatches extends LineFeed {
  private readonly last = new Map<number, GameCardModel>();
  private ids: readonly number[] = [];

  constructor(
    private readonly server: Orbel,
    private readonly device: Pick<typeof deviceNotifications, 'isAllowed' | 'show' | 'onChange'>,
    /** Called where the line has a match under another number now. */
    private readonly onMoved: (id: number) => unknown,
  ) {
    super(server);
    this.own(this.addListener(() => this.compare()));
    this.own(device.onChange(() => this.follow(this.ids)));
  }

  follow(ids: readonly number[]): void {
    for (const id of this.last.keys()) if (!ids.includes(id)) this.last.delete(id);
    const isKnown = String(ids) === String(this.ids) && this.status !== 'idle';
    this.ids = ids;
    if (ids.length === 0 || !this.device.isAllowed) this.close();
    else if (!isKnown) this.open(matchesQuery(ids));
  }

  private compare(): void {
    if (this.status !== 'loaded' && this.status !== 'gameNotFound') return;
    for (const [id, match] of this.last) {
      if (this.game(id)) continue;
      this.last.delete(id);
      void this.tell(match);
    }
    for (const { id } of this.games) {
      const match = this.game(id);
      if (match) this.last.set(id, match);
    }
  }

  private async fetchResult(id: number, tries = 2): Promise<string | undefined> {
    const result = (await fetchResults(this.server, [id])).get(id);
    if (result || tries <= 1) return result;
    await pause(RESULT_MS);
    return this.isDisposed ? undefined : this.fetchResult(id, tries - 1);
  }

  /** Whether the line has the match under another number by now. The player follows it there. */
  private async hasMoved(match: GameCardModel, tries = 1): Promise<boolean> {
    const nextId = await findAgain(this.server, match);
    if (this.isDisposed) return false;
    if (nextId && this.ids.includes(match.id)) this.onMoved(nextId);
    if (nextId || tries <= 1) return nextId !== null;
    await pause(RESULT_MS);
    return this.hasMoved(match, tries - 1);
  }

  /**
   * Tells the result and not the last score: the line may have left out the last point, or everything while the phone
   * was asleep.
   */
  private async tell(match: GameCardModel): Promise<void> {
    const { id, sportId } = match;
    const isRace = isRacingSport(sportId);
    // Phones may sleep through a whole match.
    const hasResult = hasBegun(match) && !isRace;
    const score = await (hasResult ? this.fetchResult(id) : pause(BACK_MS, undefined));
    if (this.isDisposed || this.game(id)) return;
    const hasMoved = await this.hasMoved(match, score || match.isLive ? 1 : NEXT_TRIES);
    if (this.isDisposed || hasMoved) return;
    // Nobody has seen it begin: it was called off, perhaps at the last moment.
    if (!score && !match.isLive) return;
    if (score) return this.tellResult(match, score);
    // Without a result, a match may go on where nobody can bet on it.
    const title = tr(isRace ? 'GAME_VIEW.RACE_ENDED_TITLE' : 'GAME_VIEW.CLOSED_TITLE');
    void this.device.show(title, nameOfGame(match), `ended_${id}`);
    const late = isRace ? '' : await this.fetchResult(id, LATE_TRIES);
    if (this.isDisposed || this.game(id)) return;
    if (late) this.tellResult(match, late);
    else await this.hasMoved(match);
  }

  private tellResult({ id, team1Name, team2Name }: GameCardModel, score: string): void {
    const result = sidesText(team1Name, team2Name, ` ${scoreFromHome(score)} `);
    void this.device.show(tr('GAME_VIEW.ENDED_TITLE'), result, `ended_${id}`);
  }
}
