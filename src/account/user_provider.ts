import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { Viewer } from '@/core/cms/audience';
import { PartnerBasics } from '@/core/config/partner_basics';
import { asFlag, asId, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { beginAnew, beginPlayer, endLeftovers, endPlayer, isStillHere } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { Subject } from '@/core/subject';
import { now } from '@/core/time/now';
import { pause } from '@/values/pause';
import {
  createChildSession,
  createParentSession,
  loginQuery,
  logoutQuery,
  restoreLogin,
} from './account_queries';
import { breakMark } from './break_mark';
import {
  isBefore,
  keptLogin,
  type Login,
  type Logout,
  type LogoutReason,
  OtherTabs,
  owedLogouts,
} from './kept_login';
import {
  endsLogin,
  type LoginOutcome,
  readOutcome,
  readTokens,
  renewed,
  speaksOfExclusion,
} from './login_answer';
import { LoginAttempt } from './login_attempt';
import { type Connection, LoginRestorer } from './login_restorer';
import type { LoginRoad } from './login_steps';
import { pushToken } from './push_token';
import { NOBODY, type UserModel } from './user_model';
import { UserRecord } from './user_record';

export type UserEvent =
  /** With the record there. Once for each player, however they came in. */
  | { type: 'loggedIn'; road: LoginRoad }
  /** Nothing of the player is left by now. */
  | ({ type: 'loggedOut' } & Logout)
  /** The player is logged out here, but the back-end would not take part in it. */
  | { type: 'logoutRefused' }
  /** A login that was kept owes a code again, or a new password. */
  | { type: 'asked'; outcome: LoginOutcome; username: string };

/** Tabs that are awake answer at once. */
const OTHER_TABS_MS = 1_000;
/** How much later than a refusal here another tab can say what has become of the login. */
const WORD_MS = 2_000;
const LOOK_MS = 100;
const TOKEN_GONE = '1002';
const SESSION_GONE = '1006';

/** A login that was kept for this tab alone ends with what its player had in all of them. */
function readLogin(): Login | null {
  const login = keptLogin.read();
  if (isStillHere()) return login;
  if (login && !login.isRemembered) owedLogouts.add(login);
  return keptLogin.read();
}

/** The one place that knows whether a player is logged in, and who it is. */
export class UserProvider extends ChangeNotifier {
  userModel: UserModel = NOBODY;
  isSwitchingSession = false;
  readonly events = new Subject<UserEvent>();
  /** For whoever was loaded too late to hear it. */
  latestEvent: UserEvent | null = null;
  /** What live updates say beside the record: reviewed and settled bets, for instance. */
  readonly news = new Subject<JsonMap>();

  private login: Login | null = readLogin();
  /** Has given the password, and owes a code or a new password. Never stored. */
  private pending: Login | null = null;
  private record: UserRecord | null = null;
  private reasonToExpect: LogoutReason | null = null;
  private hasStranger = false;
  private lastRoad: LoginRoad = 'restore';
  private readonly restorer: LoginRestorer;
  private readonly attempt: LoginAttempt;
  private readonly otherTabs = new OtherTabs();

  constructor(private readonly orbel: Connection) {
    super();
    this.events.subscribe((event) => {
      this.latestEvent = event;
    });
    this.restorer = new LoginRestorer(orbel, {
      login: () => (this.isDisposed ? null : (this.pending ?? this.login)),
      onAnswer: (login, answer) => this.judge(login, answer),
    });
    this.attempt = this.handOn(
      new LoginAttempt(orbel, {
        onOutcome: (outcome, login, road) => {
          if (outcome.is === 'in') this.enter(login, road);
          else if (outcome.is === 'secondFactor' || outcome.is === 'newPassword') this.pending = login;
        },
        closeStandingSession: () => this.closeStandingSession(),
      }),
    );
    this.own(orbel.addSessionStep(this.restorer.begin));
    this.own(orbel.channelStream.subscribe((answer) => this.checkToken(answer)));
    this.own(
      this.otherTabs.listen(
        (login) => this.follow(login),
        (logout) => {
          const isExpired = logout.reason === 'expired' || logout.reason === 'expiredInUse';
          if (this.login) this.leave(isExpired ? { reason: this.expired } : logout, true);
        },
        () => this.login && this.otherTabs.tellLogin(this.login),
      ),
    );
    // While this tab was frozen it heard nothing.
    for (const listen of [AppLifecycle.onResume, AppLifecycle.onReturn]) {
      this.own(
        listen(() => {
          this.follow(readLogin());
          this.otherTabs.ask();
        }),
      );
    }
    this.own(() => this.record?.dispose());
    if (this.login) {
      beginPlayer(this.login.person, this.login.userId);
      this.otherTabs.hold();
      keptLogin.write(this.login);
      this.followRecord('restore', this.login);
    } else this.lookElsewhere();
  }

  /** For content that is meant for some: who is logged in is no guest, also before their record has come. */
  get viewer(): Viewer {
    if (!this.isLoggedIn) return { ...this.userModel, isOnBreak: breakMark.isSet };
    return this.userModel.id ? this.userModel : { ...this.userModel, id: 'player' };
  }

  /** True also before the back-end has confirmed it: without a network a player stays logged in. */
  get isLoggedIn(): boolean {
    return this.login !== null;
  }

  /** A login is under way. */
  get loadingLogin(): boolean {
    return this.attempt.isRunning;
  }

  /** Whether somebody was at it is another matter in each tab. */
  private get expired(): LogoutReason {
    return this.userModel === NOBODY ? 'expired' : 'expiredInUse';
  }

  /** While a child account is used, the currency of the account above it. A main account may name its own. */
  get parentCurrency(): string {
    const { parentCurrency = '' } = this.login ?? {};
    return parentCurrency === this.userModel.currency ? '' : parentCurrency;
  }

  /** How they have come in; null while nobody is. */
  get road(): LoginRoad | null {
    return this.login && this.lastRoad;
  }

  readonly loginWithPassword = (
    username: string,
    password: string,
    road?: LoginRoad,
  ): Promise<LoginOutcome> => this.loginByRequestData({ username, password }, true, road);

  loginByRequestData(data: JsonMap, isRemembered: boolean, road?: LoginRoad): Promise<LoginOutcome> {
    return this.attempt.begin(
      loginQuery({ ...data, encrypted_token: isRemembered || '' }),
      isRemembered,
      road,
    );
  }

  /** With what another page has handed over. The caller knows that this very player has been waiting for it. */
  restoreUserLogin(authToken: string, userId: string): Promise<LoginOutcome> {
    return this.attempt.begin(restoreLogin({ authToken, userId, jweToken: '' }), true);
  }

  /** Somebody has given their password, and owes a code or a new one. */
  get isOwing(): boolean {
    return this.pending !== null;
  }

  /** What was owed beside the password has been given. */
  completeLogin(): void {
    if (this.pending) this.enter(this.pending, 'login');
  }

  /** It won't be given. Whoever is logged in stays so. */
  async giveUpLogin(): Promise<void> {
    const { pending } = this;
    if (!pending) return;
    await this.end(pending, () => {
      this.pending = null;
      this.closeStandingSession();
    });
  }

  /** Wipes at once: what the player wants gone must not wait for a network. The back-end hears of it as soon as it can. */
  async logOutUser(reason: LogoutReason = 'player', until?: number): Promise<void> {
    if (!this.login) return this.giveUpLogin();
    const isRefused = await this.end(this.login, () => this.leave({ reason, until }));
    if (isRefused && reason === 'player') this.events.next({ type: 'logoutRefused' });
  }

  /**
   * For what will end the login, like a break, as long as its answer is missing: a refused login may be all that the player
   * hears of it, and they are told this reason then.
   */
  expectLogout(reason: LogoutReason | null): void {
    this.reasonToExpect = reason;
  }

  /** The back-end says of who has just tried to log in that they have shut themselves out. */
  noteBreak(): void {
    breakMark.set();
    this.notifyListeners();
  }

  /** Reads the record anew, for what no update tells. */
  getUserData(): void {
    this.record?.ask();
  }

  /** For who is about to see the other wallets. */
  getWalletsInfo(): void {
    void this.record?.getWalletsInfo();
  }

  /** What the player has changed, and the back-end has taken. */
  applyPatch(changes: JsonMap): void {
    this.record?.patch(changes);
  }

  getParentSession = (): Promise<CustomOrbelAnswer> => this.switchSession(createParentSession());

  /** Goes over to the player's account in another currency. An error is for the caller to show. */
  getChildSession = (currencyId?: string): Promise<CustomOrbelAnswer> =>
    this.switchSession(createChildSession(currencyId));

  /** A session has one player at most: whoever comes after somebody else, or was let in elsewhere, begins a new one. */
  private enter(login: Login, road: LoginRoad, isElsewhere = false): void {
    // Somebody else's things must not stay for the next player.
    if (this.login && road !== 'switch') {
      owedLogouts.add(this.login);
      this.leave({ reason: 'player' });
    } else if (this.pending && this.pending.userId !== login.userId) this.closeStandingSession();
    breakMark.remove();
    this.pending = null;
    this.login = login;
    this.lastRoad = road;
    this.otherTabs.hold();
    const hasOpenEnds = beginPlayer(login.person, login.userId);
    keptLogin.write(login);
    if (hasOpenEnds) beginAnew();
    this.followRecord(road, login);
    this.notifyListeners();
    if (!isElsewhere) this.otherTabs.tellLogin(login);
    // In one that is still to come, all is asked for anyway.
    if (this.orbel.inSession) this.orbel.announceLogin();
  }

  /** `isElsewhere`: what all tabs share belongs to the one where it has happened, and perhaps to the next player by now. */
  private leave(logout: Logout, isElsewhere = false): void {
    this.record?.dispose();
    this.record = this.login = this.pending = this.reasonToExpect = null;
    this.userModel = NOBODY;
    this.isSwitchingSession = false;
    breakMark.setAfter(logout.reason);
    SessionUserData.currency = PartnerBasics.currency;
    this.closeStandingSession();
    endPlayer(isElsewhere);
    this.otherTabs.release();
    if (!isElsewhere) this.otherTabs.tellLogout(logout);
    this.notifyListeners();
    this.events.next({ type: 'loggedOut', ...logout });
  }

  /** `leave` goes on here at once. True when the back-end would not take part in it. */
  private async end(login: Login, leave: () => void): Promise<boolean> {
    owedLogouts.add(login);
    const answered = this.orbel.inSession ? askOrbel(this.orbel, logoutQuery(pushToken.read())) : undefined;
    leave();
    const answer = await answered;
    if (!answer || answer.madeUp) return false;
    if (answer.error && !endsLogin(answer.errorCode)) return true;
    owedLogouts.remove(login);
    return false;
  }

  /** One that is still being made stays, and begins with whoever is here by then. */
  private closeStandingSession(): void {
    if (this.orbel.inSession) this.orbel.closeSocket();
  }

  /** Only a word of the back-end on the login itself ends it. */
  private async judge(login: Login, answer: CustomOrbelAnswer): Promise<'again' | undefined> {
    const outcome = readOutcome(answer);
    const tokens = readTokens(answer.data, login.isRemembered);
    if (this.pending) {
      this.pending = outcome.is === 'refused' ? null : renewed(this.pending, tokens);
      return;
    }
    if (outcome.is === 'in') return this.renew(renewed(login, tokens));
    if (await this.hasNewer(login, outcome.is === 'refused')) return 'again';
    const isExcluded = outcome.is === 'refused' && speaksOfExclusion(outcome.code);
    const { username = '' } = this.login ?? login;
    this.leave({ reason: isExcluded ? 'exclusion' : (this.reasonToExpect ?? this.expired) });
    // A code by message belongs to a whole login: nobody could give it for this one.
    if (outcome.is === 'refused' || outcome.is === 'smsCode') return;
    this.pending = { ...renewed(login, tokens), since: now() };
    this.events.next({ type: 'asked', outcome, username });
  }

  /**
   * Another tab may have been first, and got a new token for the one that both had, or have had the player shut out and
   * know until when. The refusal here can arrive before its word does. True also when the player has changed meanwhile.
   */
  private async hasNewer(login: Login, isAwaited: boolean): Promise<boolean> {
    const end = performance.now() + (isAwaited && (await this.otherTabs.havePlayer()) ? WORD_MS : 0);
    for (;;) {
      if (this.login?.userId !== login.userId) return true;
      const kept = keptLogin.read();
      if (kept?.userId === login.userId && kept.authToken !== login.authToken) {
        this.login = kept;
        return true;
      }
      if (performance.now() >= end) return false;
      await pause(LOOK_MS);
    }
  }

  /** Of the account that they have logged in to: in the others it is another one. */
  private keepName({ username }: UserModel): void {
    const { login } = this;
    // Another tab may have got a new token, and this one not heard of it yet.
    if (!login || login.username || keptLogin.read()?.authToken !== login.authToken) return;
    this.login = { ...login, username };
    keptLogin.write(this.login);
  }

  private renew(login: Login): undefined {
    this.reasonToExpect = null;
    if (login.authToken === this.login?.authToken && login.jweToken === this.login.jweToken) return;
    this.login = login;
    keptLogin.write(login);
    this.otherTabs.tellLogin(login);
  }

  /** The code also means a wrong password, so the login itself is asked whether it is still good. */
  private checkToken({ errorCode, madeUp }: CustomOrbelAnswer): void {
    if (errorCode !== TOKEN_GONE || madeUp || !this.login || this.loadingLogin || this.restorer.isRunning)
      return;
    void this.restorer.restore(this.orbel);
  }

  private async switchSession(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const userId = this.login?.userId;
    this.isSwitchingSession = true;
    this.notifyListeners();
    const answer = await askOrbel(this.orbel, request);
    const { Token, UserId, ParentCurrency } = asMap(answer.data.details);
    // Another player may be there by now.
    if (!this.login || this.login.userId !== userId) return answer;
    if (answer.error || !asText(Token) || !asId(UserId)) {
      this.isSwitchingSession = false;
      this.notifyListeners();
      if (answer.errorCode === SESSION_GONE) this.leave({ reason: 'expiredInUse' });
      return answer;
    }
    const own = { authToken: asText(Token), userId: asId(UserId), parentCurrency: asText(ParentCurrency) };
    this.closeStandingSession();
    this.enter({ ...this.login, ...own, jweToken: '', since: now() }, 'switch');
    return answer;
  }

  private followRecord(road: LoginRoad, { userId }: Login): void {
    this.record?.dispose();
    let isNew = true;
    const show = (user: UserModel) => {
      this.userModel = user;
      this.notifyListeners();
    };
    this.record = new UserRecord(this.orbel, userId, {
      onRecord: (user) => {
        this.hasStranger = false;
        SessionUserData.currency = user.currency || PartnerBasics.currency;
        this.isSwitchingSession = false;
        this.keepName(user);
        show(user);
        if (!isNew) return;
        isNew = false;
        this.events.next({ type: 'loggedIn', road });
        void import('./login_steps').then(({ runLoginSteps }) =>
          runLoginSteps({ road, user }, () => !this.isDisposed && this.login?.userId === userId),
        );
      },
      onChange: show,
      onNews: (changes) => {
        if (asFlag(changes.logout)) void this.logOutUser(this.reasonToExpect ?? 'backEnd');
        else this.news.next(changes);
      },
      onRefused: async () => {
        if (this.orbel.inSession && !this.restorer.isRunning) await this.restorer.restore(this.orbel);
      },
      onStranger: () => {
        // Once it may be this session that was mixed up; twice it is the login.
        if (this.hasStranger) return this.leave({ reason: 'expiredInUse' });
        this.hasStranger = true;
        this.closeStandingSession();
      },
    });
  }

  /** Whoever came last, in whichever tab, has all of them. */
  private follow(login: Login | null): void {
    const own = this.login;
    if (login && own && login.userId !== own.userId && isBefore(login, own)) return;
    if (login?.userId === own?.userId) {
      this.login = login;
      // Where a login is this tab's alone, a reload would come back with a token that is good no more.
      if (login) keptLogin.write(login);
      return;
    }
    const isOtherWallet = own !== null && login?.person === own.person;
    // Of two who came in at once, nobody else knows the login that gives way.
    if (own && login && !isOtherWallet) owedLogouts.add(own);
    if (own && !isOtherWallet) this.leave({ reason: 'player' }, true);
    if (!login) return;
    // Their pages stay, and what is under way is still told, as in the tab where they have gone over.
    this.isSwitchingSession = isOtherWallet;
    this.closeStandingSession();
    this.enter(login, isOtherWallet ? 'switch' : 'restore', true);
  }

  /** At a start without a login: who is in another tab belongs here, too. If there is nobody, nothing of a player stays. */
  private lookElsewhere(): void {
    this.otherTabs.ask();
    const timer = setTimeout(async () => {
      if (await this.isNobodyHere()) endLeftovers();
    }, OTHER_TABS_MS);
    this.own(() => clearTimeout(timer));
  }

  /** Neither here nor in any other tab, be it awake or not. */
  async isNobodyHere(): Promise<boolean> {
    return !(await this.otherTabs.havePlayer()) && !this.login && !this.pending;
  }
}

locator.register(UserProvider, () => new UserProvider(OrbelSocket), 'client');
