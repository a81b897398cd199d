import { locator } from '@/core/locator';
import { takeFromAddress } from '@/core/session/address_login';

/** The client was opened by an identity service, or by a link that leads to one. */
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
