import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import type { ProductType } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { lazyView } from '@/components/common/lazy_view';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { MainNavigator } from '../main_navigator';
import { usePageName } from '../page_name';
import { useBackGuard } from '../route_context';
import { BackButton } from './back_button';
import styles from './main_app_bar.module.css';
import { MainAppBarLoggedOutWidget } from './main_app_bar_logged_out_widget';
import { SmartPanelButton } from './smart_panel_button';

// Most first visits see neither the clock nor a balance.
const ClockWidget = lazyView(async () => (await import('@/components/clock/clock_widget')).ClockWidget);
const MainAppBarLoggedInWidget = lazyView(
  async () => (await import('./main_app_bar_logged_in_widget')).MainAppBarLoggedInWidget,
);

/** On an Arabic page, the name of a game like “5 Lions!” keeps its order. Arabic titles can begin with a Latin word. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff]/;

export interface MainAppBarProps {
  title?: string;
  /** Stands in place of the title, or before it. */
  titleWidget?: ReactNode;
  /** What the page is called, where `title` doesn't say it. */
  pageName?: string;
  leadingIcon?: IconName;
  /** In place of the whole back button. */
  leadingWidget?: ReactNode;
  /** For a page that is called off, not left: a cross at the end, and no way back at the start. */
  isCancel?: boolean;
  /** Runs before the player leaves the page: by its arrow, a swipe or a key. */
  onBack?: () => void;
  onSearchClick?: () => unknown;
  /** Guests see the ways to log in and to register in place of the balance. */
  showBalance?: boolean;
  /** Which balance is shown, where the player has one for sports and another for the casino. Else the usual one. */
  appBarBalanceType?: ProductType | undefined;
  /** Shows the way to the profile, beside the balance. */
  showProfile?: boolean;
  showClock?: boolean;
  showSmartPanel?: boolean;
  /** Buttons of the page, after the bar's own. */
  actions?: ReactNode;
}

/** The bar on top of every page. */
export function MainAppBar({
  title,
  titleWidget,
  pageName = title ?? '',
  leadingIcon,
  leadingWidget,
  isCancel = false,
  onBack,
  onSearchClick,
  showBalance = false,
  appBarBalanceType,
  showProfile = false,
  showClock = false,
  showSmartPanel = false,
  actions,
}: MainAppBarProps) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  usePageName(pageName);
  const tellBack = () => {
    onBack?.();
    return true;
  };
  useBackGuard(onBack && !isCancel ? tellBack : undefined);
  return (
    <div className={styles.bar}>
      <div className={styles.row}>
        {!isCancel && (leadingWidget ?? <BackButton icon={leadingIcon} />)}
        {(titleWidget || title) && (
          <div className={styles.title}>
            {titleWidget}
            {title && (
              <Text
                as="h1"
                dir={RIGHT_TO_LEFT.test(title) ? undefined : 'auto'}
                // Beside the balance there is room for the name of a tournament only in smaller letters.
                {...(showBalance && title.length > 30
                  ? { style: 'bodyS13_16', maxLines: 3 }
                  : { style: 'headingS16_20', maxLines: 2 })}
                data-testid={`MainAppBar_Title_${title}`}
              >
                {title}
              </Text>
            )}
          </div>
        )}
        <div className={styles.actions} data-balance={showBalance && isLoggedIn}>
          {showBalance &&
            (isLoggedIn ? (
              <MainAppBarLoggedInWidget
                product={Config.isCasinoEnabled ? appBarBalanceType : 'sport'}
                showProfile={showProfile}
              />
            ) : (
              <MainAppBarLoggedOutWidget />
            ))}
          {showSmartPanel && <SmartPanelButton />}
          {onSearchClick && (
            <BlinkWell
              isSmall
              className={`${styles.button} ${styles.search}`}
              label={tr('SEARCH.HINT_TEXT')}
              onTap={onSearchClick}
            >
              <Icon name="search" />
            </BlinkWell>
          )}
          {isCancel && (
            <BlinkWell
              isSmall
              className={styles.button}
              label={tr('NAVIGATION.CLOSE')}
              onTap={() => MainNavigator.maybePop()}
              data-testid="MainAppBar_CancelIcon"
            >
              <Icon name="close" size={20} />
            </BlinkWell>
          )}
          {actions}
        </div>
      </div>
      {showClock && CMSConfig.isClockEnabled && (
        <div className={styles.clock}>
          <Icon name="clock" size={18} />
          <ClockWidget />
        </div>
      )}
    </div>
  );
}
