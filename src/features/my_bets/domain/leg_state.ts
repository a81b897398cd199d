import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import type { EventOutcomesEnum } from '@/bets/record/bet_outcomes';
import { now } from '@/core/time/now';
import type { ColorRole } from '@/theme/custom_colors';

const status = (name: string) => `COUPON.BET_CARD.ODD_STATUS_${name}`;

export const eventOutcomeTexts: Readonly<Record<EventOutcomesEnum, string>> = {
  notResulted: status('UNSETTLED'),
  lost: status('LOSE'),
  returned: status('RETURNED'),
  won: status('WON'),
  wonReturn: status('WON_RETURN'),
  lostReturn: status('LOSE_RETURN'),
  place: 'COUPON.BET_CARD.EACH_WAY',
};

export const eventOutcomeColors: Readonly<Record<EventOutcomesEnum, ColorRole>> = {
  notResulted: 'textSoft',
  won: 'success',
  wonReturn: 'success',
  place: 'success',
  lost: 'danger',
  lostReturn: 'danger',
  returned: 'warning',
};

/** The outcome of the legs of a bet builder, which win together or not at all. */
export const outcomeTogether = (legs: readonly BetHistoryEventModel[]): EventOutcomesEnum =>
  (['lost', 'lostReturn', 'notResulted', 'returned', 'wonReturn'] as const).find((worst) =>
    legs.some(({ outcome }) => outcome === worst),
  ) ?? 'won';

export const isStarted = ({ gameStartDate }: BetHistoryEventModel): boolean => gameStartDate * 1000 < now();

/** A score is a result once the leg is settled or its game is over. */
export const hasResult = ({ outcome, gameEndedAt }: BetHistoryEventModel): boolean =>
  outcome !== 'notResulted' || gameEndedAt !== null;
