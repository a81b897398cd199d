import { BlinkWell } from '@/components/buttons/blink_well';
import { ImageLogo } from '@/components/logo/image_logo';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { MainNavigator } from '../main_navigator';
import { MAIN_TABS, MainTabsService } from '../main_tabs';
import { useRoute } from '../route_context';
import { MainAppBar, type MainAppBarProps } from './main_app_bar';
import styles from './main_app_bar.module.css';

/**
 * The bar of the home page and the lobbies, with the partner's logo. A lobby that is no main tab of this edition opens as a
 * page, which has no bar at the bottom either: there, the way back stands in place of the logo.
 */
export function PrimaryAppBar(props: Pick<MainAppBarProps, 'onSearchClick' | 'appBarBalanceType'>) {
  const tr = useTr();
  const route = useRoute();
  const isTab = route === null;
  const own = Object.values(MAIN_TABS).find(({ page }) => page === route?.name);
  const openHome = () => {
    MainNavigator.popUntil();
    MainTabsService.changeTab('home');
  };
  return (
    <MainAppBar
      pageName={own && tr(own.title)}
      leadingWidget={
        isTab ? (
          <BlinkWell className={styles.logo} label={CMSConfig.siteName} onTap={openHome}>
            <ImageLogo height={56} />
          </BlinkWell>
        ) : undefined
      }
      showBalance
      showProfile
      showClock
      showSmartPanel
      {...props}
    />
  );
}
