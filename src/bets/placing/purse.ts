import Big from 'big.js';
import { readUser, type UserModel } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { asMap, isMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';

const READ_PURSE: OrbelRequest = {
  command: 'get',
  params: { source: 'user', what: { profile: [] }, subscribe: false },
  rid: 'READ_PURSE',
};

const sumOf = ({ mainBalance, sportBonus, bonusMoney }: UserModel): number =>
  new Big(mainBalance).plus(sportBonus).plus(bonusMoney).toNumber();

/** All that the player can bet with. Null while nobody knows it. */
export function purse(): number | null {
  const { userModel } = locator.get(UserProvider);
  return userModel.id && userModel.id === accountId.value ? sumOf(userModel) : null;
}

/** What has left, and what the player had then. */
interface Paid {
  account: string;
  purse: number | null;
}

/**
 * Whether an order may have moved money after all, though no history tells of it yet. Only a purse that holds exactly what
 * it held, less what is accounted for, shows that it hasn't: a win that has come meanwhile hides a stake that has gone.
 */
export async function mayHaveMoved(orbel: Orbel, before: Paid, accountedFor = 0): Promise<boolean> {
  if (before.purse === null) return true;
  // What the client remembers may be older than the order.
  const { error, data } = await askOrbel(orbel, READ_PURSE);
  const [record] = Object.values(asMap(asMap(data.data).profile));
  if (error || !isMap(record) || before.account !== accountId.value) return true;
  return !new Big(before.purse).minus(accountedFor).eq(sumOf(readUser(record)));
}
