import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './favorite_sport_match_btn.module.css';
import { FavoritesProvider } from './favorites_provider';

interface FavoriteSportMatchBtnProps {
  gameId: number;
  size?: number;
  className?: string;
}

/** The star of a match. */
export function FavoriteSportMatchBtn({ gameId, size = 24, className = '' }: FavoriteSportMatchBtnProps) {
  const label = useTr()('GAME_VIEW.FAVORITE');
  const id = String(gameId);
  const favorites = useProvider(FavoritesProvider, (own) => own);
  const isOn = useProvider(FavoritesProvider, ({ sportGameIds }) => sportGameIds.has(id));
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <BlinkWell
      isSmall
      className={`${className} ${isOn ? styles.on : styles.off}`}
      label={label}
      aria-pressed={isOn}
      onTap={() => (isLoggedIn ? favorites.onSportMatchFavoriteTap(id) : MainNavigator.push('LoginPage'))}
    >
      <Icon name={isOn ? 'star' : 'starOutline'} size={size} />
    </BlinkWell>
  );
}
