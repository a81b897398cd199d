import { locator } from '@/core/locator';
import { until } from '@/core/until';
import { resumeLink } from '@/navigation/links/start_link';
import { isPage, pageStack } from '@/navigation/page_stack';
import './presentation/after_login/session_notices';
import './presentation/after_login/session_duration_service';
import { endsLoggedIn } from './shared/feature_unlogin_blocked';

const isAtLogin = () => pageStack.routes.find(isPage)?.name === 'LoginPage';

/**
 * A guest whom a link has brought looks for their password or a code in another app, and phones reload the client
 * meanwhile. The link is followed all the same once they are in.
 */
class LinkOfGuest {
  constructor() {
    void resumeLink(async () => {
      await pageStack.mounted;
      return isAtLogin() && endsLoggedIn(() => until(pageStack, () => !isAtLogin()));
    });
  }
}

locator.register(LinkOfGuest, () => new LinkOfGuest(), 'client', { eager: true });
