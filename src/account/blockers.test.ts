/*
 * Runs raw records through `readUser` and asks both blockers about each, as a pair in the order
 * sport, casino.
 */
import { afterEach, expect, it } from 'vitest';
import { Config } from '@/core/config/config';
import { casinoIsBlocked, sportIsBlocked } from './blockers';
import { readUser } from './user_model';

afterEach(() => Config.updateConfig({}));

// `is_verified` alone opens the casino, `is_ekeng_verified` alone opens sports: the last two rows
// would catch a mix-up of the flags.
it.each([
  ['nobody, where the partner wants no proof', false, { id: 7 }, [false, false]],
  ['no visitor', true, {}, [false, false]],
  ['who has proved nothing', true, { id: 7 }, [true, true]],
  ['bets until the identity is confirmed', true, { id: 7, is_verified: true }, [true, false]],
  ['games until the account is verified', true, { id: 7, is_ekeng_verified: true }, [false, true]],
] as const)('blocks %s', (_, enabled, record, blocked) => {
  Config.updateConfig({ features: { verification_blockers: { enabled } } });
  const user = { userModel: readUser(record) };
  expect([sportIsBlocked(user), casinoIsBlocked(user)]).toEqual(blocked);
});
