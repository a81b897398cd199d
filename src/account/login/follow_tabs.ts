import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { Disposer } from '@/core/notifier';
import { endLeftovers } from '@/core/player';
import { type CurrentLogin, findLogin } from './current_login';
import { isBefore, keptLogin, type Login } from './kept_login';
import type { Logout } from './login_events';
import { owedLogouts } from './owed_logouts';

/** Tabs that are awake answer at once. */
const OTHER_TABS_MS = 1_000;

/** Keeps one player in all tabs of the browser: the one who has logged in last. */
export function followTabs(current: CurrentLogin): Disposer {
  const { otherTabs } = current;
  const wakeUp = () => {
    // While this tab was frozen it heard nothing.
    follow(current, findLogin());
    otherTabs.ask();
  };
  const ends = [
    otherTabs.listen(
      (login) => follow(current, login),
      (logout) => {
        if (current.login) current.leave(toldHere(current, logout), true);
      },
      () => current.login && otherTabs.tellLogin(current.login),
    ),
    AppLifecycle.onResume(wakeUp),
    AppLifecycle.onReturn(wakeUp),
  ];
  if (!current.login) ends.push(lookElsewhere(current));
  return () => {
    for (const end of ends) end();
  };
}

/** What another tab says of the login. */
function follow(current: CurrentLogin, login: Login | null): void {
  const own = current.login;
  if (login?.userId === own?.userId) {
    current.login = login;
    // Stored anew: where a login is kept for this tab alone, a reload would come back with a
    // token that is no longer good.
    if (login) keptLogin.write(login);
    return;
  }
  if (login && own && isBefore(login, own)) return;
  const isOtherWallet = own !== null && login?.person === own.person;
  // Two players have logged in at once, in two tabs. Only this one knows the login that has to end.
  if (own && login && !isOtherWallet) owedLogouts.add(own);
  if (own && !isOtherWallet) current.leave({ reason: 'player' }, true);
  if (!login) return;
  // A player who has only changed the wallet keeps their pages, and still hears of what is under way, as in the
  // tab where they have changed it.
  current.isSwitching = isOtherWallet;
  current.closeStandingSession();
  current.enter(login, isOtherWallet ? 'switch' : 'restore', true);
}

/**
 * What this tab tells its player, when another tab says why they are gone. That one may only know what the back-end says,
 * while the player has asked for a break here.
 */
function toldHere(current: CurrentLogin, logout: Logout): Logout {
  const { reason, until } = logout;
  if (reason === 'expired' || reason === 'expiredInUse') return current.endedFor();
  return reason === 'backEnd' || (reason === 'exclusion' && !until) ? current.endedFor(reason) : logout;
}

/**
 * At a start without a login: a player in another tab belongs here, too. If there is none,
 * nothing of a player stays.
 */
function lookElsewhere(current: CurrentLogin): Disposer {
  current.otherTabs.ask();
  const timer = setTimeout(async () => {
    if (await current.isNobodyHere()) endLeftovers();
  }, OTHER_TABS_MS);
  return () => clearTimeout(timer);
}
