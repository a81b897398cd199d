/*
 * Keeps a rolling list of what goes over the socket and what is fetched, for a debug view to show.
 * Nothing is subscribed before the overlay is toggled for the first time; from then on the
 * recording goes on, also while the overlay is closed. The body of a message is masked before it
 * is stored, and listeners are told of each new record and each change of the view's state.
 */
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { OrbelHub } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { withoutSecrets, withoutSecretsInQuery } from './without_secrets';

export interface NetworkDebugModel {
  id: number;
  time: Date;
  kind: 'sent' | 'got' | 'fetched';
  name: string;
  body: string;
}

/** How many messages are kept: prices come without end. */
const MOST = 300;

/** What goes to the back-ends and comes from them, from the first time that somebody looks. */
export class NetworkDebugProvider extends ChangeNotifier {
  isOldestFirst = true;
  isOverlayShown = false;
  isSearchShown = false;
  searchText = '';
  private records: readonly NetworkDebugModel[] = [];
  private isRecording = false;
  /**
   * Goes on counting after clearLogs, so that an id stays unique as the key of a row.
   */
  private nextId = 0;

  constructor(private readonly orbel: OrbelHub) {
    super();
  }

  get shownRecords(): readonly NetworkDebugModel[] {
    const text = this.searchText.toLowerCase();
    const found = this.records.filter(({ name, body }) => `${name} ${body}`.toLowerCase().includes(text));
    // reverse works in place, which leaves the records alone only because filter has just made a
    // new array.
    return this.isOldestFirst ? found : found.reverse();
  }

  readonly toggleSort = () => this.change({ isOldestFirst: !this.isOldestFirst });
  /**
   * The text is emptied both ways, so a hidden field never goes on filtering the list.
   */
  readonly toggleSearch = () => this.change({ isSearchShown: !this.isSearchShown, searchText: '' });
  readonly search = (searchText: string) => this.change({ searchText });

  readonly toggleOverlay = () => {
    this.record();
    this.change({ isOverlayShown: !this.isOverlayShown });
  };

  readonly clearLogs = () => {
    this.records = [];
    this.notifyListeners();
  };

  private change(
    state: Partial<
      Pick<NetworkDebugProvider, 'isOldestFirst' | 'isOverlayShown' | 'isSearchShown' | 'searchText'>
    >,
  ): void {
    Object.assign(this, state);
    this.notifyListeners();
  }

  private record(): void {
    // toggleOverlay comes here on opening and on closing. Without this guard each message would be
    // listed once more after every toggle.
    if (this.isRecording) return;
    this.isRecording = true;
    this.own(
      this.orbel.sinkSendCommand.subscribe(({ command, params, rid }) =>
        this.add('sent', `${command} ${rid ?? ''}`, params),
      ),
    );
    this.own(
      this.orbel.channelStream.subscribe(({ rid, data, errorCode, error }) =>
        this.add('got', error ? `${rid} failed: ${errorCode}` : rid, data),
      ),
    );
    const observer = new PerformanceObserver((list) => {
      for (const entry of list.getEntries() as PerformanceResourceTiming[]) {
        if (entry.initiatorType !== 'fetch') continue;
        const { name, responseStatus, duration } = entry;
        this.add('fetched', withoutSecretsInQuery(name), { responseStatus, ms: Math.round(duration) });
      }
    });
    // Without the buffered option, fetches that ended before this call are not reported.
    observer.observe({ type: 'resource' });
    this.own(() => observer.disconnect());
  }

  private add(kind: NetworkDebugModel['kind'], name: string, body: JsonMap): void {
    const record = { id: this.nextId++, time: new Date(), kind, name, body: withoutSecrets(body) };
    this.records = [...this.records, record].slice(-MOST);
    this.notifyListeners();
  }
}

locator.register(NetworkDebugProvider, () => new NetworkDebugProvider(OrbelSocket), 'client');
