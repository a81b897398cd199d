import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';
import type { UserModel } from './user_model';

/** How the player has come in: with a password, from an earlier visit, or from another of their own accounts. */
export type LoginRoad = 'login' | 'restore' | 'switch';

export interface LoginMoment {
  road: LoginRoad;
  user: UserModel;
}

/** What stands between a login and the player's own business, in this order. */
const PLACES = ['terms', 'remainingTime', 'lock', 'lowBalance', 'identityCheck', 'popups'] as const;
export type LoginPlace = (typeof PLACES)[number];

/** Ends when the player is done with it. False keeps the later ones from running. */
export type LoginStep = (moment: LoginMoment) => unknown;

const steps = new Map<LoginStep, LoginPlace>();

export function addLoginStep(place: LoginPlace, step: LoginStep): Disposer {
  steps.set(step, place);
  return () => steps.delete(step);
}

/** `isCurrent`: whether it is still the same login. Nobody is asked for the terms after having left. */
export async function runLoginSteps(moment: LoginMoment, isCurrent: () => boolean): Promise<void> {
  const inOrder = [...steps].sort(([, one], [, other]) => PLACES.indexOf(one) - PLACES.indexOf(other));
  for (const [step, place] of inOrder) {
    if (!isCurrent()) return;
    try {
      if ((await step(moment)) === false) return;
    } catch (error) {
      log('loginSteps', `${place} failed`, error);
    }
  }
}
