// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { endPlayer } from '@/core/player';
import { keptPasscode } from '../data/kept_passcode';
import { PasscodeService } from '../data/passcode_service';
import { LockGuard } from '../shared/lock_guard';
import { PasscodeProvider } from './passcode_provider';

const goAway = () => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
};

/** Says whether a player is logged in: the lock goes by that. */
const user = Object.assign(new ChangeNotifier(), { isLoggedIn: true });
locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
const logIn = (isLoggedIn: boolean) => {
  user.isLoggedIn = isLoggedIn;
  user.notifyListeners();
};

afterEach(() => {
  locator.endPlayer();
  localStorage.clear();
  AppSecurityState.unlock();
});

it('locks as soon as nobody looks, and at the next start, until the player is gone', async () => {
  locator.startEager();
  goAway();
  expect(AppSecurityState.isLocked).toBe(false);
  await locator.get(PasscodeProvider).setupPasscode('1234');
  goAway();
  expect(AppSecurityState.isLocked).toBe(true);

  const kept = keptPasscode.read() as { salt: string; hash: string };
  const hear = () =>
    dispatchEvent(new StorageEvent('storage', { key: 'player.passcode', storageArea: localStorage }));
  // Another tab has logged out, and this one is about to hear of it.
  localStorage.removeItem('player.passcode');
  hear();
  expect(AppSecurityState.isLocked).toBe(true);
  // The passcode has been taken off in the other tab.
  keptPasscode.takeOff();
  hear();
  expect(AppSecurityState.isLocked).toBe(false);
  // This tab is still open from before another one has set a passcode.
  keptPasscode.write(kept);
  hear();
  expect(AppSecurityState.isLocked).toBe(true);
  AppSecurityState.unlock();
  const nextStart = new LockGuard(user);
  expect(AppSecurityState.isLocked).toBe(true);
  nextStart.dispose();
  endPlayer();
  expect([AppSecurityState.isLocked, keptPasscode.exists]).toEqual([false, false]);
});

it('locks nothing while nobody is logged in, and all of it once another tab tells of a login', async () => {
  await PasscodeService.createPasscode('1234');
  logIn(false);
  locator.startEager();
  goAway();
  expect(AppSecurityState.isLocked).toBe(false);
  logIn(true);
  expect(AppSecurityState.isLocked).toBe(true);
});

it('gives three tries, counted on over a reload and anew after the right code or for another', async () => {
  await PasscodeService.createPasscode('1234');
  // Within a hash, the same digits can stand by chance.
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/\b1234\b/);
  const enter = async (...codes: string[]) => {
    for (const code of codes) await PasscodeService.isRight(code);
    return PasscodeService.hasTriesLeft();
  };
  expect(await enter('0000', '1111', '1234', '0000', '1111')).toBe(true);
  expect(await enter('2222')).toBe(false);
  // Another tab may still ask for the passcode, but there are no tries left.
  expect(await PasscodeService.isRight('1234')).toBe(false);
  await PasscodeService.createPasscode('5678');
  expect(await enter('0000')).toBe(true);
});
