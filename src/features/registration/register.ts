import { locator } from '@/core/locator';
import { takeFromAddress } from '@/core/session/address_login';

/** Goes on where an identity service has opened the client, or a link that leads to such a service. */
class OutsideIdentity {
  constructor() {
    const handed = {
      flowUri: takeFromAddress('flowUri'),
      flowProof: takeFromAddress('flowProof'),
      authToken: takeFromAddress('AuthToken'),
      userId: takeFromAddress('UserId'),
    };
    if (handed.flowUri || handed.flowProof) void import('./identity/go_on').then(({ goOn }) => goOn(handed));
  }
}

locator.register(OutsideIdentity, () => new OutsideIdentity(), 'client', { eager: true });
