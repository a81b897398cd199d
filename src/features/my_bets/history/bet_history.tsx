/*
 * Shows the player's bets with a line that tells the filter in force, and picks what stands in for
 * the list when there is none. All parts read one BetHistoryProvider: the filter button and the
 * empty page set a new filter on it, and the views follow its state. The list is also fetched anew
 * on a pull, and when the player comes back to the app or to its tab.
 */
import { useContext, useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { FiltersButton } from '@/components/buttons/filters_button';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Text } from '@/components/text/text';
import { NewsContext, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { ForRecord } from '@/features/profile/shared/for_record';
import { openPrematch } from '@/features/sportsbook/shared/open_sport';
import { sportsOptionsList } from '@/line/tables/sports';
import { periodText } from '@/navigation/choosers/period';
import { daysOf, LAST_MONTH } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { useIsMainTab } from '@/navigation/route_context';
import { BetResultTypeEnum, historyBetTypes, isSameFilter, resultTypes } from '../domain/bet_history_filter';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import styles from './bet_history.module.css';
import { BetList, GoBack } from './bet_list';
import { BetsSkeleton } from './bets_skeleton';
import { PullToRefresh } from './pull_to_refresh';

interface BetHistoryProps {
  /** Shows only bets that were put together from outcomes of one match. */
  isBetBuilder?: boolean;
}

function Filters({ isBetBuilder }: BetHistoryProps) {
  const tr = useTr();
  const provider = useProviderItself(BetHistoryProvider);
  const filter = useProvider(BetHistoryProvider, (history) => history.filter);
  // Empty unless the list is extended; only then does its first day matter to the line below.
  const since = useProvider(BetHistoryProvider, ({ isExtended, firstDay }) => (isExtended ? firstDay : ''));
  const { betId, betTypeId, dateRange, period, resultType, sportId } = filter;
  const open = async () => {
    const page = isBetBuilder ? 'BetBuilderFilterPage' : 'BetHistoryFilter';
    const chosen = await MainNavigator.push(page, { filter, initial: provider.initialFilter });
    // Closing the page without applying gives nothing, and the filter stays.
    if (chosen) await provider.setFilterModel(chosen);
  };
  // The most telling one wins: days of the player's own, then the number of a bet, then the first
  // day of an extended list, and last the name of the period.
  const span = dateRange
    ? periodText(daysOf(dateRange))
    : betId
      ? `${tr('COUPON.BET_CARD.ID')} ${betId}`
      : since
        ? tr('MY_BETS.SINCE', { date: since })
        : tr(period.name);
  // A page of nothing but won bets, or of one sport, would seem to have all.
  const chosen = [
    betTypeId !== provider.initialFilter.betTypeId &&
      historyBetTypes().find(({ id }) => id === betTypeId)?.name,
    sportId !== null && sportsOptionsList.find(({ id }) => id === sportId)?.name,
    !betId && resultType !== 'bets' && BetResultTypeEnum[resultType].label,
  ].flatMap((name) => (name ? tr(name) : []));
  return (
    <div className={styles.filters}>
      <FiltersButton hasFilters={!isSameFilter(filter, provider.initialFilter)} onTap={open} />
      <Text style="bodyR13_16" color="textSoft">
        {[...chosen, span].join(' · ')}
      </Text>
    </div>
  );
}

/**
 * The order of the cases matters. Login and a switch of session come before any bets, and bets
 * come before a failure, so a list that is there isn't replaced by an error. Only an empty list
 * goes on to the error, to NoBets or to the skeleton.
 */
function Content({ isBetBuilder = false }: BetHistoryProps) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const provider = useProviderItself(BetHistoryProvider);
  // Counts a failure to load more as well, which can leave the list empty too.
  const isFailed = useProvider(
    BetHistoryProvider,
    ({ status, more }) => status === 'error' || more === 'error',
  );
  // Until the list is complete, older bets may still be found.
  const isOver = useProvider(
    BetHistoryProvider,
    ({ status, isComplete }) => status === 'loaded' && isComplete,
  );
  const filter = useProvider(BetHistoryProvider, (history) => history.filter);
  const isSwitching = useProvider(UserProvider, (user) => user.isSwitchingSession);
  const isEmpty = useProvider(BetHistoryProvider, ({ bets }) => bets.length === 0);
  if (!isLoggedIn) {
    return (
      <EmptySection picture="ticket" title={tr('MY_BETS.GET_HISTORY.ERROR_IS_USER_LOGIN.SUB_TITLE')}>
        <NorvoButton
          text={tr('FUATURE_UNLOGIN_BLOCKED_ALERT.LOGIN_BUTTON')}
          onTap={() => MainNavigator.push('LoginPage')}
        />
      </EmptySection>
    );
  }
  // Takes precedence even over bets that are already there.
  if (isSwitching) return <BetsSkeleton />;
  if (!isEmpty) {
    return (
      <ForRecord skeleton={<BetsSkeleton />}>
        <BetList withLegs={isBetBuilder} />
      </ForRecord>
    );
  }
  if (isFailed) {
    return (
      <EmptySection
        picture="ticket"
        title={tr(filter.betId ? 'MY_BETS.NOT_FOUND.TITLE' : 'MY_BETS.GET_HISTORY.ERROR.TITLE')}
        description={provider.errorText}
        role="alert"
      >
        <NorvoButton text={tr('COMMON.RETRY')} onTap={() => provider.getBets()} />
      </EmptySection>
    );
  }
  // Loaded but not complete still shows the skeleton, as it is too early to say that there are
  // none.
  return isOver ? <NoBets isBetBuilder={isBetBuilder} /> : <BetsSkeleton />;
}

