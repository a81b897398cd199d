import { readUser, type UserModel } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { asMap, isMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';
import { round } from '@/values/round';
import type { LookUp, Traceable } from './look_up';

const READ_PURSE: OrbelRequest = {
  command: 'get',
  params: { source: 'user', what: { profile: [] }, subscribe: false },
  rid: 'READ_PURSE',
};

const sumOf = ({ record, balance, frozenBalance, bonusMoney, ...bonus }: UserModel): number => {
  // Some back-ends tell the bonus balance as a whole only. What is won with it may have a place of its own.
  const ofBonus = record.sport_bonus == null ? bonus.bonusBalance : bonus.sportBonus;
  return round(balance - (frozenBalance ?? 0) + ofBonus + bonus.bonusWinBalance + bonusMoney, 8);
};

/** The sum of all balances that bets take from, and pay into. Null while nobody knows it. */
export function purse(): number | null {
  const { userModel } = locator.get(UserProvider);
  return userModel.id && userModel.id === accountId.value ? sumOf(userModel) : null;
}

/** An order that has left, and what the player had then. */
interface Paid extends Traceable {
  purse: number | null;
}

/**
 * Whether an order may have moved money after all, though no history tells of it yet. Only a purse that holds exactly what
 * it held, less what is accounted for, shows that it hasn't: a win that has come meanwhile hides a stake that has gone.
 */
export async function mayHaveMoved(answers: LookUp, before: Paid, accountedFor = 0): Promise<boolean> {
  if (before.purse === null) return true;
  // The balance that the client remembers may be older than the order. On a bad line, asking takes several tries.
  const present = await answers.find(
    before,
    READ_PURSE,
    (data) => {
      const [record] = Object.values(asMap(asMap(data.data).profile));
      return { found: isMap(record) ? sumOf(readUser(record)) : null, isSure: isMap(record) };
    },
    0,
  );
  return present !== round(before.purse - accountedFor, 8);
}
