import { MobileNetworkChecker } from '../http/mobile_network_checker';
import { locator } from '../locator';
import { ChangeNotifier, type Disposer } from '../notifier';
import type { OrbelHub } from '../orbel/orbel_hub';
import { OrbelSocket } from '../orbel/orbel_socket';
import { AppLifecycle } from './app_lifecycle';

export type NetworkStatus = 'on' | 'off';

const RECHECK_MS = 3_000;
/** How long a living connection may take for a sign of life. */
const HEARD_MS = 3_000;
/** A loss as short as this is no reason to take away what the player reads. */
const PATIENCE_MS = 4_000;
/** Another language or wallet takes a new session, and that some answers: on a slow line it's there only now. */
const RENEWAL_MS = 10_000;
/** How long a player waits for what a tap does without wondering. */
const SLOW_MS = 4_000;
/** After this long in a new session, lists lock what the line hasn't told them anew. */
const FIRST_ANSWERS_MS = 1_000;

/** Whether the back-end can be reached, and what to tell the player when it can't. */
export class AppStateProvider extends ChangeNotifier {
  networkStatus: NetworkStatus = 'on';
  /** What has been out of reach for a while: the network, or the back-end alone. */
  loss: 'network' | 'socket' | null = null;
  /** How many pages of others are in sight. */
  private foreign = 0;
  /** Nothing has come since the player's last tap. That is no loss yet, but has to be said. */
  isSlow = false;
  /** A tap is being followed until the line answers: others meanwhile need no question of their own. */
  private isAwaited = false;
  /** The page has slept, or a session has just begun: what is on screen may be from before. */
  private isInDoubt = false;
  private trust: ReturnType<typeof setTimeout> | undefined;
  /** When the session began, by `performance.now()`. The first one isn't noted: there are no older prices. */
  private sessionSince = Number.NEGATIVE_INFINITY;
  private check = 0;
  private recheck: ReturnType<typeof setTimeout> | undefined;
  private patience: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly hasConnection: () => Promise<boolean>,
    private readonly line: Pick<
      OrbelHub,
      | 'closeSocket'
      | 'inSession'
      | 'isAnswering'
      | 'isHeard'
      | 'isHoldingBack'
      | 'isRenewing'
      | 'reconnectNow'
      | 'sessions'
      | 'socketEnable'
    >,
  ) {
    super();
    this.own(AppLifecycle.onConnectivityChange(() => this.checkNetworkDetected()));
    this.own(AppLifecycle.onWake(() => this.wake()));
    this.own(
      AppLifecycle.onResume(() => {
        this.forgetLoss();
        this.wake();
      }),
    );
    this.own(
      line.socketEnable.addListener(() => {
        clearTimeout(this.trust);
        if (line.socketEnable.value) {
          this.sessionSince = performance.now();
          // A message that waited for the page to wake may have ended the doubt, though the line was dying.
          this.isInDoubt = line.sessions > 1;
          this.trustSoon();
          if (navigator.onLine) this.believeNetwork();
        }
        this.update();
      }),
    );
    this.own(line.isHoldingBack.addListener(() => this.notifyListeners()));
    this.own(() => clearTimeout(this.trust));
    this.own(() => clearTimeout(this.recheck));
    this.own(() => clearTimeout(this.patience));
    // The connection may be missing already, which no event would tell: a network may refuse sockets, or the
    // client was opened without any network.
    this.update();
    if (!navigator.onLine) void this.checkNetworkDetected();
  }

  /** Whether a page of others is in sight. The client can't know what the player does there. */
  get isForeignInSight(): boolean {
    return this.foreign > 0;
  }

  /** The loss that covers every page, except those of others. */
  get cover(): 'network' | 'socket' | null {
    return this.isForeignInSight ? null : this.loss;
  }

  /**
   * Call it when a page of others comes into sight, like a game or a payment, which goes on without this
   * connection. Call the disposer when that page is out of sight.
   */
  readonly spareForeignPage = (): Disposer => {
    const change = (by: number) => {
      this.foreign += by;
      this.notifyListeners();
    };
    change(1);
    return () => change(-1);
  };

  get isConnected(): boolean {
    return this.trouble === null;
  }

  /** False from the first moment of a loss, and after a sleep: prices on screen may be old, and can't be taken. */
  get isUpToDate(): boolean {
    return this.isConnected && !this.isInDoubt;
  }

  /**
   * True after a sleep, in a short loss and in a new session, until prices and offers are up to date and orders leave
   * at once: the buttons that bet and cash out wait for that. Not once the player is told that the connection is lost.
   */
  get isWakingUp(): boolean {
    return (!this.isUpToDate || this.line.isHoldingBack.value) && !this.loss;
  }

  /** The player has tapped, and may wait for what comes of it. */
  readonly onTap = async (): Promise<void> => {
    if (this.isAwaited || !this.line.inSession) return;
    this.isAwaited = true;
    while (!(await this.line.isAnswering(SLOW_MS)) && this.line.inSession && !this.isDisposed)
      this.setSlow(true);
    this.isAwaited = false;
    this.setSlow(false);
  };

  private setSlow(isSlow: boolean): void {
    if (isSlow === this.isSlow) return;
    this.isSlow = isSlow;
    this.notifyListeners();
  }

  async checkNetworkDetected(): Promise<void> {
    const check = ++this.check;
    clearTimeout(this.recheck);
    const { sessions } = this.line;
    const heard = this.line.isHeard(HEARD_MS);
    void heard.then((isHeard) => isHeard && this.trustSoon());
    // The host of the client's files can hang by itself: a connection on which something is heard proves the network.
    const connected = await oneIsTrue([heard, this.hasConnection()]);
    // A later check is under way or has ended: its answer counts.
    if (check !== this.check || this.isDisposed) return;
    // No event tells when a server comes back into reach.
    if (!connected) this.recheck = setTimeout(() => this.checkNetworkDetected(), RECHECK_MS);
    this.networkStatus = connected ? 'on' : 'off';
    this.update();
    if (!connected || (await heard) || check !== this.check) return;
    // A socket can outlive its network by minutes without hearing anything. But the next
    // session may have begun meanwhile.
    if (this.line.inSession && this.line.sessions === sessions) this.line.closeSocket();
    else this.line.reconnectNow();
  }

  /** In a tunnel, browsers often still name a network. Once it leads anywhere again, the line is tried at once. */
  private async doubtNetwork(): Promise<void> {
    if (!(await this.hasConnection()) && this.loss) void this.checkNetworkDetected();
  }

  /** A session that begins proves the network: a check from before it no longer counts. */
  private believeNetwork(): void {
    this.check++;
    clearTimeout(this.recheck);
    this.networkStatus = 'on';
  }

  /** A line that was lost out of sight is mostly back in a moment: players first see their page, and not the notice. */
  private forgetLoss(): void {
    if (!navigator.onLine) return;
    clearTimeout(this.patience);
    this.patience = undefined;
    this.loss = null;
    this.update();
  }

  private wake(): void {
    clearTimeout(this.trust);
    this.isInDoubt = this.line.sessions > 0;
    this.notifyListeners();
    // Out of sight, a lost line is tried rarely. The check below may wait in vain for the host of the files.
    this.line.reconnectNow();
    void this.checkNetworkDetected();
  }

  /** Until the first answers of a new session are here, the prices are still those from before it. */
  private trustSoon(): void {
    clearTimeout(this.trust);
    const rest = this.sessionSince + FIRST_ANSWERS_MS - performance.now();
    if (rest > 0) this.trust = setTimeout(() => this.trustAgain(), rest);
    else this.trustAgain();
  }

  private trustAgain(): void {
    if (!this.isInDoubt) return;
    this.isInDoubt = false;
    this.notifyListeners();
  }

  private get trouble() {
    if (this.networkStatus === 'off') return 'network';
    return this.line.socketEnable.value ? null : 'socket';
  }

  private update(): void {
    if (!this.trouble) {
      clearTimeout(this.patience);
      this.patience = undefined;
      this.loss = null;
    } else if (this.loss) this.loss = this.trouble;
    else
      this.patience ??= setTimeout(
        () => {
          this.loss = this.trouble;
          this.notifyListeners();
          void this.doubtNetwork();
        },
        this.line.isRenewing ? RENEWAL_MS : PATIENCE_MS,
      );
    this.notifyListeners();
  }
}

const oneIsTrue = (questions: Promise<boolean>[]): Promise<boolean> =>
  Promise.any(questions.map(async (question) => (await question) || Promise.reject())).catch(() => false);

locator.register(
  AppStateProvider,
  () => new AppStateProvider(MobileNetworkChecker.hasConnection, OrbelSocket),
  'client',
  { eager: true },
);
