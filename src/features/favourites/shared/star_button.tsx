import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { FavoritesProvider } from './favorites_provider';
import styles from './star_button.module.css';

interface StarButtonProps {
  /** The key of the text that names the star. */
  label: string;
  /** The number of what the star is for. */
  id: number | string;
  /** What the star is for, if it stands before that. */
  name?: string | undefined;
  isOn: (favorites: FavoritesProvider) => boolean;
  onTap: (favorites: FavoritesProvider) => unknown;
  size?: number;
  /** The star has the colour around it until it is set. */
  isInherited?: boolean;
  className?: string;
}

/** A star to tap, gold once it is set. Guests are led to the login. */
export function StarButton(props: StarButtonProps) {
  const { label, id, name, isOn, onTap, size = 24, isInherited = false, className = '' } = props;
  const text = useTr()(label);
  const favorites = useProviderItself(FavoritesProvider);
  const isSet = useProvider(FavoritesProvider, isOn);
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <BlinkWell
      isSmall
      className={`${styles.star} ${className}`}
      data-inherited={isInherited}
      label={name ? `${text}: ${name}` : text}
      aria-pressed={isSet}
      // Among the favourites, the others move up as soon as one has lost its star.
      data-act={`${label} ${id}`}
      onTap={() => {
        // Not waited for: the star changes at once, and a slip of the finger is taken back as quickly.
        if (isLoggedIn) void onTap(favorites);
        else return MainNavigator.push('LoginPage');
      }}
    >
      <Icon name={isSet ? 'star' : 'starOutline'} size={size} />
    </BlinkWell>
  );
}
