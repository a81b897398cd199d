/*
 * Measures players against a fixed list of goals and serves the result to the client. Nothing is
 * stored here: each request counts the player's stakes afresh from the account movements and reads
 * the loyalty points from the profile. achievementsOf does the counting and picks the language,
 * and the command only renames its fields for the client.
 */
import type { Player } from '../core/accounts';
import type { Sandbox } from '../core/sandbox';

/** By the languages of the client: the name, and the goal. */
type Words = Readonly<Record<string, readonly [name: string, goal: string]>>;

interface Goal {
  words: Words;
  goal: number;
  hasBonus?: boolean;
  count: (deeds: { bets: number; rounds: number; points: number }) => number;
}

/**
 * Ids are places in this list, counted from 1, so a goal put in the middle renumbers those after
 * it.
 */
const GOALS: readonly Goal[] = [
  {
    words: {
      eng: ['First bet', 'Place a bet on any sport.'],
      ger: ['Erste Wette', 'Platziere eine Wette auf eine Sportart.'],
      arb: ['أول رهان', 'ضع رهانًا على أي رياضة.'],
    },
    goal: 1,
    count: ({ bets }) => bets,
  },
  {
    words: {
      eng: ['Ten bets', 'Place ten bets on any sport.'],
      ger: ['Zehn Wetten', 'Platziere zehn Wetten auf beliebige Sportarten.'],
      arb: ['عشرة رهانات', 'ضع عشرة رهانات على أي رياضة.'],
    },
    goal: 10,
    hasBonus: true,
    count: ({ bets }) => bets,
  },
  {
    words: {
      eng: ['A hundred rounds', 'Play a hundred rounds in the casino.'],
      ger: ['Hundert Runden', 'Spiel hundert Runden im Casino.'],
      arb: ['مئة جولة', 'العب مئة جولة في الكازينو.'],
    },
    goal: 100,
    hasBonus: true,
    count: ({ rounds }) => rounds,
  },
  {
    words: {
      eng: ['A thousand points', 'Collect a thousand loyalty points.'],
      ger: ['Tausend Punkte', 'Sammle tausend Treuepunkte.'],
      arb: ['ألف نقطة', 'اجمع ألف نقطة ولاء.'],
    },
    goal: 1_000,
    count: ({ points }) => points,
  },
];

/**
 * A stake that names a game is a casino round, any other is a bet: twelve stakes of which five
 * name a game give five rounds and seven bets.
 */
export function achievementsOf({ accounts }: Pick<Sandbox, 'accounts'>, player: Player, language = 'eng') {
  const stakes = accounts.movementsOf(player).filter(({ kind }) => kind === 'Bet');
  const rounds = stakes.filter(({ game }) => game).length;
  // Points can have fractions. Rounding down keeps 999.6 from passing as a thousand.
  const points = Math.floor(Number(player.profile.loyalty_point));
  return GOALS.map(({ words, goal, hasBonus = false, count }, i) => {
    const [title, description] = words[language] ?? words.eng ?? ['', ''];
    // Progress stops at the goal: after 14 bets the first goal shows 1 of 1 and the second 10 of
    // 10.
    const done = Math.min(goal, count({ bets: stakes.length - rounds, rounds, points }));
    return { id: i + 1, title, description, done, goal, hasBonus };
  });
}

/** What players have achieved, as the client shows it. The partner's own page tells the same. */
export function enterAchievements({ accounts, orbel }: Sandbox): void {
  orbel.commands.set('get_achievements', (_params, client) => ({
    details: achievementsOf({ accounts }, accounts.requirePlayer(client), client.language).map(
      ({ id, title, description, done, goal, hasBonus }) => ({
        Id: id,
        Title: title,
        Description: description,
        Progress: done,
        Goal: goal,
        HasBonus: hasBonus,
      }),
    ),
  }));
}
