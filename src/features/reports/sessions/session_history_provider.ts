/*
 * Asks the back-end for the logins within a period and reads each entry of the reply into a
 * session. A filter becomes a request by way of periodOf, and the reply's details go through
 * readSession one by one. FilteredAnswer is handed both steps, together with lastDay as the filter
 * to start from.
 */
import { aboveZero, anInt, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';
import { lastDay, periodOf, type SessionFilter } from './session_filter';

/** From a login to its end. Times in seconds since the epoch. */
export interface UserSessionHistoryModel {
  startTime: number | undefined;
  /**
   * Read more strictly than the start, through aboveZero. The card shows a dash where it is
   * undefined.
   */
  endTime: number | undefined;
  loginIp: string;
  /** The kind of client, as the back-end calls it. */
  sourceName: string;
}

const readSession = ({ StartTime, EndTime, LoginIP, SourceName }: JsonMap): UserSessionHistoryModel => ({
  startTime: anInt(StartTime),
  endTime: aboveZero(EndTime),
  loginIp: asText(LoginIP),
  sourceName: asWords(SourceName),
});

const getClientLoginHistory = (filter: SessionFilter): OrbelRequest => {
  const { start, end } = periodOf(filter);
  return {
    command: 'get_client_login_history',
    params: { from_date: start, to_date: end },
    rid: 'GET_CLIENT_LOGIN_HISTORY',
  };
};

/** When the player was logged in, and from where. */
export class SessionHistoryProvider extends FilteredAnswer<
  SessionFilter,
  readonly UserSessionHistoryModel[]
> {
  constructor(orbel: Orbel) {
    // Stands before super, where this can't be used yet; the reader needs only the reply that it
    // is given.
    const read = ({ details }: JsonMap) => readEach('logins', details, readSession);
    super(orbel, lastDay, getClientLoginHistory, read, 'sessions', true);
  }
}

locator.register(SessionHistoryProvider, () => new SessionHistoryProvider(OrbelSocket), 'page');
