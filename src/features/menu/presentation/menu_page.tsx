/*
 * Shows the partner's menu as a page: the header entries first, the footer entries under a title
 * below them. MenuPageProvider holds both lists and the load status, and the page picks between an
 * error with a retry, a skeleton and the entries. Each list goes through Entries, which gives
 * every entry its own CmsMenuItemWidget.
 */
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { CMSMenuModel } from '@/core/cms/menus';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { MenuPageProvider } from '../shared/menu_page_provider';
import { CmsMenuItemWidget, keysOfEntries } from './cms_menu_item_widget';
import styles from './menu_page.module.css';

/**
 * Keys of the placeholder rows; their number sets how many are drawn.
 */
const ROWS = [0, 1, 2, 3, 4, 5];

/** All that the partner offers, as the partner orders it. */
export function MenuPage() {
  const tr = useTr();
  // Needed for its load method, which the retry button gets as it is.
  const provider = useProviderItself(MenuPageProvider);
  const status = useProvider(MenuPageProvider, (menu) => menu.status);
  const header = useProvider(MenuPageProvider, ({ headerMenuItems }) => headerMenuItems);
  const footer = useProvider(MenuPageProvider, ({ footerMenuItems }) => footerMenuItems);
  // The error page appears only if both lists are empty. If the header fails but the footer has 3
  // entries, these are shown instead, since the status tells of the header alone.
  const isEmpty = header.length + footer.length === 0;
  // What stands below the entries joins them: alone, it would jump away from under the finger.
  const isWaiting = header.length === 0 && status === 'loading';
  return (
    <Page appBar={<PrimaryAppBar />} floating={<FloatingCoupon />}>
      {isEmpty && status === 'error' ? (
        <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={provider.load} />
      ) : (
        <nav className={styles.menu} aria-label={tr('NAVIGATION.MENU')}>
          {isWaiting && (
            <SkeletonArea className={styles.box}>
              {ROWS.map((row) => (
                <SkeletonBlock key={row} height={48} />
              ))}
            </SkeletonArea>
          )}
          <Entries entries={header} />
          {!isWaiting && footer.length > 0 && (
            <div>
              <Text as="h2" style="bodyM14" className={styles.title}>
                {tr('MENU_MORE_INFO_SUPPORT.TITLE')}
              </Text>
              <Entries entries={footer} />
            </div>
          )}
        </nav>
      )}
    </Page>
  );
}

function Entries({ entries }: { entries: readonly CMSMenuModel[] }) {
  // Made for the whole list at once and matched by index, so keys and entries must keep the same
  // order.
  const keys = keysOfEntries(entries);
  // An empty list would otherwise leave an empty box on the page.
  if (entries.length === 0) return null;
  return (
    <ul className={styles.box}>
      {entries.map((entry, i) => (
        <CmsMenuItemWidget key={keys[i]} entry={entry} />
      ))}
    </ul>
  );
}
