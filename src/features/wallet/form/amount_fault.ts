/*
 * Turns the fault that the form has found in its sum into a sentence for the player. The form
 * decides what is wrong; the hook only picks the limit and the text that belong to a deposit or a
 * withdrawal.
 */
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { leftToRight } from '@/core/language/tr';
import { addCurrencySymbol, moneyText } from '@/core/session/session_currency';
import { getInfoByCurrency } from '../shared/payment_system';
import type { PaymentFormFieldProps } from './payment_form_field';

/**
 * Why the sum in this field can't be paid; empty if it can. Repeats the limit from the top of the page, which may
 * have scrolled away.
 */
export function useAmountFault({ item, form, system, type }: PaymentFormFieldProps): string {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Has to stay below the hooks, which must run in the same order at each render.
  if (!form.isAmount(item)) return '';
  const info = getInfoByCurrency(system);
  const isDeposit = type === 'deposit';
  const [min, max] = isDeposit ? [info.minDeposit, info.maxDeposit] : [info.minWithdraw, info.maxWithdraw];
  const texts = isDeposit ? 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD' : 'WALLET.WITHDRAWAL_REQUEST';
  // The keys differ: `MIN_DEPOSIT` for a deposit, plain `MIN` for a withdrawal.
  const end = isDeposit ? '_DEPOSIT' : '';
  const say = (words: string, sum: string) => `${tr(`${texts}.${words}`)} ${leftToRight(sum)}`;
  if (form.amountFault === 'min') return say(`MIN${end}`, addCurrencySymbol(min));
  if (form.amountFault === 'max') return say(`MAX${end}`, addCurrencySymbol(max));
  if (form.amountFault !== 'ceiling' || form.ceiling === null) return '';
  // The ceiling would give away the hidden balance, so incognito mode gets a text without the
  // number.
  return isIncognito
    ? tr('WALLET.TRANSFER.INSUFFICIENT_FUNDS')
    : say('WITHDRAWABLE_AMOUNT', moneyText(form.ceiling));
}
