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
