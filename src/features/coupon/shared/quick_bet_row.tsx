import { UserProvider } from '@/account/user_provider';
import { lazyView } from '@/components/common/lazy_view';
import { useProvider } from '@/components/use_provider';
import { SlipEdition } from '../edition_settings';
import styles from './quick_bet_row.module.css';
import { SlipFront } from './slip_front';

const QuickBetSwitcherWidget = lazyView(
  async () => (await import('./quick_bet_widget')).QuickBetSwitcherWidget,
);

/**
 * The switch for quick bet, above a list of prices. Once it is on, a bar says so, and turns it off. There is no
 * switch while a placed bet is being edited: a price that is tapped then belongs to that bet.
 */
export function QuickBetRow() {
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const isOn = useProvider(SlipFront, (slip) => slip.isQuickBet || slip.isEditing);
  if (!SlipEdition.isQuickBetEnabled || !isLoggedIn || isOn) return null;
  return (
    <div className={styles.row}>
      <QuickBetSwitcherWidget />
    </div>
  );
}
