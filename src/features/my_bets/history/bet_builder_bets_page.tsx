/*
 * Shows the bet history narrowed to bet builder bets, by giving the shared history a starting
 * filter with that type.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { startingFilter } from '../domain/bet_history_filter';
import { BetHistory } from './bet_history';
import { ProvideBets } from './provide_bets';

/**
 * A function, so that the filter is made when it is asked for and not once as the module loads.
 */
const begin = () => ({ ...startingFilter('bets'), betTypeId: BetTypeEnum.betBuilder.type });

/** The bets that were put together from outcomes of one match. */
export const BetBuilderBetsPage = () => (
  <Page appBar={<MainAppBar title={useTr()('LEFT_DRAWER.BET_BUILDER_HISTORY')} />}>
    <ProvideBets name="builder" begin={begin}>
      <BetHistory isBetBuilder />
    </ProvideBets>
  </Page>
);
