// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { TwoFactorAuthSettingsProvider } from './two_factor_auth_settings_provider';

const ON = { is_two_factor_authentication_enabled: true };

function start(record: object) {
  // Handed out one for each request. The first has no secret, so a set-up gets its key only when
  // it asks again.
  const links = ['otpauth://totp/any', 'otpauth://totp/any?secret=KEY'];
  const orbel = new ScriptedOrbel({
    enable_two_factor_authentication: () => ({ details: { QRCodeOrigin: links.shift() } }),
  });
  // Plays the part of UserProvider: a patch is merged into the record, the model is read anew, and
  // listeners hear of it.
  const user = Object.assign(new ChangeNotifier(), {
    userModel: readUser({ ...record }),
    applyPatch(changes: object) {
      user.userModel = readUser({ ...user.userModel.record, ...changes });
      user.notifyListeners();
    },
  });
  return { orbel, user, settings: new TwoFactorAuthSettingsProvider(orbel, user) };
}

it('stands as the record has it, whenever that comes', async () => {
  const { orbel, user, settings } = start({});
  // Without an id in the record isKnown is false, so the tap sends nothing.
  await settings.toggle();
  expect(orbel.sent).toEqual([]);
  user.applyPatch({ id: 7, ...ON });
  expect(settings.step).toBe('on');
});

it('is on after the first code, also for who has cancelled meanwhile, or whose answer was lost', async () => {
  for (const isLost of [false, true]) {
    const { orbel, settings } = start({ id: 7 });
    await settings.toggle();
    expect([settings.step, settings.verification.secret]).toEqual(['setUp', '']);
    await settings.askForSecret();
    expect([settings.step, settings.verification.secret]).toEqual(['setUp', 'KEY']);
    const confirmed = settings.confirmCode();
    // confirmCode has noted the step before it waits, so a code that is accepted still switches to
    // "on" from here.
    settings.cancel();
    expect(settings.step).toBe('off');
    if (isLost) {
      orbel.reconnect();
      // No answer to the code will come. The player's record, once it is asked for, says that the
      // second step is on, and that counts as done.
      await vi.waitFor(() => orbel.answer('USER_CHANGED', { data: { profile: { 7: ON } } }));
    } else orbel.answer('apply_two_factor_authentication_code');
    expect([(await confirmed).is, settings.step]).toEqual(['done', 'on']);
  }
});

it('goes on with a set-up after a reload, without the key', async () => {
  const before = start({ id: 7 }).settings;
  await before.toggle();
  await before.askForSecret();
  const { user, settings } = start({});
  expect([settings.step, settings.verification.secret]).toEqual(['setUp', '']);
  // The record still says "off", so what is in force hasn't changed and the set-up stays.
  user.applyPatch({ id: 7 });
  expect(settings.step).toBe('setUp');
  settings.cancel();
  const left = start({ id: 7 }).settings;
  expect(left.step).toBe('off');
  const asking = left.toggle();
  // Left before the secret comes: go('setUp') then deletes the stored mark instead of setting it,
  // and the next page starts at "off".
  left.dispose();
  await asking;
  expect(start({ id: 7 }).settings.step).toBe('off');
});
