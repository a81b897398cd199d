import { Subject } from 'rxjs';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { Viewer } from '@/core/cms/audience';
import { PartnerConfig } from '@/core/config/partner_config';
import { asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel, OrbelHub } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { endPlayer } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { TabStore } from '@/core/storage/tab_store';
import {
  createChildSession,
  createParentSession,
  getClientInfoQuery,
  loginQuery,
  logoutQuery,
  restoreLogin,
  updateClientInfoQuery,
  updateSubscribe,
} from './account_queries';
import { keptLogin, type Login, OtherTabs } from './kept_login';
import { type LoginOutcome, readOutcome, readTokens } from './login_answer';
import type { LoginRoad } from './login_steps';
import { type ClientInfoModel, readClientInfo, type SubscribesModel } from './player_details';
import { idText, NOBODY, type UserModel } from './user_model';
import { UserRecord } from './user_record';

export type LogoutReason =
  | 'player'
  /** The back-end has said so in the middle of things. */
  | 'backEnd'
  /** The login that was kept is no longer good: noticed at the start, or while the player was at it. */
  | 'expired'
  | 'expiredInUse';

export type UserEvent =
  /** With the record there. Once for each player, however they came in. */
  | { type: 'loggedIn'; road: LoginRoad }
  /** Nothing of the player is left by now. */
  | { type: 'loggedOut'; reason: LogoutReason }
  /** The player is logged out here, but the back-end would not take part in it. */
  | { type: 'logoutRefused' }
  /** A login that was kept owes a code again, or a new password. */
  | { type: 'asked'; outcome: LoginOutcome };

type Connection = Orbel & Pick<OrbelHub, 'addSessionStep' | 'closeSocket'>;

const TOKEN_GONE = '1002';
const SESSION_GONE = '1006';

/** The one place that knows whether a player is logged in, and who it is. */
export class UserProvider extends ChangeNotifier {
  userModel: UserModel = NOBODY;
  /** A login is under way. */
  loadingLogin = false;
  isSwitchingSession = false;
  readonly events = new Subject<UserEvent>();
  /** What live updates say beside the record: reviewed and settled bets, for instance. */
  readonly news = new Subject<JsonMap>();

  private login: Login | null = keptLogin.read();
  /** Has given the password, and owes a code or a new password. Never stored. */
  private pending: Login | null = null;
  private record: UserRecord | null = null;
  private attempt: Promise<LoginOutcome> | null = null;
  private restoring = 0;
  private readonly otherTabs = new OtherTabs<LogoutReason>();

  constructor(private readonly orbel: Connection) {
    super();
    this.own(orbel.addSessionStep((session) => this.restore(session)));
    this.own(orbel.channelStream.subscribe((answer) => this.checkToken(answer)));
    this.own(
      this.otherTabs.listen(
        (login) => this.follow(login),
        (reason) => this.login && this.leave(reason, false),
        () => this.login && this.otherTabs.tell(this.login),
      ),
    );
    // While this tab was frozen it heard nothing.
    for (const listen of [AppLifecycle.onResume, AppLifecycle.onReturn]) {
      this.own(listen(() => this.follow(keptLogin.read())));
    }
    this.own(() => this.record?.dispose());
    if (this.login) this.followRecord('restore', this.login);
    else this.otherTabs.tell('who');
  }

  /** For content that is meant for some: who is logged in is no guest, also before their record has come. */
  get viewer(): Viewer {
    return this.userModel.id || !this.isLoggedIn ? this.userModel : { ...this.userModel, id: 'player' };
  }

  /** True also before the back-end has confirmed it: without a network a player stays logged in. */
  get isLoggedIn(): boolean {
    return this.login !== null;
  }

  /** While a child account is used, the currency of the account above it. */
  get parentCurrency(): string {
    return this.login?.parentCurrency ?? '';
  }

  readonly loginWithPassword = (username: string, password: string): Promise<LoginOutcome> =>
    this.loginByRequestData({ username, password }, true);

  /** A second tap gets the answer to the first. */
  loginByRequestData(data: JsonMap, isRemembered: boolean): Promise<LoginOutcome> {
    const request = loginQuery({ ...data, encrypted_token: isRemembered || '' });
    this.attempt ??= this.tryLogin(request, isRemembered);
    return this.attempt;
  }

  /** With what another page has handed over. The caller knows that this very player has been waiting for it. */
  restoreUserLogin(authToken: string, userId: string): Promise<LoginOutcome> {
    const given = { authToken, userId, jweToken: '', isRemembered: true, parentCurrency: '' };
    this.attempt ??= this.tryLogin(restoreLogin(given), true);
    return this.attempt;
  }

  /** What was owed beside the password has been given. */
  completeLogin(): void {
    if (this.pending) this.enter(this.pending, 'login');
  }

