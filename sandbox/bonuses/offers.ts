import type { Product } from '../core/limits';
import { fromEuros } from '../core/sums';

/** By the languages of the client: the name, and what it is about. */
type Words = Readonly<Record<string, readonly [name: string, about: string]>>;

interface Common {
  /** The partner's number of the offer. Each player's bonus has another. */
  id: number;
  product: Product;
  words: Words;
  /** How long a player has to claim it, and then to use it. */
  days: number;
}

/** Money on top of the next deposit, to be staked several times before it is the player's own. */
export interface DepositBonus extends Common {
  kind: 'deposit';
  /** Of the deposit. */
  percent: number;
  least: number;
  most: number;
  /** How many times the bonus has to be staked, and how many times the deposit. */
  factor: number;
  depositFactor: number;
}

export interface FreeBet extends Common {
  kind: 'freeBet';
  amount: number;
  maxPayout?: number;
  /** How much of the free bet can be had in money instead. */
  cashPercent?: number;
}

export interface Boost extends Common {
  kind: 'boost';
  percent: number;
  maxStake?: number;
}

export interface FreeSpins extends Common {
  kind: 'spins';
  count: number;
  /** The number that starts the game. */
  game: number;
}

export type Offer = DepositBonus | FreeBet | Boost | FreeSpins;

export const winterReload: DepositBonus = {
  id: 4101,
  kind: 'deposit',
  product: 'Casino',
  days: 14,
  percent: 100,
  least: 10,
  most: 200,
  factor: 10,
  depositFactor: 0,
  words: {
    eng: [
      'Winter reload',
      'A reload for the long evenings: 100% on your deposit. Every round in the casino counts.',
    ],
    ger: ['Winter-Aufladung', 'Für lange Abende: 100 % auf deine Einzahlung. Jede Runde im Casino zählt.'],
    arb: ['مكافأة الشتاء', 'لأمسيات الشتاء الطويلة: 100 % على إيداعك. كل جولة في الكازينو محسوبة.'],
  },
};

export const tablesWeek: DepositBonus = {
  id: 4102,
  kind: 'deposit',
  product: 'Casino',
  days: 7,
  percent: 50,
  least: 20,
  most: 100,
  factor: 20,
  depositFactor: 0,
  words: {
    eng: ['Live tables week', 'Deposit once this week and play the live tables with half as much again.'],
    ger: [
      'Woche der Live-Tische',
      'Zahl diese Woche einmal ein und spiel an den Live-Tischen mit der Hälfte mehr.',
    ],
    arb: ['أسبوع الطاولات المباشرة', 'أودع مرة هذا الأسبوع والعب على الطاولات المباشرة بنصف المبلغ زيادةً.'],
  },
};

export const kickOffReload: DepositBonus = {
  id: 4201,
  kind: 'deposit',
  product: 'Sport',
  days: 14,
  percent: 50,
  least: 10,
  most: 100,
  factor: 5,
  depositFactor: 1,
  words: {
    eng: ['Kick-off reload', 'Half of your next deposit comes on top, for bets on any sport.'],
    ger: [
      'Anstoß-Bonus',
      'Auf deine nächste Einzahlung kommt die Hälfte dazu, für Wetten auf jede Sportart.',
    ],
    arb: ['مكافأة ضربة البداية', 'نصف إيداعك التالي يضاف إليه، للرهان على أي رياضة.'],
  },
};

export const clayWeek: FreeBet = {
  id: 4202,
  kind: 'freeBet',
  product: 'Sport',
  days: 5,
  amount: 10,
  maxPayout: 500,
  cashPercent: 50,
  words: {
    eng: [
      'Clay week free bet',
      'Yours for betting on tennis. Use it on any sport, or turn half of it into cash.',
    ],
    ger: [
      'Gratiswette zur Sandwoche',
      'Für deine Tenniswetten. Setz sie auf jede Sportart, oder mach die Hälfte zu Geld.',
    ],
    arb: [
      'رهان مجاني لأسبوع الملاعب الترابية',
      'لك مقابل رهاناتك على التنس. استعمله على أي رياضة، أو حوّل نصفه إلى نقود.',
    ],
  },
};

/** The free bet that support gives, or a test. */
export const freeBet: FreeBet = {
  id: 4203,
  kind: 'freeBet',
  product: 'Sport',
  days: 7,
  amount: 5,
  maxPayout: 100,
  words: {
    eng: ['Free bet', 'Bet without touching your balance. Choose it in the bet slip.'],
    ger: ['Gratiswette', 'Wette, ohne dein Guthaben anzurühren. Wähl sie im Wettschein.'],
    arb: ['رهان مجاني', 'راهن دون أن تمس رصيدك. اختره في قسيمة الرهان.'],
  },
};

export const boost: Boost = {
  id: 4204,
  kind: 'boost',
  product: 'Sport',
  days: 7,
  percent: 20,
  maxStake: 50,
  words: {
    eng: ['Profit boost', 'Adds to what one bet wins. Choose it in the bet slip.'],
    ger: ['Gewinn-Boost', 'Erhöht den Gewinn einer Wette. Wähl ihn im Wettschein.'],
    arb: ['تعزيز الربح', 'يزيد ربح رهان واحد. اختره في قسيمة الرهان.'],
  },
};

export const harbourLights: FreeSpins = {
  id: 4301,
  kind: 'spins',
  product: 'Casino',
  days: 5,
  count: 25,
  game: 400_007,
  words: {
    eng: ['Harbour lights', 'Rounds at the lowest stake cost you nothing. What they win is yours.'],
    ger: [
      'Hafenlichter',
      'Runden mit dem kleinsten Einsatz kosten dich nichts. Was sie gewinnen, gehört dir.',
    ],
    arb: ['أضواء الميناء', 'الجولات بأقل رهان لا تكلفك شيئًا. وما تربحه لك.'],
  },
};

export const sundaySpins: FreeSpins = {
  id: 4302,
  kind: 'spins',
  product: 'Casino',
  days: 3,
  count: 10,
  game: 400_012,
  words: {
    eng: ['Sunday spins', 'Free rounds at the lowest stake for the end of the week.'],
    ger: ['Sonntagsrunden', 'Freie Runden mit dem kleinsten Einsatz zum Ausklang der Woche.'],
    arb: ['لفات الأحد', 'جولات مجانية بأقل رهان لختام الأسبوع.'],
  },
};

export const promoSpins: FreeSpins = { ...sundaySpins, id: 4303, game: 400_021, count: 20 };
export const promoBet: FreeBet = { ...freeBet, id: 4205, amount: 10 };

/** What players type in, in capitals. */
export const PROMO_CODES: Readonly<Record<string, Offer>> = { GOAL10: promoBet, SPIN20: promoSpins };

/** An offer with its sums, which are written in euros, in the player's currency. */
export function inCurrency(offer: Offer, currency: string): Offer {
  const own = (amount: number) => fromEuros(amount, currency);
  if (currency === 'EUR' || offer.kind === 'spins') return offer;
  if (offer.kind === 'deposit') return { ...offer, least: own(offer.least), most: own(offer.most) };
  if (offer.kind === 'boost') return { ...offer, ...(offer.maxStake && { maxStake: own(offer.maxStake) }) };
  return {
    ...offer,
    amount: own(offer.amount),
    ...(offer.maxPayout && { maxPayout: own(offer.maxPayout) }),
  };
}
