import { MobileNetworkChecker } from '../http/mobile_network_checker';
import { locator } from '../locator';
import { ChangeNotifier } from '../notifier';
import { OrbelSocket } from '../orbel/orbel_socket';
import { AppLifecycle } from './app_lifecycle';

export type NetworkStatus = 'on' | 'off';

const RECHECK_MS = 3_000;

/** Whether the internet can be reached. Its return makes the live sockets connect anew. */
export class AppStateProvider extends ChangeNotifier {
  networkStatus: NetworkStatus = 'on';
  private check = 0;
  private recheck: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly hasConnection: () => Promise<boolean>,
    private readonly sockets: { closeSocket(): void }[],
  ) {
    super();
    this.own(AppLifecycle.onConnectivityChange(() => this.checkNetworkDetected()));
    this.own(AppLifecycle.onResume(() => this.checkNetworkDetected()));
    this.own(() => clearTimeout(this.recheck));
    // Opened without network: no event would tell.
    if (!navigator.onLine) void this.checkNetworkDetected();
  }

  async checkNetworkDetected(): Promise<void> {
    const check = ++this.check;
    clearTimeout(this.recheck);
    const connected = await this.hasConnection();
    // A later check knows better.
    if (check !== this.check || this.isDisposed) return;
    // No event tells when a server comes back into reach.
    if (!connected) this.recheck = setTimeout(() => this.checkNetworkDetected(), RECHECK_MS);
    const status = connected ? 'on' : 'off';
    if (status === this.networkStatus) return;
    this.networkStatus = status;
    // A socket can outlive its network by minutes without hearing anything.
    if (connected) for (const socket of this.sockets) socket.closeSocket();
    this.notifyListeners();
  }
}

locator.register(
  AppStateProvider,
  () => new AppStateProvider(MobileNetworkChecker.hasConnection, [OrbelSocket]),
  { eager: true },
);
