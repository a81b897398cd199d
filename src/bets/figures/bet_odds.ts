import { PartnerBasics } from '@/core/config/partner_basics';
import { PartnerConfig } from '@/core/config/partner_config';
import { roundPrice } from '@/core/config/price';
import { groupBy } from '@/values/group_by';
import { BetTypeEnum } from '../bet_types';
import { getCombinationsCountForDimension, sumOfProducts, sumOfRoundedProducts } from './bet_lines';

/** One outcome in a bet, as far as the figures need it. */
export interface BetLeg {
  gameId: number;
  sportId: number | null;
  /** The odds asked for: the newest price, or the player's own offer. Null while there are none, as before a race. */
  odds: number | null;
  /** The place part of an each-way bet pays 1/K of the win odds; null where there is no each way. */
  eachWayK: number | null;
  /** The bet-builder legs of one game count as one outcome. */
  isBuilderLeg: boolean;
  /** The odds of all builder legs of its game together; null: the odds of the legs are multiplied. */
  builderOdds: number | null;
  /** A sample beside the real ones: its price changes nothing about what the bet pays. */
  isFake: boolean;
  /** The bookmaker has raised its price. Partners may leave such outcomes out of their bonuses. */
  isBoosted: boolean;
}

/** What is bet on, and how: all that the odds depend on. */
export interface BetShape {
  betType: BetTypeEnum;
  legs: readonly BetLeg[];
  /** How many outcomes each line has, at least and at most. */
  minFold: number;
  maxFold: number;
  isEachWay: boolean;
}

/** What follows from a shape. Work it out when a price changes, not when a stake is typed. */
export interface BetOdds extends BetShape {
  /** Each way, every line is there twice: to win and for a place. `stakesCount` has both. */
  linesCount: number;
  stakesCount: number;
  /** To be shown: the mean of the lines, without their place parts. Null while a leg has no odds. */
  odds: number | null;
  /** What comes back for each unit of the whole stake if every leg wins, the place parts included. */
  returnRate: number;
}

/** Beyond this many, lines aren't rounded one by one: players would feel the wait, and nobody takes such a bet. */
const MOST_ROUNDED_LINES = 100_000;

/** What a line is made of: each outcome for itself, then the builder legs of each game together. */
function groupedLegs(legs: readonly BetLeg[]): (readonly BetLeg[])[] {
  const alone = legs.filter(({ isBuilderLeg }) => !isBuilderLeg).map((leg) => [leg]);
  const together = legs.filter(({ isBuilderLeg }) => isBuilderLeg);
  return [...alone, ...groupBy(together, ({ gameId }) => gameId).values()];
}

/** Null where a leg has no odds yet. */
function oddsOf(group: readonly BetLeg[]): number | null {
  const together = group.find(({ isBuilderLeg, builderOdds }) => isBuilderLeg && builderOdds !== null);
  if (together) return together.builderOdds;
  if (group.some(({ odds }) => odds === null)) return null;
  return group.reduce((product, { odds, isFake }) => (isFake ? product : product * (odds ?? 1)), 1);
}

/** 0 where a leg has no each way. */
const placeOddsOf = (group: readonly BetLeg[]): number =>
  group.reduce((product, { odds, eachWayK: k }) => product * (odds && k ? (odds - 1) / k + 1 : 0), 1);

export function betOdds(shape: BetShape): BetOdds {
  const { betType, legs, minFold, maxFold, isEachWay } = shape;
  const isChain = betType === BetTypeEnum.chain;
  const groups = groupedLegs(legs);
  const linesCount = isChain ? 1 : getCombinationsCountForDimension(maxFold, minFold, groups.length);
  // A system that lacks selections has no line yet. Its stake can be typed all the same.
  const stakesCount = Math.max(1, linesCount) * (isEachWay ? 2 : 1);
  const counted = { ...shape, linesCount, stakesCount };

  // A double and a treble have the number of a multiple, too.
  const isMultiple = betType.type === BetTypeEnum.multiple.type;
  const known = groups
    .map(oddsOf)
    .filter((odds) => odds !== null)
    // A multiple is rounded once, as a whole. Elsewhere each outcome is a bet of its own first.
    .map((odds) => (isMultiple ? odds : roundPrice(odds)));
  if (known.length < groups.length || !linesCount) return { ...counted, odds: null, returnRate: 0 };

  const places = isEachWay ? groups.map(placeOddsOf) : [];
  if (isChain) {
    const odds = roundPrice(chained(known));
    return { ...counted, odds, returnRate: isEachWay ? (odds + chained(places)) / 2 : odds };
  }
  const won = sumOfLines(known, minFold, maxFold, linesCount);
  const { maxOddForMultipleBet: most } = PartnerConfig;
  const wins = isMultiple && most > 0 ? Math.min(won, most * linesCount) : won;
  const placed = isEachWay ? overFolds(minFold, maxFold, (size) => sumOfProducts(places, size)) : 0;
  return { ...counted, odds: wins / linesCount, returnRate: (wins + placed) / stakesCount };
}

/** The odds of a multiple on outcomes that aren't on the slip yet, as the slip will say them. */
export function multipleOdds(prices: readonly number[]): number {
  const { maxOddForMultipleBet: most } = PartnerConfig;
  const odds = roundPrice(prices.reduce((product, price) => product * price, 1));
  return most > 0 ? Math.min(odds, most) : odds;
}

/** The odds of a chain: the stake moves on from one leg to the next, and every win adds to it. */
const chained = (odds: readonly number[]): number => odds.reduce((sum, next) => sum + next - 1, 1);

function overFolds(minFold: number, maxFold: number, sumOf: (size: number) => number): number {
  let sum = 0;
  for (let size = minFold; size <= maxFold; size++) sum += sumOf(size);
  return sum;
}

/** Every line is a multiple of its own, with odds rounded like those of one. */
function sumOfLines(odds: readonly number[], minFold: number, maxFold: number, linesCount: number): number {
  return overFolds(minFold, Math.min(maxFold, odds.length), (size) =>
    linesCount > MOST_ROUNDED_LINES
      ? sumOfProducts(odds, size)
      : sumOfRoundedProducts(odds, size, roundPrice, PartnerBasics.priceDecimals),
  );
}
