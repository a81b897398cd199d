import { ChangeNotifier } from '@/core/notifier';
import { sessionWithin } from '@/core/orbel/new_session';
import { type CustomOrbelAnswer, madeUpError } from '@/core/orbel/orbel_answer';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { CurrentLogin } from './current_login';
import { type LoginOutcome, readOutcome, readTokens } from './login_answer';
import type { Connection } from './login_restorer';
import type { LoginRoad } from './login_steps';

/** How long a line may say nothing at all before it counts as dead. */
const HEARD_MS = 6_000;
/** How long a login waits for a connection. Later the player no longer counts on it. */
const TUNNEL_MS = 60_000;

/** What happens between a tap on "Log in" and its answer. */
export class LoginAttempt extends ChangeNotifier {
  private underWay: { readonly request: OrbelRequest; readonly outcome: Promise<LoginOutcome> } | null = null;

  constructor(
    private readonly orbel: Connection,
    private readonly current: CurrentLogin,
  ) {
    super();
  }

  get isRunning(): boolean {
    return this.underWay !== null;
  }

  /** A second tap gets the answer to the first. A login with other data takes the place of the one before. */
  begin(request: OrbelRequest, isRemembered: boolean, road: LoginRoad = 'login'): Promise<LoginOutcome> {
    if (this.underWay) {
      if (JSON.stringify(this.underWay.request) === JSON.stringify(request)) return this.underWay.outcome;
      // That one may have let somebody in.
      this.current.closeStandingSession();
    }
    const outcome = this.run(request, isRemembered, road);
    this.underWay = { request, outcome };
    this.notifyListeners();
    return outcome;
  }

  private async run(request: OrbelRequest, isRemembered: boolean, road: LoginRoad): Promise<LoginOutcome> {
    const isReplaced = () => this.underWay?.request !== request;
    // Nothing is sent without a session: the hub would keep the request, and it couldn't be taken
    // back when somebody else tries.
    let answer = await (this.orbel.inSession ? this.ask(request) : madeUpError('', 'notSent'));
    // Its line was lost: it goes out once more. To be let in twice does no harm.
    if (answer.madeUp && !this.orbel.inSession) answer = madeUpError('', 'notSent');
    // In a tunnel the player sees why nothing happens: the login goes out at the other end.
    while (!isReplaced() && answer.madeUp === 'notSent' && (await sessionWithin(this.orbel, TUNNEL_MS)))
      if (!isReplaced()) answer = await this.ask(request);
    if (isReplaced()) return { is: 'replaced' };
    this.underWay = null;
    const outcome = readOutcome(answer);
    const login = readTokens(answer.data, isRemembered);
    if (outcome.is === 'in') this.current.enter(login, road);
    else if (outcome.is === 'secondFactor' || outcome.is === 'newPassword') this.current.pending = login;
    this.notifyListeners();
    return outcome;
  }

  /** A line that has died without a word must not hold up the player who waits for the answer. */
  private ask(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const answer = askOrbel(this.orbel, request);
    if (this.orbel.inSession)
      void this.orbel.isHeard(HEARD_MS).then((isHeard) => isHeard || this.current.closeStandingSession());
    return answer;
  }
}
