/*
 * Holds eight tournaments as plain data, four for sports and four for the casino, with their
 * texts, prize money, conditions and times. Nothing is computed here apart from the small `counts`
 * functions, which whoever reads a casino plan calls with the index of a slot. Times are offsets
 * in hours and not dates, so the list shows the same mix whenever it is read: tournaments that are
 * running, over, open for joining, or not yet open. The plans share no state, but several of them
 * point at the same list of prizes.
 */
import type { Scene } from '../content/art';

/**
 * Both are shown to players, so a change of a plan's numbers has to be carried into the texts of
 * each language by hand. A blank line (two line breaks) parts the paragraphs of the rules.
 */
type Words = readonly [name: string, rules: string];

/**
 * The optional fields are conditions that a plan can do without: a plan that leaves one out says
 * nothing on that point, which is not the same as zero.
 */
export interface Plan {
  /**
   * Decides which other fields make sense: the casino plans below each have `counts`, and the
   * sports plans have none.
   */
  product: 'casino' | 'sport';
  /** By the language of the session. */
  words: { eng: Words } & Record<string, Words>;
  scene: Scene;
  /** In euros. */
  fund: number;
  /** Percent of the fund, from the first place on. */
  prizes: readonly number[];
  /** In euros: what a place in it costs. */
  fee?: number;
  minBet: number;
  /**
   * Set for two plans below: 100 for the tennis ladder and 20 for Harbour Lights.
   */
  maxBet?: number;
  minRounds: number;
  /**
   * Set for the Ten-minute Dash alone, at 200.
   */
  maxRounds?: number;
  /** In hours from now; the registration closes so long before the end. */
  opens: number;
  /**
   * Negative once it has begun: -50 is fifty hours ago. Keep `opens` before `starts` and `starts`
   * before `ends`, as each plan below does.
   */
  starts: number;
  ends: number;
  /**
   * Counted back from `ends`, not from now. The first plan ends at 62.5 and closes 12 hours
   * earlier, at 50.5, long after its start, so players can still join while it runs. Playoff
   * Sprint closes at 224 - 72 = 152, which is 45 minutes before it starts at 152.75.
   */
  closes: number;
  /** Players beside those of this back-end. */
  others: number;
  /** So many of the best stand in the answer. */
  shown?: number;
  /** Fewer players, and it doesn't take place. */
  least?: number;
  /** A new one begins when it ends. */
  isRepeated?: boolean;
  /** Of the casino: which of its slots count. */
  counts?: (index: number) => boolean;
}

/**
 * Percentages for thirteen places, 74 in all. Of a fund of 25,000 the first place gets 5,000 and
 * the thirteenth 500. Four plans share this one array, so a change here changes the prizes of all
 * four.
 */
const TEN = [20, 12, 8, 6, 5, 4, 4, 3, 3, 2.5, 2.5, 2, 2];

/**
 * The times are chosen to cover the different stages. Face-off Friday ended 24 hours ago, New Year
 * Reels opens only in 12 hours, and Night Shift has 12 other players where 50 are needed. The
 * Ten-minute Dash counts in fractions of an hour: it ends after 1/6, ten minutes, and closes 1/30,
 * two minutes, before that, so it can be joined for the first eight minutes.
 */
