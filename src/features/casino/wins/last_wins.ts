/*
 * Asks the Orbel socket for a short list of other players' wins and joins it with game pictures
 * from the casino catalogue. The provider keeps one Wins object per type and period, and each of
 * them makes its own request. The pictures reach the reader through a field rather than through
 * the answer, so they have to be stored before the answer is read into models.
 */
import { asNumber, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';
import { CasinoCatalogue } from '../shared/catalogue';

export const WINNERS = ['big_wins', 'wins'] as const;
/** The highest wins, or the latest. */
export type WinnersType = (typeof WINNERS)[number];

/** Days. */
export const PERIODS = [1, 7, 30] as const;
export type PeriodType = (typeof PERIODS)[number];

const COUNT = 6;

export interface CasinoLastBigWinModel {
  /** The number that starts the game. */
  gameId: string;
  gameName: string;
  gameImage: string;
  playerUserName: string;
  winAmount: number;
  currencyId: string;
}

/**
 * Takes the pictures first and gives back the reader for a single win. A game without a picture
 * gets an empty gameImage, so the win is still listed.
 */
const readWin = (pictures: ReadonlyMap<string, string>) => (win: JsonMap) => {
  const gameId = String(win.GameId ?? 0);
  return {
    gameId,
    gameName: asWords(win.GameName),
    gameImage: pictures.get(gameId) ?? '',
    playerUserName: asText(win.PlayerUserName),
    winAmount: asNumber(win.WinAmount),
    currencyId: asText(win.CurrencyId),
  };
};

/** Wins with the pictures of their games, which the catalogue has. Without those the names stand in. */
class Wins extends KeptAnswer<readonly CasinoLastBigWinModel[]> {
  private pictures: ReadonlyMap<string, string> = new Map();

  constructor(type: WinnersType, period: PeriodType) {
    // The type completes the command's name: 'wins' gives casino_get_partner_last_wins, and its
    // upper-case form serves as the request's rid.
    const command = `casino_get_partner_last_${type}`;
    const request = { command, params: { count: COUNT, period_type: period }, rid: command.toUpperCase() };
    // The arrow looks up this.pictures when it runs, so it sees the map that the latest fetch
    // stored. It must not run inside the base constructor, where this does not exist yet.
    super(OrbelSocket, request, ({ details }) => readEach('casino wins', details, readWin(this.pictures)));
  }

  protected override async fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const answer = await super.fetch(request);
    if (answer.error) return answer;
    // Several wins may come from one game, so the ids pass through a Set: 5, 5, 9 asks for two
    // pictures. An empty list skips the catalogue.
    const ids = readEach('casino wins', answer.data.details, ({ GameId }) => String(GameId));
    const { data } = ids.length
      ? await CasinoCatalogue.fetchPictures([...new Set(ids)])
      : { data: undefined };
    // Replaces the earlier map, also when the pictures could not be had. The wins are returned
    // either way, as a lack of pictures is no error of theirs.
    this.pictures = data ?? new Map();
    return answer;
  }
}

/** What others have won. Each list is an answer of its own, so that a late one fills no other. */
export class CasinoLastBigWinProvider extends ChangeNotifier {
  private readonly lists = new Map<string, Wins>();

  of(type: WinnersType, period: PeriodType): Wins {
    const key = `${type} ${period}`;
    // The same pair yields the same object, which lets a component call this on each render
    // without starting over.
    const wins = this.lists.get(key) ?? this.own(new Wins(type, period));
    this.lists.set(key, wins);
    return wins;
  }
}

locator.register(CasinoLastBigWinProvider, () => new CasinoLastBigWinProvider(), 'client');
