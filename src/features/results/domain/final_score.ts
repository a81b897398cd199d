/** What each side has in the end. Empty where there is nothing to show. */
export type FinalScore = readonly [first: string, second: string];

const NONE: FinalScore = ['', ''];

const withoutSpaces = (text: string) => text.replaceAll(' ', '');

function ofCricket(scores: string): FinalScore {
  const dash = scores.indexOf('-');
  if (dash < 1) return [withoutSpaces(scores), ''];
  return [withoutSpaces(scores.slice(0, dash)), withoutSpaces(scores.slice(dash + 1))];
}

const ofShooting = (scores: string): FinalScore => [scores.split(',')[0] ?? '', ''];

/** Sports with a way of their own to write scores, by their number. */
const SPORTS: Record<number, (scores: string) => FinalScore> = {
  19: ofCricket,
  // Virtual races.
  54: () => NONE,
  55: () => NONE,
  118: () => NONE,
  150: () => NONE,
  // Shots at the basket, with the bow and the pistol.
  205: (scores) => [scores, ''],
  210: ofShooting,
  219: ofShooting,
};

/** "2:1 (1:0, 1:1)" is 2 and 1. */
export function splitScores(sportId: number, scores: string): FinalScore {
  const own = SPORTS[sportId];
  if (own) return own(scores);
  const [, first = '', second = ''] = /^([^:(]+):([^(]*)/.exec(scores.replaceAll(/[, ]/g, '')) ?? [];
  return [first, second];
}
