import { asMap, asNumber } from '@/core/json';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

/** The back-end cashes out by itself as soon as the offer reaches `minAmount`. */
export interface AutoCashOutRule {
  minAmount: number;
  /** Null for all of the bet. */
  partialAmount: number | null;
}

const ask = (command: string, params: object): Promise<CustomOrbelAnswer> =>
  askOrbel(OrbelSocket, { command, params: { ...params }, rid: command.toUpperCase() });

/** Null for a bet without a rule, undefined when there is no answer. */
export async function getBetAutoCashout(betId: number): Promise<AutoCashOutRule | null | undefined> {
  const { error, data } = await ask('get_bet_auto_cashout', { bet_id: betId });
  if (error) return undefined;
  const { MinAmount, PartialAmount } = asMap(data.details);
  const minAmount = asNumber(MinAmount, null);
  return minAmount === null ? null : { minAmount, partialAmount: asNumber(PartialAmount, null) };
}

export const setBetAutoCashout = (betId: number, { minAmount, partialAmount }: AutoCashOutRule) =>
  ask('set_bet_auto_cashout', {
    bet_id: betId,
    min_amount: minAmount,
    ...(partialAmount !== null && { partial_amount: partialAmount }),
  });

export const cancelBetAutoCashout = (betId: number) => ask('cancel_bet_auto_cashout', { bet_id: betId });
