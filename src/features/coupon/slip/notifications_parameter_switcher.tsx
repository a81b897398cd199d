/*
 * Offers one switch for news on all matches of the slip. The outer component decides whether it
 * makes sense here at all, and the inner one gathers the games from the coupon and hands their ids
 * to `NotificationsProvider`, which holds the state of the switch.
 */
import { isSample } from '@/bets/bet_selection';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { NotificationsProvider } from '@/features/game/shared/notifications_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { canFollowMatches } from '@/platform/notification_support';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './notifications_parameter_switcher.module.css';

/** Whether the player is told how the matches on the slip end. */
export function NotificationsParameterSwitcher() {
  const isLoggedIn = useProvider(StakesProvider, ({ parameters }) => parameters.isLoggedIn);
  // The inner component is built only past both checks, so its hooks don't run for guests or where
  // matches can't be followed.
  return canFollowMatches() && isLoggedIn && <Switcher />;
}

function Switcher() {
  const tr = useTr();
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  const notifications = useProvider(NotificationsProvider);
  // Samples are left out, so a slip of nothing but samples shows no switch.
  const real = selections.filter((own) => !isSample(own));
  // Several selections can be from one game. With games 7, 7 and 9 the set leaves 7 and 9, and the
  // title counts 2 matches, not 3.
  const gameIds = [...new Set(real.map(({ gameId }) => gameId))];
  // Comes after all the hooks, whose order has to stay the same between renders.
  if (gameIds.length === 0) return null;
  const title = tr('NOTIFICATIONS.SUBSCRIBE_FOR_NOTIFICATION.TITLE', { count: gameIds.length });
  const subTitle = tr('NOTIFICATIONS.SUBSCRIBE_FOR_NOTIFICATION.SUBTITLE');
  // The switch reads and sets all games at once; there is none for a single match. Its title is
  // hidden because the text beside it shows the same words.
  return (
    <div className={styles.row}>
      <Icon name="bell" size={18} />
      <Text style="bodyR14" className={styles.title}>
        {title}
      </Text>
      <BlinkWell
        isSmall
        className={styles.info}
        label={tr('COMMON.ABOUT', { name: title })}
        onTap={() => MainNavigator.showAlert(title, { subTitle })}
      >
        <Icon name="info" size={20} />
      </BlinkWell>
      <CustomSwitchWidget
        isTitleHidden
        title={title}
        value={notifications.isSubscribed(gameIds)}
        onChanged={(value) => notifications.setGamesNotifications(gameIds, value)}
      />
    </div>
  );
}
