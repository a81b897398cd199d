import { UserProvider } from '@/account/user_provider';
import { type Report, type Reports, takeReports } from '@/core/analytic/main_analytic';
import { fetchWithin } from '@/core/http/fetch_within';
import type { JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { SessionUserData } from '@/core/session/session_user_data';
import { answer } from './answer';
import { events } from './events';
import { AnalyticsEdition } from './settings';

const TYPING_MS = 5_000;
const ANSWER_MS = 10_000;
/** A service that hangs must not gather requests. */
const MOST_UNDER_WAY = 4;
/** All that a player has done before they say "yes" comes at once. */
const MOST_WAITING = 50;

/** A service that counts. What it can't take is lost: nobody waits for it, and no page learns of it. */
class Sink {
  private underWay = 0;
  private waiting: JsonMap[] = [];

  constructor(private readonly address: () => string) {}

  send(report: JsonMap): void {
    if (this.waiting.length < MOST_WAITING) this.waiting.push(report);
    void this.sendNext();
  }

  private async sendNext(): Promise<void> {
    const address = this.address();
    // A "no" holds for what still waits, too.
    if (!address || answer.isRefused()) this.waiting = [];
    if (this.underWay >= MOST_UNDER_WAY) return;
    const report = this.waiting.shift();
    if (!report) return;
    this.underWay++;
    try {
      const request: RequestInit = {
        method: 'POST',
        // Plain text: for JSON the browser would first ask the service for permission.
        headers: { 'content-type': 'text/plain' },
        body: JSON.stringify(report),
        credentials: 'omit',
        keepalive: true,
        priority: 'low',
      };
      await fetchWithin(ANSWER_MS, address, request, () => {});
    } catch {
      // Many players have such services blocked.
    } finally {
      this.underWay--;
      void this.sendNext();
    }
  }
}

/** "2:00:00.000000", with a minus sign west of Greenwich. */
function timeZone(): string {
  const minutes = -new Date().getTimezoneOffset();
  const [hours, rest] = [Math.floor(Math.abs(minutes) / 60), Math.abs(minutes) % 60];
  return `${minutes < 0 ? '-' : ''}${hours}:${String(rest).padStart(2, '0')}:00.000000`;
}

/** Passes on what features report, once the player has allowed it. */
export class AnalyticService extends ChangeNotifier {
  private readonly firebase = new Sink(() => AnalyticsEdition.firebaseUrl);
  private readonly appsFlyer = new Sink(() =>
    AnalyticsEdition.appsflyerKey ? AnalyticsEdition.appsflyerUrl : '',
  );
  private readonly typed = new Map<keyof Reports, ReturnType<typeof setTimeout>>();
  private userId = '';
  private properties: JsonMap = {};
  private isCounted = answer.isAllowed();

  constructor(user: UserProvider) {
    super();
    if (user.isLoggedIn && user.userModel.id) this.welcome(user);
    this.own(
      user.events.subscribe(({ type }) => {
        if (type === 'loggedIn') this.welcome(user);
        if (type !== 'loggedOut') return;
        this.take(['logout', []]);
        // The next player is somebody else.
        this.userId = '';
        this.properties = {};
      }),
    );
  }

  listen(): void {
    takeReports((report) => this.take(report));
  }

  private welcome({ userModel: { id, gender, balance, sportBonus } }: UserProvider): void {
    this.userId = id;
    this.properties = {
      userid: id,
      currency: SessionUserData.currency,
      gender,
      timezone: timeZone(),
    };
    this.take(['login', [balance, sportBonus]]);
  }

  private take([name, values]: Report): void {
    try {
      const event = (events[name] as (...given: unknown[]) => ReturnType<(typeof events)['login']>)(
        ...values,
      );
      // At a logout the player's "yes" has already gone with them. It was given for this report, too.
      const isFarewell = name === 'logout' && this.isCounted && !answer.isRefused();
      this.isCounted = answer.isAllowed();
      if (!event.isTyping) return this.send(event, isFarewell);
      clearTimeout(this.typed.get(name));
      this.typed.set(
        name,
        setTimeout(() => this.send(event), TYPING_MS),
      );
    } catch (error) {
      log('AnalyticService', `${name} could not be reported`, error);
    }
  }

  private send({ firebase, appsFlyer }: ReturnType<(typeof events)['login']>, isFarewell = false): void {
    if (!isFarewell && !answer.isAllowed()) return;
    const { userId, properties } = this;
    if (firebase) {
      const [name, values = {}] = firebase;
      const parameters = userId ? { ...values, user_id: userId } : values;
      // The player can change the language at any time.
      const locale = userId && { locale: LanguageSystem.getLangCode('short') };
      this.firebase.send({ name, parameters, user_properties: { ...properties, ...locale } });
    }
    if (appsFlyer) {
      const [name, values = {}] = appsFlyer;
      const key = AnalyticsEdition.appsflyerKey;
      this.appsFlyer.send({ key, name, values: { af_user_id: userId || null, ...values } });
    }
  }
}

locator.register(AnalyticService, () => new AnalyticService(locator.get(UserProvider)), 'client');
