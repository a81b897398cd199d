import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import { tellOutcome } from '@/navigation/tell_outcome';

/** Whether the rule is as the player wants it now. When it isn't, says so by the text `failure`. */
export async function sendRule(
  betId: number,
  sending: Promise<ActOutcome>,
  failure: string,
): Promise<boolean> {
  const outcome = await sending;
  // Without an answer the rule may have changed all the same.
  if (outcome.is === 'done' || outcome.is === 'unknown') locator.get(CashOutProvider).changes.next(betId);
  await tellOutcome(outcome, { title: tr(failure) });
  return outcome.is === 'done';
}
