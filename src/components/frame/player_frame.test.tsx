// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { accountId } from '@/core/player';
import { PlayerFrame } from './player_frame';

/**
 * Stands in for `UserProvider`: the views here read no more of it than `userModel.id`.
 */
class User extends ChangeNotifier {
  userModel = { id: '' };

  /**
   * Notifies even for the id it already has, as when a record is renewed.
   */
  know(id: string): void {
    this.userModel = { id };
    this.notifyListeners();
  }
}

class App extends ChangeNotifier {
  networkStatus = 'on';
  isConnected = true;

  /**
   * Sets all the fields before the one notification, so no listener sees half a change.
   */
  change(changes: Partial<App>): void {
    Object.assign(this, changes);
    this.notifyListeners();
  }
}

const app = new App();
locator.register(AppStateProvider, () => app as unknown as AppStateProvider, 'client');

it('loads a page that was opened without network again once the login is restored, by its new token', () => {
  const user = new User();
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  let token = 'old';
  app.change({ networkStatus: 'off', isConnected: false });
  render(<PlayerFrame title="Game" address={() => `https://g.example/${token}`} />);
  const page = () => screen.getByTitle<HTMLIFrameElement>('Game');
  // Browsers send a load event for their own error page too, so it mustn't count as the game
  // having come.
  fireEvent.load(page());
  token = 'new';
  act(() => app.change({ networkStatus: 'on' }));
  // The network is back but `isReady` is still false: the page stays marked as lost, and the
  // address isn't asked for yet.
  expect(page().src).toBe('https://g.example/old');
  act(() => app.change({ isConnected: true }));
  expect(page().src).toBe('https://g.example/new');
  const loaded = page();
  fireEvent.load(loaded);
  act(() => app.change({ networkStatus: 'off' }));
  act(() => app.change({ networkStatus: 'on' }));
  // The same element, not just the same address: a page that had loaded before the network went
  // must not be replaced.
  expect(page()).toBe(loaded);
  cleanup();
});

it('waits for the record, and begins anew with another wallet but not with another token', () => {
  const user = new User();
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  let token = 'euro';
  // The account is "7" while the record's id is still empty, so `useAccount` gives null and no
  // frame is drawn.
  accountId.value = '7';
  const view = () => (
    <PlayerFrame title="Game" address={() => `https://g.example/${user.userModel.id}/${token}`} />
  );
  const { rerender } = render(view());
  const address = () => screen.queryByTitle<HTMLIFrameElement>('Game')?.src;
  expect(address()).toBeUndefined();
  act(() => user.know('7'));
  expect(address()).toBe('https://g.example/7/euro');

  // `Begun` keeps the address in its state under the key "7", so the new function is passed down
  // but not called.
  token = 'renewed';
  rerender(view());
  act(() => user.know('7'));
  expect(address()).toBe('https://g.example/7/euro');

  act(() => {
    accountId.value = '8';
  });
  // The record is still that of the last wallet.
  expect(address()).toBeUndefined();
  // `Begun` is mounted afresh and asks for the address now, so the token renewed earlier shows up
  // here.
  act(() => user.know('8'));
  expect(address()).toBe('https://g.example/8/renewed');
  cleanup();
  // `accountId` belongs to its module and would carry over into another test.
  accountId.value = '';
});
