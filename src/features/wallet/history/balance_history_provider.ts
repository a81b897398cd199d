import { onMoneyMoved } from '@/account/on_money_moved';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import {
  type BalanceHistoryFilterModel,
  type BalanceHistoryTypeModel,
  balanceHistoryQuery,
  balanceHistoryTypesQuery,
  blankFilter,
} from './balance_history_filter';
import { type BalanceHistoryModel, readHistory, readTypes } from './balance_history_model';

/** What has happened to the player's money, under the filter that was last chosen. */
export class BalanceHistoryProvider extends ChangeNotifier {
  readonly history: FilteredAnswer<BalanceHistoryFilterModel, readonly BalanceHistoryModel[]>;
  readonly types: KeptAnswer<readonly BalanceHistoryTypeModel[]>;

  constructor(orbel: Orbel, user: Pick<UserProvider, 'userModel' | 'addListener'>) {
    super();
    this.history = this.handOn(
      this.own(new FilteredAnswer(orbel, blankFilter(), balanceHistoryQuery, readHistory, 'movements')),
    );
    this.types = this.own(new KeptAnswer(orbel, balanceHistoryTypesQuery(), readTypes));
    // The history and the balance above it tell of the same moment. A history out of sight is asked for once it comes
    // back into sight.
    this.own(onMoneyMoved(user, () => this.isHeard && void this.getBalanceHistory()));
  }

  getBalanceHistory = (): Promise<void> => this.history.load();

  get filterModel(): BalanceHistoryFilterModel {
    return this.history.selectedFilter;
  }

  setFilterModel = (filter: BalanceHistoryFilterModel): Promise<void> =>
    this.history.setSelectedFilter(filter);
}

locator.register(
  BalanceHistoryProvider,
  () => new BalanceHistoryProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
