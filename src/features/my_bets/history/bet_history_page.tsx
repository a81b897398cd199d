import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import { resultTypeFrom, startingFilter } from '../domain/bet_history_filter';
import { BetHistory } from './bet_history';
import { ProvideBets } from './provide_bets';

interface BetHistoryPageProps {
  /** Part of the slip. */
  isEmbedded?: boolean;
  /** Which bets to begin with: by their word in the content configuration, or by the back-end's code. */
  resultType?: string | number;
  /** Shows only this bet, until the player chooses others. */
  betId?: string;
}

export function BetHistoryPage({ isEmbedded = false, resultType, betId }: BetHistoryPageProps) {
  const tr = useTr();
  const isMainTab = useIsMainTab();

  const history = (
    <ProvideBets
      name={[resultType, betId].join('.')}
      begin={() => startingFilter(resultTypeFrom(resultType))}
      betId={betId}
    >
      <BetHistory />
    </ProvideBets>
  );
  if (isEmbedded) return history;
  return (
    <Page
      appBar={isMainTab ? <PrimaryAppBar /> : <MainAppBar title={tr('bet_history')} showBalance />}
      floating={<FloatingCoupon />}
    >
      {history}
    </Page>
  );
}
