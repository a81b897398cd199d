import { aboveZero, asMap, type JsonMap } from '@/core/json';
import { act } from '@/core/orbel/act';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

/** The back-end cashes out by itself as soon as the offer reaches `minAmount`. */
export interface AutoCashOutRule {
  minAmount: number;
  /** Null for all of the bet. */
  partialAmount: number | null;
}

const request = (command: string, params: JsonMap) => ({ command, params, rid: command.toUpperCase() });

/** Null for a bet without a rule, undefined when there is no answer. */
export async function getBetAutoCashout(betId: number): Promise<AutoCashOutRule | null | undefined> {
  const { error, data } = await askOrbel(OrbelSocket, request('get_bet_auto_cashout', { bet_id: betId }));
  if (error) return undefined;
  const { MinAmount, PartialAmount } = asMap(data.details);
  const minAmount = aboveZero(MinAmount);
  return minAmount === undefined ? null : { minAmount, partialAmount: aboveZero(PartialAmount) ?? null };
}

/** Whether the back-end has the wanted rule; null when it doesn't answer. */
const isRule = async (betId: number, wanted: AutoCashOutRule | null): Promise<boolean | null> => {
  const found = await getBetAutoCashout(betId);
  if (found === undefined) return null;
  return found?.minAmount === wanted?.minAmount && found?.partialAmount === wanted?.partialAmount;
};

export const setBetAutoCashout = (betId: number, rule: AutoCashOutRule) => {
  const { minAmount, partialAmount } = rule;
  const partial = partialAmount !== null && { partial_amount: partialAmount };
  const params = { bet_id: betId, min_amount: minAmount, ...partial };
  return act(OrbelSocket, request('set_bet_auto_cashout', params), { look: () => isRule(betId, rule) });
};

export const cancelBetAutoCashout = (betId: number) =>
  act(OrbelSocket, request('cancel_bet_auto_cashout', { bet_id: betId }), {
    look: () => isRule(betId, null),
  });
