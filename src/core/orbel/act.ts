import { pause } from '@/values/pause';
import { noteWallet } from '../in_this_wallet';
import type { JsonMap } from '../json';
import { tr } from '../language/tr';
import { person, playerNumber } from '../player';
import { sessionWithin } from './new_session';
import type { Orbel } from './orbel_hub';
import { askForChange } from './orbel_request';
import type { OrbelRequest } from './queries';

export type ActOutcome =
  /** `data` is empty where the answer was lost and `look` has found the change. */
  | { is: 'done'; data: JsonMap }
  | { is: 'refused'; text: string; code: string }
  /** Nothing has changed: the request has never left, or `look` knows that it hasn't arrived. */
  | { is: 'notSent' }
  /** The answer was lost: the request may have been carried out. */
  | { is: 'unknown' };

export interface ActOptions {
  /**
   * Reads what has become of the request when its answer was lost, mostly by `KeptAnswer.look`. True when it was
   * carried out, null when nobody can say. False has the player try again: only where a second time does no harm,
   * should the first still arrive.
   */
  look?: () => Promise<boolean | null>;
  /**
   * The player may have had the same done on another device. So a refusal, too, is looked into, and counts as done
   * where `look` finds what they want.
   */
  mayBeDone?: boolean;
  /** For a request that takes its time. */
  timeoutMs?: number;
}

/**
 * For what has to be read before the request goes out. An outcome in place of options ends the action, and so does
 * another wallet that the player has gone over to meanwhile.
 */
type Prepare = () => Promise<ActOptions | ActOutcome>;

/** How long a lost connection is waited for before the outcome is "unknown". */
const SESSION_MS = 15_000;
const SECOND_LOOK_MS = 2_000;

const WRONG_PASSWORD = '1002';
const TOO_MANY_TRIES = '3000';
/** An e-mail address, a personal number or a phone number that another account has. */
const TAKEN = ['1119', '1122', '1127'];

const left = () => new Promise<never>(() => {});

/**
 * Some codes have texts for guests: they offer a login, or speak of login attempts or a wrong username. A player who is
 * logged in has typed no name, and mostly no password either.
 */
function textForPlayers(code: string, { params }: OrbelRequest): string | undefined {
  if (!person.value) return undefined;
  if (TAKEN.includes(code)) return tr('ACTION.TAKEN');
  if (code === TOO_MANY_TRIES) return tr('ACTION.TOO_MANY_TRIES');
  const hasPassword = code === WRONG_PASSWORD && JSON.stringify(params).includes('"password":');
  return hasPassword ? tr('ACTION.WRONG_PASSWORD') : undefined;
}

/**
 * The road for whatever changes something at the back-end. The request goes out once, at the player's word, and
 * never by itself or later. Never ends once the player has left: nobody else is to be told.
 */
export async function act(
  orbel: Orbel,
  request: OrbelRequest,
  options: ActOptions | Prepare = {},
): Promise<ActOutcome> {
  // A request that waits for a connection could leave long after the player has given it up.
  if (!orbel.inSession) return { is: 'notSent' };
  const player = playerNumber.value;
  const isSameWallet = noteWallet();
  if (typeof options === 'function') {
    const prepared = await options();
    if (player !== playerNumber.value) return left();
    if (!isSameWallet() || !orbel.inSession) return { is: 'notSent' };
    return 'is' in prepared ? prepared : act(orbel, request, prepared);
  }
  const { look, mayBeDone, timeoutMs } = options;
  const { error, errorText, errorCode, madeUp, data } = await askForChange(orbel, request, { timeoutMs });
  if (player !== playerNumber.value) return left();
  if (!error) return { is: 'done', data };
  if (madeUp === 'notSent') return { is: 'notSent' };
  const refused: ActOutcome = {
    is: 'refused',
    text: textForPlayers(errorCode, request) ?? errorText,
    code: errorCode,
  };
  const otherwise: ActOutcome = madeUp ? { is: 'unknown' } : refused;
  if (!look || !(madeUp || mayBeDone)) return otherwise;
  // Another account of the player's can't tell what has become of the request.
  const lookHere = async () =>
    (await sessionWithin(orbel, SESSION_MS)) && isSameWallet() ? await look() : null;
  let isDone = await lookHere();
  if (madeUp && isDone === false) {
    // The server that answers may not have heard of the request yet.
    await pause(SECOND_LOOK_MS);
    isDone = await lookHere();
  }
  if (player !== playerNumber.value) return left();
  if (isDone === null || !isSameWallet()) return otherwise;
  if (isDone) return { is: 'done', data: {} };
  // A back-end that has broken down has answered all the same: the player's connection isn't to blame.
  return madeUp && !errorCode ? { is: 'notSent' } : refused;
}
