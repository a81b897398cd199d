/*
 * Builds the tabs of the slip's sheet from the partner's config and draws the view of the one that
 * is shown. Config entries are first filtered by title and login, then a slip is put in front if
 * none is left among them. The choice is kept as a tab type, not an index, so it holds when the
 * list changes, for instance after a login. A multiple that was just added moves the choice to its
 * own tab.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { Icon, type IconName } from '@/components/icons/icon';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetslipContentTabType, CMSConfig } from '@/core/config/cms_config';
import { pageView } from '@/navigation/page_registry';
import { useClose } from '@/navigation/route_context';
import { BookingBetPage } from '../booking/booking_bet_page';
import { BookingSearchWidget } from '../booking/booking_search_widget';
import { ExpandedExpressCouponPage } from '../express/expanded_express_coupon_page';
import { ExpressProvider } from '../express/express_provider';
import { CouponProvider } from '../shared/coupon_provider';
import { Betslip } from './expanded_coupon_page';
import styles from './expanded_coupon_with_tabs_page.module.css';

const { betslip, openBets, booking, hybrid, expressOfTheDay } = BetslipContentTabType;
type TabType = (typeof BetslipContentTabType)[keyof typeof BetslipContentTabType];

/**
 * Both types show the same `Betslip`; the hybrid one also brings the booking search.
 */
const isSlip = ({ type }: { type: TabType }) => type === betslip || type === hybrid;

const UNSETTLED = 0;
const OpenBets = () => {
  // Looked up by page name when the tab is drawn. The cast states which props the page takes, and
  // the compiler can't check that against the page.
  const History = pageView('BetHistoryPage') as ComponentType<{ isEmbedded: boolean; resultType: number }>;
  return <History isEmbedded resultType={UNSETTLED} />;
};

/**
 * As a `Record` over all types, it fails to compile when a new tab type has no icon and view.
 */
const TABS: Record<TabType, { icon: IconName; View: ComponentType }> = {
  [betslip]: { icon: 'ticket', View: Betslip },
  [openBets]: { icon: 'openBets', View: OpenBets },
  [booking]: { icon: 'booking', View: BookingBetPage },
  [hybrid]: { icon: 'ticket', View: Betslip },
  [expressOfTheDay]: { icon: 'multiple', View: ExpandedExpressCouponPage },
};

/** The slip of editions that put more into its sheet: open bets, bookings, the multiple of the day. */
export function ExpandedCouponWithTabsPage({ atFirstTab }: { atFirstTab: boolean }) {
  const tr = useTr();
  const close = useClose();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const wantsExpress = useProvider(ExpressProvider, (own) => own.isJustAdded);
  const express = useProviderItself(ExpressProvider);
  const slipTitle = tr('COUPON.CHAPTERS.BETSLIP');
  // Entries without a type are dropped, and so are tabs other than the slip that lack a title or
  // need a login the player doesn't have. Only the slip falls back to a title of its own.
  const named = CMSConfig.betslipContentTabs.flatMap(({ type, title, loginRequired }) => {
    if (type === null) return [];
    // Guests find the way to the login on the slip itself.
    if (isSlip({ type })) return [{ type, title: title || slipTitle }];
    return title && (!loginRequired || isLoggedIn) ? [{ type, title }] : [];
  });
  // Whatever the partner has named, a price that was tapped leads to a slip.
  const tabs = named.some(isSlip) ? named : [{ type: betslip, title: slipTitle }, ...named];
  // Is read for the first choice of a tab only.
  const { selectedEvents } = useProviderItself(CouponProvider);
  const slip = tabs.find(isSlip);
  // Runs once, when the sheet is built; later changes of `atFirstTab` don't move the player.
  const [chosen, setChosen] = useState<TabType | undefined>(() => {
    // The slip's button counts the multiple, too: with nothing else on the slip, the player looks for that.
    if (!selectedEvents.length && express.expressBet) return expressOfTheDay;
    return atFirstTab ? undefined : slip?.type;
  });
  // `tabs` holds at least a slip, so there is something to fall back on. For a guest with open
  // bets behind the login and a titled booking tab, `tabs` is slip and booking: a choice of open
  // bets, or none at all, shows the slip.
  const shown = tabs.find(({ type }) => type === chosen) ?? tabs[0];
  const View = shown && TABS[shown.type].View;
  // Works when the sheet opens and while it is open.
  useEffect(() => {
    if (!wantsExpress) return;
    // Is used up here. Left at true, it would not change with the next multiple, and this effect
    // would not run again.
    express.isJustAdded = false;
    setChosen(expressOfTheDay);
  }, [wantsExpress, express]);

  // The search stands above all tabs, whichever is shown, and leads to the slip once a code is
  // taken.
  const canSearch = tabs.some(({ type }) => type === booking || type === hybrid);
  return (
    <QuickAmountsDock className={styles.page}>
      <header className={styles.bar}>
        {canSearch && <BookingSearchWidget onTaken={() => slip && setChosen(slip.type)} />}
        <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
          <Icon name="close" size={20} />
        </BlinkWell>
      </header>
      {tabs.length > 1 && (
        <div className={styles.tabs} role="tablist">
          {tabs.map(({ type, title }) => (
            <BlinkWell
              key={type}
              role="tab"
              aria-selected={type === shown?.type}
              label={title}
              onTap={() => setChosen(type)}
            >
              <Icon name={TABS[type].icon} size={22} />
            </BlinkWell>
          ))}
        </div>
      )}
      {/* Only the tab in sight is built: a slip of a hundred selections costs too much to be kept hidden. */}
      <div className={styles.content} role="tabpanel" key={shown?.type}>
        {View && <View />}
      </div>
    </QuickAmountsDock>
  );
}
