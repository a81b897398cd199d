import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './favorite_casino_btn.module.css';
import { FavoritesProvider } from './favorites_provider';

/** The star of a casino game, by the number that starts it. In the colour around it until it is set. */
export function FavoriteCasinoBtn({ gameId, className = '' }: { gameId: string; className?: string }) {
  const label = useTr()('CASINO.GAME_ITEM.FAVORITE');
  const favorites = useProvider(FavoritesProvider, (own) => own);
  const isOn = useProvider(FavoritesProvider, ({ casinoGameIds }) => casinoGameIds.has(gameId));
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <BlinkWell
      isSmall
      className={`${className} ${isOn ? styles.on : ''}`}
      label={label}
      aria-pressed={isOn}
      onTap={() => (isLoggedIn ? favorites.onCasinoFavoriteTap(gameId) : MainNavigator.push('LoginPage'))}
    >
      <Icon name={isOn ? 'star' : 'starOutline'} size={22} />
    </BlinkWell>
  );
}
