/*
 * Builds multiples from fixed plans and the games to come, and tells what bonus a bet on one of
 * them wins. Reading offers renews the list: for each leg of a plan, putTogether goes through
 * nextGames and takes the first game in which legOf finds a fitting selection. bonusOf checks a
 * bet against the list as it was last renewed, so offers has to be read before a multiple can be
 * bet on. multipleRecord and sampleRecords put multiples into the form that clients get.
 */
import type { Json } from '../core/orbel';
import type { Game, Selection } from '../line/model';
import type { OfferedGame } from '../line/offer';
import { translate } from '../line/translate';
import type { World } from '../line/world';
import { sampleOf } from './legs';
import type { MultipleBonus } from './model';
import { Refused } from './refused';

interface Multiple {
  id: number;
  plan: Plan;
  legs: { game: Game; marketId: number; selection: Selection }[];
}

interface Plan {
  name: string;
  bonus: MultipleBonus;
  /** The sport, the market and the outcome of each leg. Without an outcome, the favourite. */
  legs: [sport: string, market: string, outcome?: string][];
}

const PLANS: Plan[] = [
  {
    name: 'Favourites tonight',
    bonus: { percent: 10, isOfProfit: true },
    legs: [
      ['Soccer', 'P1XP2'],
      ['Soccer', 'P1XP2'],
      ['Basketball', 'P1P2'],
    ],
  },
  {
    name: 'Goals, goals, goals',
    bonus: { percent: 5, isOfProfit: false },
    legs: [
      ['Soccer', 'OverUnder', 'Over'],
      ['Soccer', 'OverUnder', 'Over'],
      ['Soccer', 'OverUnder', 'Over'],
      ['Soccer', 'OverUnder', 'Over'],
    ],
  },
  {
    name: 'Racket duo',
    bonus: { percent: 0, isOfProfit: false },
    legs: [
      ['Tennis', 'P1P2'],
      ['TableTennis', 'P1P2'],
    ],
  },
];

const UNKNOWN_MULTIPLE = 2075;
const SOON_S = 1_800;
const MULTIPLE = 2;

/** Multiples that the house puts together, of games that are to come. */
export class Multiples {
  private offered: Multiple[] = [];
  private nextId = 7_001;

  constructor(private readonly world: World) {}

  /** Multiples whose games have begun make way for others. */
  get offers(): readonly Multiple[] {
    this.offered = PLANS.flatMap((plan) => {
      // Found by the identity of its plan, so each plan has at most one multiple on offer.
      const old = this.offered.find((multiple) => multiple.plan === plan);
      // An old multiple stays, with its id, while all its games are to come, even if prices move.
      // Otherwise the plan gets a new one under a new id, or is left out until a later read finds
      // enough games.
      return old?.legs.every(({ game }) => game.data.type === 0) ? old : (this.putTogether(plan) ?? []);
    });
    return this.offered;
  }

  /** What an offered multiple wins beside its odds. Refuses a bet that names one, but has other selections. */
  bonusOf({ PredefinedMultipleId, Events }: Json): MultipleBonus | undefined {
    if (PredefinedMultipleId === undefined) return undefined;
    // Compared as text, so an id sent as a number matches nothing and the bet is refused.
    const offer = this.offered.find(({ id }) => String(id) === PredefinedMultipleId);
    const ids = (Events as Json[]).map(({ SelectionId }) => SelectionId);
    // An unknown id fails here as well, since undefined equals no length. The order of the
    // selections does not matter, and equal counts rule out further ones.
    const isSame =
      offer?.legs.length === ids.length && offer.legs.every(({ selection }) => ids.includes(selection.id));
    if (!isSame) throw new Refused({ result: UNKNOWN_MULTIPLE });
    return offer?.plan.bonus;
  }

  private putTogether(plan: Plan): Multiple | null {
    const legs: Multiple['legs'] = [];
    for (const [sport, type, outcome] of plan.legs) {
      // A game serves one leg at most: the second soccer leg of a plan takes the next game with a
      // fitting market.
      const leg = this.nextGames(sport)
        .filter((game) => !legs.some((other) => other.game === game))
        .map((game) => legOf(game, type, outcome))
        .find((found) => found !== null);
      // One missing leg gives up the whole plan, before an id is used.
      if (!leg) return null;
      legs.push(leg);
    }
    return { id: this.nextId++, plan, legs };
  }

  private nextGames(sport: string): OfferedGame[] {
    // The world's time is in milliseconds, start_ts in seconds. With now at 1.8e12, a game has to
    // start after 1_800_001_800, more than half an hour ahead.
    const soon = this.world.now / 1000 + SOON_S;
    return [...this.world.games.values()]
      .filter(
        ({ data, competition }) =>
          data.type === 0 && data.start_ts > soon && competition.region.sport.data.alias === sport,
      )
      .sort((a, b) => a.data.start_ts - b.data.start_ts);
  }
}

function legOf(game: OfferedGame, type: string, outcome?: string): Multiple['legs'][number] | null {
  const market = game.markets.find(({ open, data }) => open && data.type === type);
  // filter makes a copy, so the sort leaves the market's own order alone. The lowest price is the
  // favourite: at 1.15, 4 and 7 the game gives no leg, and putTogether tries the next one.
  const selection = market?.events
    .filter((event) => !outcome || event.type === outcome)
    .sort((a, b) => a.price - b.price)[0];
  // Beside a favourite that pays next to nothing, the second best would be a draw.
  return market && selection && selection.price > 1.2 ? { game, marketId: market.data.id, selection } : null;
}

/** A multiple as clients get it. */
export const multipleRecord = ({ id, plan, legs }: Multiple, order: number, language: string): Json => ({
  Id: id,
  Order: order,
  Name: translate({ name: plan.name }, language).name,
  BetType: MULTIPLE,
  BonusPercent: plan.bonus.percent,
  BonusType: plan.bonus.isOfProfit ? 2 : 1,
  ExpiresAt: new Date(Math.min(...legs.map(({ game }) => game.data.start_ts)) * 1000).toISOString(),
  Selections: legs.map(({ game, marketId, selection }) => ({
    SelectionId: selection.id,
    MatchId: game.data.id,
    MarketId: marketId,
    SportId: game.competition.region.sport.data.id,
  })),
});

/**
 * Undefined for types other than P1 and P2, such as a draw; sampleRecords then takes the
 * translated name of the selection.
 */
const sideOf = ({ data }: Game, { type }: Selection) => ({ P1: data.team1_name, P2: data.team2_name })[type];

/** The selections of the first multiple, as samples for a slip of the player's own. */
export const sampleRecords = ([first]: readonly Multiple[], language: string): Json[] =>
  (first?.legs ?? []).map(({ game, marketId, selection }) => {
    // A leg keeps only the id of its market, so the name is looked up in the game.
    const market = game.markets.find(({ data }) => data.id === marketId)?.data;
    return {
      Team1Name: game.data.team1_name,
      Team2Name: game.data.team2_name,
      MarketId: marketId,
      MarketName: translate({ name: market?.name }, language).name,
      SelectionId: sampleOf(selection.id),
      SelectionPrice: selection.price,
      SelectionName: sideOf(game, selection) ?? translate({ name: selection.name }, language).name,
    };
  });
