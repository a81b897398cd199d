import { asInt, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { Period } from '@/navigation/choosers/period';
import { LAST_MONTH, windowOfDays } from '@/navigation/history/periods';
import { BonusesProvider } from '../domain/bonuses_provider';

/** The product for which a bonus is asked, as the back-end numbers it. */
export const BonusSource = { sport: 1, casino: 2 } as const;

/** A bonus that the player has asked for. */
export interface BonusRequestModel {
  id: number;
  /** 0: in process, 2: cancelled; any other has been granted. */
  state: number;
  /** In seconds, as `modified` is. */
  created: number;
  /** Not above 0 while nobody has looked at the request. */
  modified: number;
  bonusSource: number;
}

const readRequests = ({ details }: JsonMap): readonly BonusRequestModel[] =>
  readEach('bonus requests', details, (map) => ({
    id: asInt(map.Id, -1),
    state: asInt(map.State, -1),
    created: asInt(map.Created, -1),
    modified: asInt(map.Modified, -1),
    bonusSource: asInt(map.BonusSource, -1),
  }));

/** The last month, if the player names no days. This command alone takes milliseconds. */
function getClientBonusRequestQuery(dateRange: Period | null): OrbelRequest {
  const { from, to } = windowOfDays(dateRange, LAST_MONTH);
  return {
    command: 'get_client_bonus_requests',
    params: { from_date: from * 1000, to_date: to * 1000 },
    rid: 'GET_CLIENT_BONUS_REQUEST',
  };
}

const IN_PROCESS = 0;
/** How often an open request is looked up: the back-end doesn't tell when it is decided. */
const LOOK_MS = 15_000;

/** Bonuses that the player asks the partner for. */
export class BonusRequestsProvider extends ChangeNotifier {
  /** A `BonusSource`; it stays while the player looks elsewhere. */
  selectedRequestType: number | null = null;
  readonly bonusRequests: FilteredAnswer<Period | null, readonly BonusRequestModel[]>;

  /** `onDecided`: called when a request has been decided, since there may be a new bonus. */
  constructor(
    private readonly orbel: Orbel,
    private readonly onDecided: () => void,
  ) {
    super();
    this.bonusRequests = this.handOn(
      this.own(new FilteredAnswer(orbel, null, getClientBonusRequestQuery, readRequests, 'requests')),
    );
    this.every(LOOK_MS, () => {
      if (this.openCount && this.isHeard && document.visibilityState === 'visible') void this.look();
    });
  }

  private get openCount(): number {
    return this.bonusRequests.data?.filter(({ state }) => state === IN_PROCESS).length ?? 0;
  }

  private async look(): Promise<void> {
    const before = this.openCount;
    await this.bonusRequests.load();
    if (this.openCount < before) this.onDecided();
  }

  select(source: number): void {
    this.selectedRequestType = source;
    this.notifyListeners();
  }

  get dateRange(): Period | null {
    return this.bonusRequests.selectedFilter;
  }

  setDateRange = (dateRange: Period | null): Promise<void> => this.bonusRequests.setSelectedFilter(dateRange);

  async createClientBonusRequest(source: number): Promise<ActOutcome> {
    // The new request must not fall out of the days that are shown.
    if (this.dateRange) await this.setDateRange(null);
    const known = this.bonusRequests.data?.map(({ id }) => id);
    const outcome = await act(
      this.orbel,
      {
        command: 'create_client_bonus_request',
        params: { bonus_source: source },
        rid: 'CREATE_CLIENT_BONUS_REQUEST',
      },
      {
        look: async () =>
          known ? this.bonusRequests.look((all) => all.some(({ id }) => !known.includes(id))) : null,
      },
    );
    void this.bonusRequests.load();
    return outcome;
  }
}

locator.register(
  BonusRequestsProvider,
  () => new BonusRequestsProvider(OrbelSocket, () => void locator.get(BonusesProvider).fullRefresh()),
  'player',
);
