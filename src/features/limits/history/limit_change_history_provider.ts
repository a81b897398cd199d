/*
 * Asks the back-end for the limit changes of a period and reads each entry of `details` into a
 * model. Only the dates of the filter go into the request. Product and type stay behind, so
 * whoever shows the list has to sift by them.
 */
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { lastDays, type PeriodFilter } from '@/navigation/history/periods';
import { type LimitsHistoryFilterModel, wholeHistory } from './limits_history_filter';
import { readLimitChange, type UserLimitHistoryModel } from './user_limit_history_model';

const DAY_S = 86_400;

const getLimitHistoryData = ({ period, dateRange }: PeriodFilter): OrbelRequest => {
  // A range chosen by hand goes before the period. Otherwise the seconds become days, plus one:
  // 604,800 s / 86,400 + 1 = 8 days. A period without seconds comes out as 1.
  const { start, end } = dateRange ?? lastDays((period.seconds ?? 0) / DAY_S + 1);
  return {
    command: 'get_client_limit_change_history',
    params: { from_date: start, to_date: end },
    rid: 'GET_CLIENT_HISTORY_CHANGE',
  };
};

/** The limits that a player has set, over a time. */
export class LimitChangeHistoryProvider extends FilteredAnswer<
  LimitsHistoryFilterModel,
  readonly UserLimitHistoryModel[]
> {
  constructor(orbel: Orbel) {
    const read = ({ details }: JsonMap) => readEach('limit changes', details, readLimitChange);
    super(orbel, wholeHistory, getLimitHistoryData, read, 'limits', true);
  }
}

locator.register(LimitChangeHistoryProvider, () => new LimitChangeHistoryProvider(OrbelSocket), 'page');
