import type { Player } from '../core/accounts';
import type { Wallet } from '../core/books';
import { type Documents, hasCasinoBalance } from '../core/documents';
import { type Json, Refusal } from '../core/orbel';
import { cents, readSum, whole } from '../core/sums';
import type { findSystem } from './payment_systems';

type System = ReturnType<typeof findSystem>;

const TOO_LITTLE = { Deposit: 2039, Withdraw: 2043 };
const WRONG_IBAN = 2553;
const TOO_MUCH = { Deposit: 2426, Withdraw: 2041 };

/** The balance that a payment goes to, or comes from. */
export const walletOf = (product: unknown, documents: Documents): Wallet =>
  product === 'casino' && hasCasinoBalance(documents) ? 'casino_balance' : 'balance';

const termsOf = ({ info }: System, { profile }: Player) =>
  (info as Record<string, Json | undefined>)[profile.currency];

/** In cents: the system's fee on a deposit. It is in percent, and so the same in currencies without own terms. */
export function feeOf(sum: number, system: System, player: Player): number {
  const [usual] = Object.values(system.info as Record<string, Json>);
  const { depositFee = 0 } = termsOf(system, player) ?? usual ?? {};
  return whole((sum * Number.parseFloat(String(depositFee))) / 100, player.profile.currency);
}

/** Refuses a mistyped IBAN: its second pair of signs is worked out from all others. */
export function requireIban(iban: unknown): void {
  const text = String(iban).replaceAll(' ', '');
  const digits = `${text.slice(4)}${text.slice(0, 4)}`.replace(/[A-Z]/g, (letter) =>
    String(Number.parseInt(letter, 36)),
  );
  if (!/^\d+$/.test(digits) || BigInt(digits) % 97n !== 1n) throw new Refusal(WRONG_IBAN);
}

/** In cents. A system that names no limit in the player's currency, or one in words, has none. */
export function readPayment(
  side: 'Deposit' | 'Withdraw',
  amount: unknown,
  system: System,
  player: Player,
): number {
  const sum = readSum(amount, player.profile.currency);
  const limits = termsOf(system, player);
  if (!sum || sum < cents(Number(limits?.[`min${side}`]) || 0)) throw new Refusal(TOO_LITTLE[side]);
  if (sum > cents(Number(limits?.[`max${side}`]) || Number.POSITIVE_INFINITY))
    throw new Refusal(TOO_MUCH[side]);
  return sum;
}
