import { useCallback, useEffect, useRef } from 'react';
import { Provide, useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { useRoute } from '@/navigation/route_context';
import { type BetHistoryFilterModel, resultTypeFrom, startingFilter } from '../domain/bet_history_filter';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { loadSportDraw } from '../domain/sport_draw';
import { BetHistory } from './bet_history';

interface BetHistoryPageProps {
  /** Part of something else: a main tab, or the slip. */
  isEmbedded?: boolean;
  /** Which bets to begin with: by their word in the content configuration, or by the back-end's code. */
  resultType?: string | number;
  /** Shows only this bet, until the player chooses others. */
  betId?: string;
}

/** Notes the filter, to which a reload comes back. */
function KeepFilter({ onFilter }: { onFilter: (filter: BetHistoryFilterModel) => void }) {
  const filter = useProvider(BetHistoryProvider, (history) => history.filter);
  useEffect(() => onFilter(filter), [onFilter, filter]);
  return null;
}

export function BetHistoryPage({ isEmbedded = false, resultType, betId }: BetHistoryPageProps) {
  const tr = useTr();
  const isMainTab = useRoute() === null;
  // A page for another bet, or for other results, begins with these.
  const name = [resultType, betId].join('.');
  const [kept, keep] = useReloaded<BetHistoryFilterModel | null>(`bets.${name}`, null);
  const before = useRef(kept);
  const create = useCallback(() => {
    const provider = locator.create(BetHistoryProvider);
    const filter = startingFilter(resultTypeFrom(resultType));
    void provider.open(filter, betId, before.current);
    void loadSportDraw();
    return provider;
  }, [resultType, betId]);

  const history = (
    <Provide type={BetHistoryProvider} create={create}>
      <KeepFilter onFilter={keep} />
      <BetHistory />
    </Provide>
  );
  if (isEmbedded && !isMainTab) return history;
  return (
    <Page
      appBar={isMainTab ? <PrimaryAppBar /> : <MainAppBar title={tr('bet_history')} showBalance />}
      floating={<FloatingCoupon />}
    >
      {history}
    </Page>
  );
}
