import { BetTypeEnum } from '@/bets/bet_types';
import { Provide } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { startingFilter } from '../domain/bet_history_filter';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { BetHistory } from './bet_history';

function create(): BetHistoryProvider {
  const provider = locator.create(BetHistoryProvider);
  void provider.open({ ...startingFilter('bets'), betTypeId: BetTypeEnum.betBuilder.type });
  return provider;
}

/** The bets that were put together from outcomes of one match. */
export const BetBuilderBetsPage = () => (
  <Page appBar={<MainAppBar title={useTr()('LEFT_DRAWER.BET_BUILDER_HISTORY')} />}>
    <Provide type={BetHistoryProvider} create={create}>
      <BetHistory isBetBuilder />
    </Provide>
  </Page>
);