/** Says that the filter finds nothing, and leads on to more. */
function NoBets({ isBetBuilder }: BetHistoryProps) {
  // Offers up to two wider filters. One drops type, sport and result but keeps the time; the other
  // keeps those and widens the time to the last month.
  const tr = useTr();
  const provider = useProviderItself(BetHistoryProvider);
  const filter = useProvider(BetHistoryProvider, (history) => history.filter);
  // True only with a wallet in another currency than the one in use, where a bet that isn't found
  // here might be.
  const hasWallets = useProvider(UserProvider, ({ userModel: { currency, wallets } }) =>
    wallets.some(({ currencyId }) => currencyId !== currency),
  );
  // A bet that is looked for by its number is looked for beyond the period.
  const isShort = filter.dateRange !== null || (!filter.betId && filter.period.name !== LAST_MONTH.name);
  // Who looks at their open bets sees the last one go as it is decided, and wants to know how.
  const whole = {
    ...filter,
    // A bet that is looked for by its number is found whatever its result.
    resultType: !filter.betId && resultTypes().includes('bets') ? ('bets' as const) : filter.resultType,
    betTypeId: provider.initialFilter.betTypeId,
    sportId: null,
  };
  // With a sport chosen, or "won" as the result, the button has something to widen. Where the
  // filter already equals the wide one, it would change nothing and isn't shown.
  const hasOthers = !isSameFilter(filter, whole);
  const none = `${isBetBuilder ? 'BET_BUILDER.EMPTY_SETTLED_BETS' : 'COUPON.EMPTY_BETS'}.SUBTITLE`;
  // Before the period there may be older bets.
  const title = filter.betId ? 'MY_BETS.NOT_FOUND.TITLE' : 'MY_BETS.NONE_IN_PERIOD';
  // The hint about other wallets is given only for a search by number.
  const description = filter.betId ? `MY_BETS.NOT_FOUND.SUBTITLE${hasWallets ? '_WALLETS' : ''}` : none;
  return (
    <EmptySection picture="ticket" title={tr(title)} description={tr(description)}>
      {hasOthers && (
        <NorvoButton style="quiet" text={tr('MY_BETS_ALL')} onTap={() => provider.setFilterModel(whole)} />
      )}
      {isShort && (
        <NorvoButton
          style="quiet"
          text={tr(LAST_MONTH.name)}
          onTap={() => provider.setFilterModel({ ...filter, period: LAST_MONTH, dateRange: null })}
        />
      )}
      <GoBack />
      <NorvoButton text={tr('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={() => openPrematch('All')} />
    </EmptySection>
  );
}

/** The player's bets under a filter, with the way to another one. */
export function BetHistory({ isBetBuilder }: BetHistoryProps) {
  const tr = useTr();
  const provider = useProviderItself(BetHistoryProvider);
  const isMainTab = useIsMainTab();
  const gate = useContext(NewsContext);
  useEffect(() => {
    // Holds which main tab is in front; its listener hears of each change of tab.
    const { appIndex } = NavigationValueNotifier;
    // There may be new bets, and open ones may have changed.
    const comeBack = () => {
      // As a main tab, the history reacts only while it is the one in front. Opened as a page of
      // its own, it has no such condition. It announces news instead of fetching, so that the
      // request goes by way of the gate.
      if (!isMainTab || appIndex.value === 'bet_history') provider.news.notifyListeners();
    };
    const renew = () => {
      // Nothing is fetched for a document that is out of sight.
      if (document.visibilityState === 'visible') void provider.getBets();
    };
    // Each of the three returns the function that ends it, and the cleanup below calls them all.
    // Without it, a history that has gone would go on asking for bets.
    const stops = [
      AppLifecycle.onResume(comeBack),
      appIndex.addListener(comeBack),
      gate.listen(provider.news, renew),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [provider, isMainTab, gate]);
  // Unlike a renewal by news, a pull is the player's own wish, so its failure has to be seen even
  // where the old bets remain.
  const refresh = async () => {
    await provider.getBets();
    // The old list stays, and would pass for the new one.
    if (!provider.errorText || !provider.bets.length) return;
    // Reached only with bets on the screen. Where the list is empty, the section in its place
    // already shows the error.
    MainNavigator.showToast(provider.errorText, {
      title: tr('MY_BETS.GET_HISTORY.ERROR.TITLE'),
      type: 'error',
    });
  };
  return (
    <PullToRefresh onRefresh={refresh}>
      <Filters isBetBuilder={isBetBuilder} />
      <Content isBetBuilder={isBetBuilder} />
    </PullToRefresh>
  );
}
