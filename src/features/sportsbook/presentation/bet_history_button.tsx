import { UserProvider } from '@/account/user_provider';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SideButtonWidget } from '@/features/coupon/shared/side_button_widget';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { MainNavigator } from '@/navigation/main_navigator';

/**
 * The way to the player's bets, by way of the login. Shut while a placed bet is being edited: the edit would be lost.
 */
export function BetHistoryButton() {
  const tr = useTr();
  const user = useProviderItself(UserProvider);
  const isEditing = useProvider(SlipFront, (slip) => slip.isEditing);
  const open = async () => {
    if (!user.isLoggedIn) await MainNavigator.push('LoginPage');
    if (user.isLoggedIn) await MainNavigator.push('BetHistoryPage');
  };
  return (
    <SideButtonWidget
      icon="betHistory"
      label={tr('ACCOUNT_NAVIGATION.MY_BETS')}
      side="right"
      onTap={isEditing ? undefined : open}
    />
  );
}
