/*
 * Shows a bell that stands for a whole group of matches at once, and nothing where
 * `canFollowMatches` says no. The outer component makes that check so that the hooks of `Bell`
 * don't run there. A tap goes through the login gate, and then asks the provider for the opposite
 * of what the bell shows.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { featureUnloginBlocked, SHORT_LOGIN_OFFER } from '@/features/login/shared/feature_unlogin_blocked';
import { canFollowMatches } from '@/platform/notification_support';
import { NotificationsProvider } from './notifications_provider';

interface NotificationsAppBarBtnProps {
  gameIds: readonly number[];
  size?: number;
  className?: string;
}

/** The bell: whether the player is told when these matches end. */
export const NotificationsAppBarBtn = (props: NotificationsAppBarBtnProps) =>
  canFollowMatches() && <Bell {...props} />;

function Bell({ gameIds, size, className }: NotificationsAppBarBtnProps) {
  const label = useTr()('NOTIFICATIONS.SUBSCRIBE_FOR_NOTIFICATION.TITLE', { count: gameIds.length });
  const notifications = useProviderItself(NotificationsProvider);
  // On only if every match is followed: with 1 followed out of [1, 2] the bell is off, and a tap
  // follows both.
  const isOn = useProvider(NotificationsProvider, ({ isSubscribed }) => isSubscribed(gameIds));
  const toggle = () => notifications.setGamesNotifications(gameIds, !isOn);
  return (
    <BlinkWell
      isSmall
      className={className}
      label={label}
      aria-pressed={isOn}
      onTap={() => featureUnloginBlocked(toggle, undefined, SHORT_LOGIN_OFFER)}
    >
      <Icon name={isOn ? 'bellActive' : 'bell'} size={size} />
    </BlinkWell>
  );
}