  /** Wipes first: what the player wants gone must not wait for a network. */
  async logOutUser(reason: LogoutReason = 'player'): Promise<void> {
    if (!this.login && !this.pending) return;
    if (this.login) this.leave(reason);
    this.pending = null;
    const answer = await askOrbel(this.orbel, logoutQuery());
    if (answer.error && !answer.madeUp && reason === 'player') this.events.next({ type: 'logoutRefused' });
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

  /** An error is for the caller to show, as it is of the two below. */
  async updateSubscription(consents: SubscribesModel, password: string): Promise<CustomOrbelAnswer> {
    const { id } = this.userModel;
    const answer = await askOrbel(this.orbel, updateSubscribe(consents, password));
    if (!answer.error && this.userModel.id === id) this.applyPatch(consents);
    return answer;
  }

  /** Null when the back-end can't say. */
  async getClientInfo(): Promise<ClientInfoModel | null> {
    const { error, data } = await askOrbel(this.orbel, getClientInfoQuery());
    return error ? null : readClientInfo(data);
  }

  updateClientInfo = (info: ClientInfoModel): Promise<CustomOrbelAnswer> =>
    askOrbel(this.orbel, updateClientInfoQuery(info));

  getParentSession = (): Promise<CustomOrbelAnswer> => this.switchSession(createParentSession());

  /** Goes over to the player's account in another currency. An error is for the caller to show. */
  getChildSession = (currencyId?: string): Promise<CustomOrbelAnswer> =>
    this.switchSession(createChildSession(currencyId));

  private async tryLogin(request: OrbelRequest, isRemembered: boolean): Promise<LoginOutcome> {
    this.loadingLogin = true;
    this.notifyListeners();
    const answer = await askOrbel(this.orbel, request);
    this.attempt = null;
    this.loadingLogin = false;
    const outcome = readOutcome(answer);
    const tokens = readTokens(answer.data, isRemembered);
    if (outcome.is === 'in') this.enter(tokens, 'login');
    else if (outcome.is === 'secondFactor' || outcome.is === 'newPassword') this.pending = tokens;
    this.notifyListeners();
    return outcome;
  }

  private enter(login: Login, road: LoginRoad): void {
    // Somebody else's things must not stay for the next player.
    if (this.login && road === 'login') this.leave('player');
    this.pending = null;
    this.login = login;
    keptLogin.write(login);
    this.followRecord(road, login);
    this.notifyListeners();
    if (road !== 'restore') this.otherTabs.tell(login);
  }

  private leave(reason: LogoutReason, isNews = true): void {
    this.record?.dispose();
    this.record = this.login = this.pending = null;
    this.userModel = NOBODY;
    this.isSwitchingSession = false;
    SessionUserData.currency = PartnerConfig.currency;
    endPlayer();
    if (isNews) this.otherTabs.tell(reason);
    this.notifyListeners();
    this.events.next({ type: 'loggedOut', reason });
  }

  /** A new session knows nobody. Only a refusal by the back-end itself ends the login, never a lost answer. */
  private async restore(session: Orbel): Promise<void> {
    const login = this.pending ?? this.login;
    if (!login) return;
    this.restoring++;
    const answer = await askOrbel(session, restoreLogin(login));
    this.restoring--;
    if (answer.madeUp || login.authToken !== (this.pending ?? this.login)?.authToken) return;
    const outcome = readOutcome(answer);
    if (this.pending) {
      if (outcome.is === 'refused') this.pending = null;
      return;
    }
    const tokens = readTokens(answer.data, login.isRemembered);
    if (outcome.is === 'in') return this.renew(login, tokens);
    const kept = keptLogin.read();
    if (kept?.userId === login.userId && kept.authToken !== login.authToken) {
      // Another tab was first, and has got a new token for the one that both had.
      this.login = kept;
      return this.restore(session);
    }
    this.leave(this.userModel === NOBODY ? 'expired' : 'expiredInUse');
    if (outcome.is === 'refused') return;
    this.pending = tokens;
    this.events.next({ type: 'asked', outcome });
  }

  /** The back-end may give new tokens for old ones. */
  private renew(login: Login, { authToken, jweToken }: Login): void {
    if (authToken === login.authToken) return;
    this.login = { ...login, authToken, jweToken };
    keptLogin.write(this.login);
    this.otherTabs.tell(this.login);
  }

  /** The code also means a wrong password, so the login itself is asked whether it is still good. */
  private checkToken({ errorCode, madeUp }: CustomOrbelAnswer): void {
    if (errorCode !== TOKEN_GONE || madeUp || !this.login || this.attempt || this.restoring) return;
    void this.restore(this.orbel);
  }

  private async switchSession(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const userId = this.login?.userId;
    this.isSwitchingSession = true;
    this.notifyListeners();
    const answer = await askOrbel(this.orbel, request);
    const { Token, UserId, ParentCurrency } = asMap(answer.data.details);
    // Another player may be there by now.
    if (!this.login || this.login.userId !== userId) return answer;
    if (answer.error || !asText(Token) || !idText(UserId)) {
      this.isSwitchingSession = false;
      this.notifyListeners();
      if (answer.errorCode === SESSION_GONE) this.leave('expiredInUse');
      return answer;
    }
    const own = { authToken: asText(Token), userId: idText(UserId), parentCurrency: asText(ParentCurrency) };
    this.enter({ ...this.login, ...own, jweToken: '' }, 'switch');
    // What is subscribed to belongs to the other account: a new session asks for everything again.
    this.orbel.closeSocket();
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
        SessionUserData.currency = user.currency || PartnerConfig.currency;
        this.isSwitchingSession = false;
        show(user);
        if (!isNew) return;
        isNew = false;
        this.events.next({ type: 'loggedIn', road });
        void import('./login_steps').then(({ runLoginSteps }) =>
          runLoginSteps({ road, user }, () => this.login?.userId === userId),
        );
      },
      onChange: show,
      onNews: (changes) => {
        if (changes.logout === true) void this.logOutUser('backEnd');
        else this.news.next(changes);
      },
      onRefused: async () => {
        if (this.orbel.inSession) await this.restore(this.orbel);
      },
    });
  }

  private follow(login: Login | null): void {
    if (login && login.userId === this.login?.userId) {
      this.login = login;
      return;
    }
    if (this.login && login) {
      // What is stored by now belongs to the other player: wiping it here would rob them.
      TabStore.endPlayer();
      return location.reload();
    }
    if (this.login) this.leave('player', false);
    if (!login) return;
    this.enter(login, 'restore');
    if (this.orbel.inSession) void this.restore(this.orbel);
  }
}

locator.register(UserProvider, () => new UserProvider(OrbelSocket), 'client');