export const PLANS: readonly Plan[] = [
  {
    product: 'sport',
    scene: 'football',
    words: {
      eng: [
        'Winter Goal Race',
        'Each euro that you bet on sports, before or during a match, is worth one point. So is each euro of a multiple.\n\nBets count from the moment you join. Bets with bonus money, and free bets, don’t.\n\nWho has more points stands higher. Prizes are paid into your sports balance within a minute of the end.',
      ],
      ger: [
        'Winter-Torjagd',
        'Jeder Euro, den du vor oder während eines Spiels auf Sport setzt, ist einen Punkt wert, auch in Kombiwetten.\n\nWetten zählen, sobald du dabei bist. Wetten mit Bonusgeld und Gratiswetten zählen nicht.\n\nWer mehr Punkte hat, steht höher. Gewinne sind binnen einer Minute nach dem Ende auf deinem Sportguthaben.',
      ],
      arb: [
        'سباق أهداف الشتاء',
        'كل يورو تراهن به على الرياضة، قبل المباراة أو أثناءها، يساوي نقطة واحدة، وكذلك في الرهانات المركبة.\n\nتُحتسب الرهانات منذ لحظة انضمامك. لا تُحتسب رهانات أموال المكافآت ولا الرهانات المجانية.\n\nمن يملك نقاطًا أكثر يتقدم. تُدفع الجوائز إلى رصيد الرياضة خلال دقيقة من النهاية.',
      ],
    },
    fund: 25_000,
    prizes: TEN,
    minBet: 1,
    minRounds: 1,
    others: 8_411,
    opens: -220,
    starts: -50,
    ends: 62.5,
    closes: 12,
  },
  {
    product: 'sport',
    scene: 'tennis',
    words: {
      eng: [
        'Clay Week Ladder',
        'Each euro that you bet on sports is worth one point. Climb before the finals on Sunday.',
      ],
      ger: [
        'Sandwochen-Leiter',
        'Jeder Euro auf Sport ist einen Punkt wert. Steig auf, bevor am Sonntag die Endspiele beginnen.',
      ],
      arb: ['سلّم أسبوع الملاعب الترابية', 'كل يورو تراهن به على الرياضة يساوي نقطة. تقدّم قبل نهائيات الأحد.'],
    },
    fund: 10_000,
    prizes: TEN,
    minBet: 1,
    maxBet: 100,
    minRounds: 1,
    others: 1_204,
    opens: -90,
    starts: -30,
    ends: 99.2,
    closes: 24,
  },
  {
    product: 'sport',
    scene: 'basketball',
    words: {
      eng: [
        'Playoff Sprint',
        'Three nights, one table. Each euro that you bet on sports is worth one point.',
      ],
      ger: ['Playoff-Sprint', 'Drei Nächte, eine Tabelle. Jeder Euro auf Sport ist einen Punkt wert.'],
      arb: ['سباق الأدوار الإقصائية', 'ثلاث ليالٍ وجدول واحد. كل يورو تراهن به على الرياضة يساوي نقطة.'],
    },
    fund: 5_000,
    prizes: [50, 30, 20],
    fee: 5,
    minBet: 0.5,
    minRounds: 5,
    others: 318,
    opens: -24,
    starts: 152.75,
    ends: 224,
    closes: 72,
  },
  {
    product: 'sport',
    scene: 'hockey',
    words: {
      eng: ['Face-off Friday', 'Each euro that you bet on sports on Friday is worth one point.'],
      ger: ['Bully-Freitag', 'Jeder Euro, den du am Freitag auf Sport setzt, ist einen Punkt wert.'],
      arb: ['جمعة الهوكي', 'كل يورو تراهن به يوم الجمعة على الرياضة يساوي نقطة.'],
    },
    fund: 2_000,
    prizes: [40, 25, 15, 10, 5, 5],
    minBet: 1,
    minRounds: 1,
    others: 214,
    opens: -120,
    starts: -48,
    ends: -24,
    closes: 1,
  },
  {
    product: 'casino',
    scene: 'casino',
    words: {
      eng: [
        'Harbour Lights Open',
        'Each euro that you play in one of its games is worth one point. The longest table of the year: ten thousand places, all to be seen.',
      ],
      ger: [
        'Hafenlichter-Open',
        'Jeder Euro, den du in einem der Spiele einsetzt, ist einen Punkt wert. Die längste Tabelle des Jahres: zehntausend Plätze, alle zu sehen.',
      ],
      arb: [
        'بطولة أضواء الميناء المفتوحة',
        'كل يورو تلعب به في إحدى ألعابها يساوي نقطة. أطول جدول في السنة: عشرة آلاف مركز، كلها ظاهرة.',
      ],
    },
    fund: 50_000,
    prizes: TEN,
    minBet: 0.2,
    maxBet: 20,
    minRounds: 20,
    others: 9_999,
    shown: 10_000,
    opens: -160,
    starts: -72,
    ends: 45.3,
    closes: 6,
    // Takes every seventeenth slot, beginning with index 6: 6, 23, 40 and so on. A catalogue of
    // fewer than seven slots would leave the tournament without a game.
    counts: (i) => i % 17 === 6,
  },
  {
    product: 'casino',
    scene: 'track',
    words: {
      eng: [
        'Ten-minute Dash',
        'A new one every ten minutes. Each euro that you play in one of its games is worth one point.',
      ],
      ger: [
        'Zehn-Minuten-Lauf',
        'Alle zehn Minuten ein neuer. Jeder Euro, den du in einem der Spiele einsetzt, ist einen Punkt wert.',
      ],
      arb: ['سباق العشر دقائق', 'سباق جديد كل عشر دقائق. كل يورو تلعب به في إحدى ألعابه يساوي نقطة.'],
    },
    fund: 500,
    prizes: [50, 30, 20],
    minBet: 0.2,
    minRounds: 1,
    maxRounds: 200,
    others: 63,
    opens: -0.1,
    starts: 0,
    ends: 1 / 6,
    closes: 1 / 30,
    isRepeated: true,
    // Gives 6, 37, 68 and so on. Slot 6 counts for Harbour Lights too, so one slot can belong to
    // several tournaments.
    counts: (i) => i % 31 === 6,
  },
  {
    product: 'casino',
    scene: 'casino',
    words: {
      eng: ['New Year Reels', 'It begins with the new week. Each euro that you play is worth one point.'],
      ger: [
        'Neujahrswalzen',
        'Beginnt mit der neuen Woche. Jeder Euro, den du einsetzt, ist einen Punkt wert.',
      ],
      arb: ['بكرات السنة الجديدة', 'تبدأ مع الأسبوع الجديد. كل يورو تلعب به يساوي نقطة.'],
    },
    fund: 15_000,
    prizes: TEN,
    minBet: 0.2,
    minRounds: 10,
    others: 742,
    opens: 12,
    starts: 60,
    ends: 228,
    closes: 24,
    // Gives 0, 40, 80 and so on. Index 40 is also one of Harbour Lights, as 40 % 17 is 6.
    counts: (i) => i % 40 === 0,
  },
  {
    product: 'casino',
    scene: 'casino',
    words: {
      eng: ['Night Shift', 'Fewer than fifty players had joined: it didn’t take place.'],
      ger: ['Nachtschicht', 'Weniger als fünfzig Spieler waren dabei: Es fand nicht statt.'],
      arb: ['نوبة الليل', 'انضم أقل من خمسين لاعبًا، فلم تُقَم البطولة.'],
    },
    fund: 1_000,
    prizes: [60, 40],
    minBet: 0.2,
    minRounds: 1,
    others: 12,
    least: 50,
    opens: -60,
    starts: -20,
    ends: 4,
    closes: 1,
    // Gives 3, 28, 53 and so on.
    counts: (i) => i % 25 === 3,
  },
];
