// @vitest-environment jsdom

import { beforeEach, expect, it, vi } from 'vitest';
import type { UserProvider } from '@/account/user_provider';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { Subject } from '@/core/subject';
import { deviceNotifications } from '@/platform/device_notifications';
import { pushSubscription } from '@/platform/push_subscription';
import { PushNotificationService } from './push_notification_service';

vi.spyOn(deviceNotifications, 'isAllowed', 'get').mockReturnValue(true);
vi.spyOn(pushSubscription, 'begin').mockResolvedValue('address');
const end = vi.spyOn(pushSubscription, 'end').mockResolvedValue();

/**
 * Unless told otherwise, an empty id means that nobody is here: '7' gives false, '' gives true.
 */
function start(id: string, isNobodyHere = !id) {
  const orbel = new ScriptedOrbel({ store_fcm_token: {} });
  const user = { userModel: { id }, events: new Subject<unknown>(), isNobodyHere: async () => isNobodyHere };
  const service = new PushNotificationService(orbel, user as unknown as UserProvider);
  // A timer fires only after the pending promise steps have run, which lets the service's queue of
  // work finish.
  const settle = () => new Promise((done) => setTimeout(done));
  return { user, settle, service, stored: () => orbel.asked('store_fcm_token').length };
}

// The spy is shared by the tests, so its calls are counted afresh for each.
beforeEach(() => end.mockClear());

it('tells the back-end of this device once for each account of the player', async () => {
  const { user, settle, service, stored } = start('7');
  const goTo = async (id: string) => {
    user.userModel = { id };
    user.events.next({ type: 'loggedIn', road: 'switch' });
    await settle();
    return stored();
  };
  await settle();
  // The start has already stored the token for 7, so going to 7 leaves the count at 1. Account 8
  // raises it to 2, and its second visit adds nothing.
  expect([await goTo('7'), await goTo('8'), await goTo('8')]).toEqual([1, 2, 2]);
  expect(end).not.toHaveBeenCalled();
  service.dispose();
});

it('ends what the last player has left, unless another tab still has them', async () => {
  // The order matters, because calls add up across both rounds: none after false, then one after
  // true.
  for (const isNobodyHere of [false, true]) {
    const { settle, service } = start('', isNobodyHere);
    await settle();
    expect(end).toHaveBeenCalledTimes(Number(isNobodyHere));
    service.dispose();
  }
});
