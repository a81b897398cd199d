import { noteWallet } from '@/core/in_this_wallet';
import type { AlertSystemAction, AlertSystemProps } from './dialog/alert_system';
import { MainNavigator } from './main_navigator';

type Question = Partial<AlertSystemProps> & Record<'confirmButton' | 'cancelButton', AlertSystemAction>;

/** An alert whose answer is waited for: true for its first button. */
export async function ask(title: string, { confirmButton, ...look }: Question): Promise<boolean> {
  let isConfirmed = false;
  const onTap = () => {
    isConfirmed = true;
  };
  await MainNavigator.showAlert(title, { ...look, confirmButton: { ...confirmButton, onTap } });
  return isConfirmed;
}

/** `ask`, for what has a price: a yes counts only in the wallet in which the player has read that price. */
export async function agree(title: string, question: Question): Promise<boolean> {
  const isSameWallet = noteWallet();
  return (await ask(title, question)) && isSameWallet();
}
