import { pushToken } from '@/account/push_token';
import { UserProvider } from '@/account/user_provider';
import { Config } from '@/core/config/config';
import { keepTrying } from '@/core/keep_trying';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { deviceNotifications } from '@/platform/device_notifications';
import { pushSubscription } from '@/platform/push_subscription';
import { PushEdition } from './settings';

const storeFCMToken = (fcm_token: string): OrbelRequest => ({
  command: 'store_fcm_token',
  params: {
    fcm_token,
    source: 'android',
    app_type: Config.isGambleEnabled ? 'all' : Config.isSportEnabled ? 'sportsbook' : 'slots',
  },
  rid: 'STORE_FCM_TOKEN',
});

/** Sees to it that the back-end can reach a player who has the client closed, and only this one. */
export class PushNotificationService extends ChangeNotifier {
  private work = Promise.resolve();

  constructor(
    private readonly orbel: Orbel,
    private readonly user: UserProvider,
  ) {
    super();
    this.own(
      user.events.subscribe(({ type }) => {
        if (type === 'loggedIn') this.handleAfterLogin();
        // The subscription ends also where the back-end couldn't be told: what it still sends then arrives nowhere.
        if (type === 'loggedOut') this.next(pushSubscription.end);
      }),
    );
    // The player allows notifications by a switch in the profile, or in the browser's own settings.
    this.own(deviceNotifications.onChange(() => this.handleAfterLogin()));
    this.handleAfterLogin();
    // The last player may have closed the browser, or the back-end logged them out before anybody could hear of it.
    this.next(async () => {
      if (await user.isNobodyHere()) await pushSubscription.end();
    });
  }

  private handleAfterLogin(): void {
    if (deviceNotifications.isAllowed && this.user.userModel.id) this.next(this.register);
  }

  /** Runs the steps one after the other: a logout may come while a subscription is still being made. */
  private next(step: () => Promise<void>): void {
    this.work = this.work
      .then(step)
      .catch((error) => log('PushNotificationService', 'the subscription has not changed', error));
  }

  private readonly register = async (): Promise<void> => {
    const player = this.user.userModel.id;
    const token = await pushSubscription.begin(PushEdition.publicKey);
    const isNeeded = () => player === this.user.userModel.id && !pushToken.isKnownFor(player, token);
    // The next step doesn't wait for this: it may be a logout.
    void keepTrying(async () => {
      if (!isNeeded()) return;
      const { error, errorText } = await askOrbel(this.orbel, storeFCMToken(token));
      if (error) throw new Error(errorText);
      if (isNeeded()) pushToken.write(player, token);
    });
  };
}

locator.register(
  PushNotificationService,
  () => new PushNotificationService(OrbelSocket, locator.get(UserProvider)),
  'client',
);
