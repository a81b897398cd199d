import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { type EventOutcomesEnum, isOpen } from '@/bets/record/bet_outcomes';
import { now } from '@/core/time/now';
import type { ColorRole } from '@/theme/custom_colors';
import { outcomeColors, outcomeTexts } from './bet_figures';

export const eventOutcomeTexts: Readonly<Record<EventOutcomesEnum, string>> = {
  ...outcomeTexts,
  place: 'MY_BETS.PLACED',
};

export const eventOutcomeColors: Readonly<Record<EventOutcomesEnum, ColorRole>> = {
  ...outcomeColors,
  place: 'success',
};

/** The outcome of the legs of a bet builder, which win together or not at all. */
export const outcomeTogether = (legs: readonly BetHistoryEventModel[]): EventOutcomesEnum =>
  (['lost', 'lostReturn', 'notResulted', 'returned', 'wonReturn'] as const).find((worst) =>
    legs.some(({ outcome }) => outcome === worst),
  ) ?? 'won';

export const isStarted = ({ gameStartDate }: BetHistoryEventModel): boolean => gameStartDate * 1000 < now();

const DAY_MS = 86_400_000;

/** Hardly any game takes longer than a day. */
export const isLongAgo = ({ gameStartDate }: BetHistoryEventModel): boolean =>
  gameStartDate * 1000 < now() - DAY_MS;

/** Whether the bet still hangs on the leg. */
export const isAtStake = ({ outcome }: BetHistoryModel, leg: BetHistoryEventModel): boolean =>
  isOpen(outcome) && leg.outcome === 'notResulted';

/**
 * Whether the end of the leg's game is still to come. Outcomes can be settled long before it, as those of the first half,
 * and bets be paid early.
 */
export const awaitsEnd = (bet: BetHistoryModel, leg: BetHistoryEventModel): boolean =>
  isAtStake(bet, leg) || (leg.gameEndedAt === null && isStarted(leg) && !isLongAgo(leg));

export const isDecided = ({ outcome, gameEndedAt }: BetHistoryEventModel): boolean =>
  outcome !== 'notResulted' || gameEndedAt !== null;
