import './presentation/after_login/session_notices';
import './presentation/after_login/session_duration_service';
import { UserProvider } from '@/account/user_provider';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';

/** On a slow line the login page would wait for its form as long as for its code. */
async function fetchForm() {
  if (locator.get(UserProvider).isLoggedIn) return;
  const { getLoginForm } = await import('./presentation/login_forms_provider');
  await getLoginForm();
}

void afterFirstPrice()
  .then(fetchForm)
  .catch((error) => log('login', 'the form could not be fetched', error));
