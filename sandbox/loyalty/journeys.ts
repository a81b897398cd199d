/*
 * Leads players through journeys made of steps, whose parts are tests on what the player has done,
 * and gives a reward for a finished step. Progress is never stored: it is worked out from the
 * profile and the account movements whenever it is needed. What is remembered, in memory only, is
 * which steps have been rewarded. Rewards are handed out when the client asks for the journeys
 * and, once a person has asked for them, after each stake as well.
 */
import { freeBet, type Offer, promoSpins } from '../bonuses/offers';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import { cents, exchange, fromEuros } from '../core/sums';

/** By the languages of the client. */
type Words = Readonly<Record<string, string>>;

/** What a player has done so far. */
interface Deeds {
  profile: Player['profile'];
  /** The stakes, in cents of a euro. */
  bets: readonly number[];
  /**
   * Stakes in casino games, all games together. They don't count among the bets.
   */
  rounds: number;
  wins: number;
}

/**
 * A part is only a test on the deeds. It is asked several times for one request, so it must change
 * nothing.
 */
interface Part {
  name: Words;
  about: Words;
  isDone: (deeds: Deeds) => boolean;
}

/**
 * The step object itself is what marks a reward as given, so the steps have to stay the same
 * objects while the sandbox runs. A step without a reward is only shown.
 */
interface Step {
  /** The icon's code point, as a style sheet writes it. */
  icon: string;
  name: Words;
  about: Words;
  parts: readonly Part[];
  /** Given once all parts are done. */
  reward?: Offer | { money: number };
}

interface Journey {
  name: Words;
  about: Words;
  steps: readonly Step[];
}

/**
 * The order of the arguments is fixed: English, German, Arabic. The keys must match the language
 * codes of the clients, or the English words are shown.
 */
const w = (eng: string, ger: string, arb: string): Words => ({ eng, ger, arb });

/**
 * The order here is the order on the screen, and gives the ids. Offers are copies of shared ones
 * with an id of their own, so a change to the shared offer reaches these, too.
 */
const JOURNEYS: readonly Journey[] = [
  {
    name: w('First steps', 'Erste Schritte', 'الخطوات الأولى'),
    about: w(
      'Three steps, and a reward after each. Take your time.',
      'Drei Schritte, und nach jedem eine Belohnung. Lass dir Zeit.',
      'ثلاث خطوات، ومكافأة بعد كل منها. خذ وقتك.',
    ),
    steps: [
      {
        icon: '\\e914',
        name: w('Confirm who you are', 'Bestätige, wer du bist', 'أكّد هويتك'),
        about: w(
          'Then a free bet of 5 € is yours.',
          'Dann gehört dir eine Gratiswette über 5 €.',
          'ثم تحصل على رهان مجاني بقيمة 5 €.',
        ),
        reward: { ...freeBet, id: 4209 },
        parts: [
          {
            name: w('Email confirmed', 'E-Mail bestätigt', 'تأكيد البريد الإلكتروني'),
            about: w(
              'Now nobody else can take your account.',
              'Nun kann niemand sonst dein Konto übernehmen.',
              'الآن لا يمكن لأحد غيرك أخذ حسابك.',
            ),
            // Only a real true counts: a profile that lacks the field leaves the part open.
            isDone: ({ profile }) => profile.is_email_verified === true,
          },
          {
            name: w('Document checked', 'Ausweis geprüft', 'التحقق من الوثيقة'),
            about: w(
              'Your withdrawals need no further proof.',
              'Deine Auszahlungen brauchen keinen weiteren Nachweis.',
              'لا تحتاج عمليات السحب إلى إثبات آخر.',
            ),
            isDone: ({ profile }) => profile.is_verified === true,
          },
        ],
      },
      {
        icon: '\\e908',
        name: w('Place three bets', 'Platziere drei Wetten', 'ضع ثلاثة رهانات'),
        about: w(
          'Then 20 free spins are yours.',
          'Dann gehören dir 20 Freispiele.',
          'ثم تحصل على 20 لفة مجانية.',
        ),
        reward: { ...promoSpins, id: 4306 },
        parts: [
          {
            name: w('The first one', 'Die erste', 'الرهان الأول'),
            about: w('Well begun.', 'Gut angefangen.', 'بداية موفقة.'),
            isDone: ({ bets }) => bets.length > 0,
          },
          {
            name: w('One of 5 € or more', 'Eine über mindestens 5 €', 'رهان بقيمة 5 € أو أكثر'),
            about: w('On a match of your choice.', 'Auf ein Spiel deiner Wahl.', 'على مباراة من اختيارك.'),
            // Stakes are compared in cents of a euro, so 500 is 5 €, whatever the currency of the
            // wallet.
            isDone: ({ bets }) => bets.some((stake) => stake >= 500),
          },
          {
            name: w('Three in all', 'Insgesamt drei', 'ثلاثة في المجموع'),
            about: w('All three are placed.', 'Alle drei sind platziert.', 'وُضعت الرهانات الثلاثة.'),
            // The bets of the other two parts count here as well: three bets, one of them of 5 €,
            // finish the whole step.
            isDone: ({ bets }) => bets.length >= 3,
          },
        ],
      },
      {
        icon: '\\e90b',
        name: w('Try the casino', 'Probier das Casino aus', 'جرّب الكازينو'),
        about: w('For 10 € to play with.', 'Für 10 € Spielgeld.', 'مقابل 10 € للعب.'),
        reward: { money: 10 },
        parts: [
          {
            name: w('Ten rounds in any game', 'Zehn Runden in einem Spiel', 'عشر جولات في أي لعبة'),
            about: w('Now you know your way.', 'Nun kennst du dich aus.', 'الآن صرت تعرف الطريق.'),
            // Rounds add up over all games: six in one and four in another are enough.
            isDone: ({ rounds }) => rounds >= 10,
          },
          {
            name: w('Three wins', 'Drei Gewinne', 'ثلاثة مكاسب'),
            about: w('However small they were.', 'So klein sie auch waren.', 'مهما كانت صغيرة.'),
            isDone: ({ wins }) => wins >= 3,
          },
        ],
      },
    ],
  },
  {
    name: w('Clay season', 'Sandplatzsaison', 'موسم الملاعب الترابية'),
    about: w(
      'For those who bet through the spring.',
      'Für alle, die durch den Frühling wetten.',
      'لمن يراهنون طوال الربيع.',
    ),
    steps: [
      {
        icon: '\\e911',
        name: w('', '', ''),
        about: w('Ten bets before the final', 'Zehn Wetten vor dem Finale', 'عشرة رهانات قبل النهائي'),
        parts: [
          {
            name: w('Five bets', 'Fünf Wetten', 'خمسة رهانات'),
            about: w('Half of the way.', 'Der halbe Weg.', 'نصف الطريق.'),
            isDone: ({ bets }) => bets.length >= 5,
          },
          {
            name: w('Ten bets', 'Zehn Wetten', 'عشرة رهانات'),
            about: w('See you at the final.', 'Bis zum Finale.', 'نراك في النهائي.'),
            // The same bets serve every journey, so the three from the first steps are already
            // three of these ten.
            isDone: ({ bets }) => bets.length >= 10,
          },
        ],
      },
    ],
  },
];

