/*
 * Draws the hanging panel with its short list of ways to other pages. useWays puts the list
 * together from the login state, the configuration and the counters of SmartPanelProvider, and
 * drops what this player can't use. SmartPanel turns each remaining entry into a button that
 * closes the panel and pushes the entry's page. When the panel comes into sight, it also has the
 * provider ask again for what it counts.
 */
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { useEachSight } from '@/components/shown';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { hasLiveChat } from '@/features/chat/shared/has_live_chat';
import { Account } from '@/features/profile/shared/account';
import { HangingPanel, type HangingPanelProps } from '@/navigation/dialog/hanging_panel';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import styles from './smart_panel.module.css';
import { SmartPanelProvider } from './smart_panel_provider';

interface Way {
  icon: IconName;
  /** The key of its text. */
  title: string;
  /**
   * The name goes to the navigator and is also the React key of the row, so two ways must not
   * share a page.
   */
  page:
    | 'FavoritesPage'
    | 'BetHistoryPage'
    | 'WhatsNewNotificationsPage'
    | 'MessagesPage'
    | 'BonusesPage'
    | 'SettingsPage'
    | 'ChatPage';
  /**
   * Left out where there is nothing to count; the panel then takes it as 0, and 0 shows no number.
   */
  count?: number;
}

function useWays(): Way[] {
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const { messages, notifications, bonuses, favorite } = useProvider(SmartPanelProvider);
  // The order here is the order on the screen. A guest without live chat gets just two of the
  // seven: the notifications and the settings.
  const ways: (Way & { isOffered: boolean })[] = [
    {
      icon: 'betHistory',
      title: 'ACCOUNT_NAVIGATION.MY_BETS',
      page: 'BetHistoryPage',
      isOffered: isLoggedIn && Config.isSportEnabled,
    },
    {
      icon: 'bell',
      title: 'WHATS_NEW_NOTIFICATIONS.TITLE',
      page: 'WhatsNewNotificationsPage',
      count: notifications,
      isOffered: true,
    },
    {
      icon: 'star',
      title: 'FAVORITES.PAGE_TITLE',
      page: 'FavoritesPage',
      count: favorite,
      isOffered: isLoggedIn,
    },
    {
      icon: 'mail',
      title: 'MESSAGES.TITLE',
      page: 'MessagesPage',
      count: messages,
      isOffered: isLoggedIn,
    },
    {
      icon: 'bonus',
      title: 'BONUSES.TITLE',
      page: 'BonusesPage',
      count: bonuses,
      isOffered: isLoggedIn && Account.pages('bonuses').length > 0,
    },
    { icon: 'settings', title: 'SETTINGS.TITLE', page: 'SettingsPage', isOffered: true },
    {
      icon: 'support',
      title: 'LIVE_CHAT.TITLE',
      page: 'ChatPage',
      isOffered: hasLiveChat(),
    },
  ];
  // Entries still carry isOffered at run time; the return type merely hides it.
  return ways.filter(({ isOffered }) => isOffered);
}

/** Short ways, below the button in the bar that has opened them. */
export function SmartPanel({ box }: HangingPanelProps) {
  const tr = useTr();
  const close = useClose();
  const ways = useWays();
  // The method is passed on its own, which works because look is an arrow function bound to its
  // provider.
  useEachSight(locator.get(SmartPanelProvider).look);
  return (
    <HangingPanel box={box} label={tr('SMART_PANEL.TITLE', { count: 0 })}>
      <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
        <Icon name="close" size={20} />
      </BlinkWell>
      <ul className={styles.ways}>
        {ways.map(({ icon, title, page, count = 0 }) => (
          <li key={page}>
            <BlinkWell
              className={styles.way}
              onTap={() => {
                // The tap doesn't wait for the push: void drops its promise.
                close();
                void MainNavigator.push(page);
              }}
            >
              <Text style="bodyM14">{tr(title)}</Text>
              {count > 0 && (
                <Text style="bodyS12_16" className={styles.count}>
                  {count}
                </Text>
              )}
              <Icon name={icon} size={24} />
            </BlinkWell>
          </li>
        ))}
      </ul>
    </HangingPanel>
  );
}
