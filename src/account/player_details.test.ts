// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { isInRecord, readConsents, updateSubscription } from './player_details';
import { patchUser, readUser } from './user_model';

it('saves what the player lets the partner send, and only in the record of who has asked', async () => {
  const orbel = new ScriptedOrbel();
  let record = readUser({ id: 7 });
  const user = {
    applyPatch: (changes: JsonMap) => {
      // Patches a real record, so that `isOn` shows what a player would see after the answer, not
      // merely that a call was made.
      record = patchUser(record, changes);
    },
    getUserData: () => {},
  };
  const isOn = () => readConsents(record).subscribe_to_sms;
  const save = (isWanted: boolean) =>
    updateSubscription(orbel, user, { ...readConsents(record), subscribe_to_sms: isWanted }, 'x');
  const refused = save(true);
  orbel.answer('UPDATE_USER_SUBSCRIPTIONS', {}, 1002);
  expect([(await refused).is, isOn()]).toEqual(['refused', false]);

  const saved = save(true);
  // The 13 consents and the password: all consents go out together, although a single one has
  // changed.
  expect(Object.keys(orbel.sent.at(-1)?.params.user_info as JsonMap)).toHaveLength(14);
  orbel.answer('UPDATE_USER_SUBSCRIPTIONS');
  await saved;
  expect(isOn()).toBe(true);

  void save(false);
  // The player ends while the answer is still due. It then comes as a success, but must not be
  // laid over the record, which may be somebody else's by now.
  endPlayer();
  orbel.answer('UPDATE_USER_SUBSCRIPTIONS');
  // Lets everything that waits for the answer run first. Without it the next check would pass even
  // if a late patch were still to come.
  await new Promise((resolve) => setTimeout(resolve));
  expect(isOn()).toBe(true);
});

it('finds a change whose answer was lost in the record', async () => {
  const record = { id: 7, city: 'Ghent', country_code: 'BE', subscribe_to_sms: true };
  const orbel = new ScriptedOrbel({ get: { data: { profile: { 7: record } } } });
  // The text 'true' has to match the record's true, and false has to match an entry that the
  // record lacks. Likewise "be" below matches "BE", since two small letters are compared as
  // capitals.
  const flags = { subscribe_to_sms: 'true', subscribe_to_email: false };
  const saved = { city: 'Ghent', country_code: 'be', zip_code: '', ...flags };
  expect(await isInRecord(orbel, saved)).toBe(true);
  expect(await isInRecord(orbel, { city: 'Aalst' })).toBe(null);
});
