import { log } from '@/core/log';
import type { UserModel } from '../user_model';

/**
 * How the player has logged in: with a password, with an account that they have just opened, from an earlier visit,
 * or from another of their own accounts.
 */
export type LoginRoad = 'login' | 'joined' | 'restore' | 'switch';

export interface LoginMoment {
  road: LoginRoad;
  user: UserModel;
}

/** What stands between a login and the player's own business, in this order. */
const PLACES = [
  'terms',
  'remainingTime',
  'notKept',
  'lock',
  'timeOff',
  'lowBalance',
  'identityCheck',
  'popups',
] as const;

/** Ends when the player is done with the step. False keeps the later steps from running. */
type LoginStep = (moment: LoginMoment) => unknown;

export type LoginSteps = Partial<Record<(typeof PLACES)[number], LoginStep>>;

const features = import.meta.glob<LoginSteps>('../../features/*/login_steps.ts', {
  eager: true,
  import: 'steps',
});
export const loginSteps: LoginSteps = Object.assign({}, ...Object.values(features));

/** `isCurrent`: whether it is still the same login. A player who has left isn't asked for the terms. */
export async function runLoginSteps(moment: LoginMoment, isCurrent: () => boolean): Promise<void> {
  for (const place of PLACES) {
    if (!isCurrent()) return;
    try {
      if ((await loginSteps[place]?.(moment)) === false) return;
    } catch (error) {
      log('loginSteps', `${place} failed`, error);
    }
  }
}
