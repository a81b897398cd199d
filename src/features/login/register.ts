import { addLoginStep } from '@/account/login_steps';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SessionDurationService } from './presentation/after_login/session_duration_service';
import { SessionNotices } from './presentation/after_login/session_notices';

// What follows a login is fetched then: most starts need none of it.
addLoginStep('terms', async ({ user }) =>
  (await import('./presentation/after_login/terms_check')).checkUserAcceptedVersion(user),
);
addLoginStep('remainingTime', async () =>
  (await import('./presentation/after_login/remaining_time')).checkRemainingTime(),
);
addLoginStep('lowBalance', async (moment) =>
  (await import('./presentation/after_login/low_balance')).showLowBalance(moment),
);

locator.register(SessionNotices, () => new SessionNotices(locator.get(UserProvider)), { eager: true });
locator.register(
  SessionDurationService,
  () => new SessionDurationService(locator.get(UserProvider), OrbelSocket),
  { eager: true, ofPlayer: true },
);
