/*
 * Shows the profile header, a menu of the pages in the `profile` section and a logout button at
 * the foot. PlayersPage wraps the whole page and gets the same app bar as the Page inside it. The
 * menu opens its pages through Account by their id, and the logout goes through an alert before it
 * reaches UserProvider.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { PlayersPage } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { Account } from '../shared/account';
import { useAccountPages } from '../shared/use_account_pages';
import { useNews } from '../shared/use_news';
import menu from './account_menu.module.css';
import { MenuRow } from './menu_row';
import { ProfileHeader } from './profile_header';
import styles from './profile_page.module.css';

/** The player's own pages, and the way out. */
export function MyProfilePage() {
  const tr = useTr();
  const appBar = <MainAppBar title={tr('MY_PROFILE')} />;
  const logOutButton = (
    <NorvoButton
      isWide
      style="quiet"
      icon={<Icon name="logOut" size={20} />}
      text={tr('MY_PROFILE.SIGN_OUT_BUTTON')}
      onTap={askToLogOut(tr)}
    />
  );
  return (
    <PlayersPage appBar={appBar}>
      <Page appBar={appBar} foot={logOutButton}>
        <div className={styles.page}>
          <div className={styles.top}>
            <ProfileHeader />
          </div>
          <Pages />
        </div>
      </Page>
    </PlayersPage>
  );
}

function Pages() {
  const pages = useAccountPages('profile');
  // The counts are matched to the pages by index: `news[i]` belongs to `pages[i]`. Filtering or
  // sorting `pages` after this call would put counts on the wrong rows.
  const news = useNews(pages);
  return (
    <nav className={menu.menu}>
      {pages.map(({ id, icon = 'profile', title }, i) => (
        <MenuRow
          key={id}
          icon={icon}
          title={title}
          count={news[i]}
          end="next"
          onTap={() => Account.open(id)}
        />
      ))}
    </nav>
  );
}

/**
 * Takes `tr` during render and returns the tap handler, because a hook can't be called inside the
 * handler. `askToLogOut(tr)` by itself shows nothing.
 */
const askToLogOut = (tr: ReturnType<typeof useTr>) => () =>
  MainNavigator.showAlert(tr('MY_PROFILE.SIGN_OUT.ALERT.TITLE'), {
    confirmButton: {
      title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_OK'),
      style: 'destructive',
      onTap: () => void locator.get(UserProvider).logOutUser(),
    },
    cancelButton: { title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_CANCEL'), style: 'cancel' },
  });