/** Bonuses that are earned step by step, by what the player really does. */
export function enterJourneys({ accounts, bonuses, documents, orbel }: Sandbox): void {
  merge(documents.settings, {
    accountNavigation: { 'bonus-journey': { order: 5, pages: ['bonus-journey'] } },
  });
  // Splits the movements by whether they name a game. Stakes are booked as negative amounts, so
  // the sign is turned before they become cents and then euros. Money given as a reward is booked
  // as 'Bonus', and so is neither a bet, a round nor a win: it can't finish another step.
  const deedsOf = (player: Player): Deeds => {
    const moves = accounts.movementsOf(player);
    const inGames = moves.filter(({ game }) => game);
    return {
      profile: player.profile,
      bets: moves
        .filter(({ kind, game }) => kind === 'Bet' && !game)
        .map(({ amount }) => exchange(cents(-amount), player.profile.currency, 'EUR')),
      rounds: inGames.filter(({ kind }) => kind === 'Bet').length,
      wins: inGames.filter(({ kind }) => kind === 'Winning').length,
    };
  };
  // Holds the rewarded steps under the first account of the family. That an entry exists at all,
  // even an empty one, says that the person has looked at the journeys, and the stake listener
  // below relies on this.
  const rewarded = new WeakMap<Player, Set<Step>>();
  /** Gives the rewards of steps that the player has done since the last look. */
  const reward = (player: Player) => {
    // The wallets of one family share a single set, so a reward taken in one of them isn't given
    // again in another.
    const [person] = accounts.family(player);
    const own = rewarded.get(person) ?? new Set();
    rewarded.set(person, own);
    // The deeds are those of this one account, though: two bets in one wallet and one in another
    // don't make three.
    const deeds = deedsOf(player);
    // Every step is judged by itself. The casino step can be rewarded while the documents of the
    // first one are still unchecked.
    for (const step of JOURNEYS.flatMap(({ steps }) => steps)) {
      if (!step.reward || own.has(step) || !step.parts.every((part) => part.isDone(deeds))) continue;
      // Marked before anything is given, so that if giving should lead back to this function, the
      // step is skipped and not rewarded twice.
      own.add(step);
      if ('money' in step.reward)
        accounts.move(player, fromEuros(step.reward.money, player.profile.currency), 'casino_balance', {
          kind: 'Bonus',
        });
      else bonuses.give(player, step.reward);
    }
  };
  // A player who has seen the journeys before gets each reward at once.
  accounts.onStake((player) => rewarded.has(accounts.family(player)[0]) && reward(player));
  orbel.commands.set('get_customer_journeys', (_params, client) => {
    const player = accounts.requirePlayer(client);
    // This comes before the rewards, so such a player gets none by asking. The look isn't recorded
    // either: someone who has never seen the list isn't rewarded after stakes.
    if (!player.profile.is_bonus_allowed) return { details: { Data: [] } };
    // The first look pays for all that was done before it: a player who comes with three bets, one
    // of them of 5 €, gets the free spins now.
    reward(player);
    const deeds = deedsOf(player);
    const say = (words: Words) => words[client.language] ?? words.eng ?? '';
    // Numbers count from 1 within their own list, so both journeys have a step with the id 1. An
    // id means something only together with its parents.
    const head = ({ name, about }: Pick<Part, 'name' | 'about'>, i: number) => ({
      Id: i + 1,
      Subject: say(name),
      Body: say(about),
    });
    const write = (part: Part, i: number) => ({
      ...head(part, i),
      OrderKey: i + 1,
      IsPassed: part.isDone(deeds),
    });
    // IsPassed follows the deeds of this account, not the rewards given. A step can therefore look
    // open in one wallet although its reward was already taken in another.
    return {
      details: {
        Data: JOURNEYS.map((journey, i) => ({
          ...head(journey, i),
          Steps: journey.steps.map((step, order) => ({
            ...head(step, order),
            OrderKey: order + 1,
            IsPassed: step.parts.every((part) => part.isDone(deeds)),
            Icon: { Family: 'NVIcons', ClassName: 'icon', CharCode: step.icon },
            SubSteps: step.parts.map(write),
          })),
        })),
      },
    };
  });
}
