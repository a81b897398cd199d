// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { firstPriceStands } from '@/core/first_price';
import { locator } from '@/core/locator';
import { playerNumber } from '@/core/player';
import { showOverEverything } from './dialog/top_layer';
import { NavigationDialogHelper } from './dialog_queue';
import { MainNavigator } from './main_navigator';
import { NavigatorView } from './navigator_view';
import { loadPages } from './page_registry';
import { pageStack } from './page_stack';
import { takeOrAsk } from './take_or_ask';
import { toasts } from './toasts';

// Leaves the shell empty, so that what the tests find on the screen comes from dialogs, toasts and
// opened pages.
vi.mock('./main_navigation', () => ({ MainNavigation: () => null }));

// Runs on real time, as the fake timers start only in `beforeEach`. Code that is loaded here once
// is there for all tests, which could not bring it in by moving a fake clock.
beforeAll(async () => {
  await loadPages();
  // There is no back-end, and toasts would wait for one.
  vi.spyOn(locator.get(AppStateProvider), 'cover', 'get').mockReturnValue(null);
  // The look of toasts comes after that, once for all.
  firstPriceStands();
  render(<NavigatorView />);
  // Drawing one toast proves that its look has loaded. It is cleared afterwards, or it would still
  // be the current toast in the first test.
  MainNavigator.showToast('Ready');
  await screen.findByText('Ready', undefined, { timeout: 10_000 });
  toasts.clear();
  cleanup();
});
beforeEach(() => void vi.useFakeTimers());
// The page stack lives in a module and outlasts the rendered tree, so what is open has to be
// closed by hand. Real timers come back last, after the tree has been taken down under the fake
// ones.
afterEach(() => {
  MainNavigator.popUntil();
  cleanup();
  vi.useRealTimers();
});

/** Lets time pass: by default as long as it takes until a dialog is drawn, a frame later. */
const pass = (ms = 50) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * `getByRole` throws unless exactly one button has the name, so each tap also checks that.
 */
const tap = async (name: string) => {
  screen.getByRole('button', { name }).click();
  await pass();
};
/**
 * The labels come in document order, so with two alerts open the upper one is last.
 */
const alerts = () => screen.queryAllByRole('alertdialog').map((alert) => alert.getAttribute('aria-label'));

describe('alerts', () => {
  // The alerts are asked for before anything is rendered and stay in the queue until the stack is
  // mounted. While alert number `index` is open, exactly `index` have closed: none during 'One',
  // two during 'Three'.
  it('wait for the main shell, and then for each other', async () => {
    const closed: string[] = [];
    for (const title of ['One', 'Two', 'Three']) {
      void MainNavigator.showAlert(title).then(() => closed.push(title));
    }
    render(<NavigatorView />);
    await pass();
    for (const [index, title] of ['One', 'Two', 'Three'].entries()) {
      expect(alerts()).toEqual([title]);
      expect(closed).toHaveLength(index);
      await tap('OK');
    }
    expect(alerts()).toEqual([]);
    expect(closed).toEqual(['One', 'Two', 'Three']);
  });

  // The first offer opens at once and holds up both news alerts. When it is popped, 'News' opens,
  // and the second offer lies over it instead of queuing behind 'More news'. The next pop takes
  // only that offer away, and 'More news' comes after 'News' has gone.
  it('don’t wait when they count down, and the others still do', async () => {
    render(<NavigatorView />);
    await pass();
    const offer = () => void MainNavigator.showAlert('Offer', { timer: 15 });
    offer();
    for (const title of ['News', 'More news']) void MainNavigator.showAlert(title);
    await pass();
    expect(alerts()).toEqual(['Offer']);
    MainNavigator.pop();
    await pass();
    offer();
    await pass();
    for (const inSight of [['News', 'Offer'], ['News'], ['More news']]) {
      expect(alerts()).toEqual(inSight);
      MainNavigator.pop();
      await pass();
    }
  });

  // Each input event starts the wait again: 600 ms after one, the alert is still held back, and it
  // is there once 1,600 ms have passed without another.
  it('let players finish a sum, when they come up by themselves', async () => {
    render(<NavigatorView />);
    await pass();
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    const type = () => field.dispatchEvent(new Event('input', { bubbles: true }));
    type();
    void MainNavigator.showAlert('Your deposit has arrived', { isUnasked: true });
    for (let keys = 0; keys < 3; keys++) {
      await pass(600);
      expect(alerts()).toEqual([]);
      type();
    }
    await pass(1_600);
    expect(alerts()).toEqual(['Your deposit has arrived']);
    field.remove();
  });

  // Only dialogs above the topmost page hold up the queue. 'Beneath' lies under `MenuPage`, so
  // 'Above' may open, and then 'Later' has to wait for that one.
  it('wait for one that a page has covered only when it is in front again', async () => {
    const open = () =>
      pageStack.routes.map(({ name, args }) => ('title' in args ? (args.title as string) : name));
    render(<NavigatorView />);
    await pass();
    void MainNavigator.showAlert('Beneath');
    void MainNavigator.push('MenuPage');
    for (const title of ['Above', 'Later']) void MainNavigator.showAlert(title);
    await pass();
    expect(open()).toEqual(['Beneath', 'MenuPage', 'Above']);
    // Closes the alert above, and the page at once.
    MainNavigator.pop();
    // Both pops happen before the queue goes on. It pauses once after a dialog has closed and then
    // looks again, finds 'Beneath' in front, and keeps 'Later' waiting.
    MainNavigator.pop();
    await pass();
    expect(open()).toEqual(['Beneath']);
    MainNavigator.pop();
    await pass();
    expect(open()).toEqual(['Later']);
  });

  // 'Your bet' is open and 'Your money' still queued when the player changes. A queued dialog
  // compares the number noted when it was asked for with the present one, and resolves to
  // `undefined` without opening. The open alert and the toasts have to go as well.
  it('and toasts don’t tell the next player what was meant for the last', async () => {
    render(<NavigatorView />);
    for (const text of ['Your bet', 'Your money']) {
      void MainNavigator.showAlert(text);
      MainNavigator.showToast(text);
    }
    await pass();
    act(() => void playerNumber.value++);
    void MainNavigator.showAlert('Logged out');
    await pass(1_000);
    expect(alerts()).toEqual(['Logged out']);
    expect(screen.getByRole('status').textContent).toBe('');
  });

  // While 'Copied' shows, four others wait. The passing word between the two outcomes is dropped
  // in favour of a later one, but both outcomes keep their place and their order.
  it('leave no toast out that tells how a bet has ended', async () => {
    render(<NavigatorView />);
    const isOutcome = true;
    MainNavigator.showToast('Copied');
    MainNavigator.showToast('First bet placed', { isOutcome });
    MainNavigator.showToast('Another passing word');
    MainNavigator.showToast('Second bet refused', { isOutcome });
    MainNavigator.showToast('Last word');
    const said: (string | null)[] = [];
    // Looks once a second and notes a text only when it differs from the last, so a toast that
    // stays for several rounds is listed once.
    for (let s = 0; s < 16; s++) {
      await pass(1_000);
      const { textContent } = screen.getByRole('status');
      if (textContent !== said.at(-1)) said.push(textContent);
    }
    // Cuts a leading translation key that ends in `TITLE`, so that just the messages are compared.
    expect(said.map((text) => text?.replace(/^[A-Z_.]+TITLE/, ''))).toEqual([
      ...['Copied', 'First bet placed', 'Second bet refused', 'Last word', ''],
    ]);
  });

  // The text has 115 characters. It is still there after 6 seconds, when a short toast would have
  // gone, and has left by the seventh.
  it('leave a toast there for as long as it takes to be read', async () => {
    render(<NavigatorView />);
    MainNavigator.showToast('We can’t say for sure. '.repeat(5));
    await pass(6_000);
    expect(screen.getByRole('status').textContent).toContain('for sure');
    await pass(1_000);
    expect(screen.getByRole('status').textContent).toBe('');
  });

  it('come into sight though a game fills the screen, and toasts wait until it no longer does', async () => {
    // Sets what the overlay reads and sends the event it listens to. Leaving full screen takes the
    // same way with `null`.
    const fill = (fullscreenElement: Element | null) => {
      Object.assign(document, { fullscreenElement, exitFullscreen: async () => fill(null) });
      document.dispatchEvent(new Event('fullscreenchange'));
    };
    render(<NavigatorView />);
    act(() => fill(document.body));
    MainNavigator.showToast('Your bet is placed');
    // The toast is current all this time, but its three seconds don't run while it is covered.
    // They start when the alert has ended full screen, so four more seconds are enough.
    await pass(60_000);
    expect(screen.getByRole('status').textContent).toContain('placed');
    void MainNavigator.showAlert('Time for a break?');
    await pass();
    expect(document.fullscreenElement).toBe(null);
    await pass(4_000);
    expect(screen.getByRole('status').textContent).toBe('');
  });

  it('have toasts wait until a reminder that covers them is answered', async () => {
    // An empty `showModal` will do, because toasts are held back by the flag that
    // `showOverEverything` sets, not by the state of the dialog element.
    Object.assign(HTMLDialogElement.prototype, { showModal: () => {} });
    render(<NavigatorView />);
    let close = () => {};
    act(() => {
      close = showOverEverything('Time for a break?');
    });
    MainNavigator.showToast('Your bet is placed');
    await pass(60_000);
    // Ending the cover clears that flag. The toast is still there 2 seconds later and gone after
    // 5, so its time counts from here and not from when it was asked for.
    act(close);
    await pass(2_000);
    expect(screen.getByRole('status').textContent).toContain('placed');
    await pass(3_000);
    expect(screen.getByRole('status').textContent).toBe('');
  });

  // `show` throws before any route is opened. The promise of that caller rejects, while the loop
  // finds nothing in front and goes on to 'Next'.
  it('go on after one that could not be shown', async () => {
    render(<NavigatorView />);
    const fault = NavigationDialogHelper.addToQue(() => {
      throw new Error('no such dialog');
    });
    await expect(fault).rejects.toThrow('no such dialog');
    void MainNavigator.showAlert('Next');
    await pass();
    expect(alerts()).toEqual(['Next']);
  });

  it('run the first action that is tapped, once they are closing', async () => {
    render(<NavigatorView />);
    const runs: string[] = [];
    const action = (title: string) => ({
      title,
      style: 'ok' as const,
      // Notes whether the shell is on top at the moment the action runs: `true` means that the
      // alert has already left the stack.
      onTap: () => runs.push(`${title} ${MainNavigator.isMainShellOnTop}`),
    });
    void MainNavigator.showAlert('Sure?', { confirmButton: action('Yes'), cancelButton: action('No') });
    await pass();
    const [yes, no] = ['Yes', 'No'].map((name) => screen.getByRole('button', { name }));
    // Both clicks fall into one `act`, so the second button is still in the document when it is
    // clicked. Only the first may run its action.
    act(() => {
      no?.click();
      yes?.click();
    });
    expect(runs).toEqual(['No true']);
  });

  // One signal serves both old alerts, of which the first is open and the second still queued.
  // Aborting closes the one and keeps the other from showing, so 'New' is next.
  it('go when what they say no longer holds, and answer nothing any more', async () => {
    render(<NavigatorView />);
    const lapse = new AbortController();
    const onTap = vi.fn();
    const confirmButton = { title: 'Yes', style: 'ok', onTap } as const;
    for (const title of ['Old', 'Old, too']) {
      void MainNavigator.showAlert(title, { confirmButton, lapsed: lapse.signal });
    }
    void MainNavigator.showAlert('New');
    await pass();
    // Found before the signal fires, so that the button can still be clicked while its alert is on
    // the way out.
    const yes = screen.getByRole('button', { name: 'Yes' });
    act(() => lapse.abort());
    yes.click();
    await pass(1_000);
    expect([alerts(), onTap.mock.calls]).toEqual([['New'], []]);
  });

  it('take the focus, and the last of several gives it back', async () => {
    render(
      <>
        <button type="button">Bet</button>
        <NavigatorView />
      </>,
    );
    const opener = screen.getByRole('button', { name: 'Bet' });
    opener.focus();
    for (const title of ['One', 'Two']) void MainNavigator.showAlert(title);
    await pass();
    for (const title of ['One', 'Two']) {
      expect(document.activeElement).toBe(screen.getByRole('alertdialog', { name: title }));
      // `click()` doesn't move the focus as a real tap may, so it is put on the button by hand. It
      // then sits inside the alert that goes away.
      screen.getByRole('button', { name: 'OK' }).focus();
      await tap('OK');
    }
    expect(document.activeElement).toBe(opener);
  });

  // The opener leaves the document while the alert is open, so the focus can't return to it and
  // goes to the element marked `data-front`. That needs its `tabIndex` to take the focus.
  it('give the focus to the page in front when the opener has gone', async () => {
    render(
      <>
        <main data-front tabIndex={-1} />
        <NavigatorView />
      </>,
    );
    const opener = document.body.appendChild(document.createElement('button'));
    opener.focus();
    void MainNavigator.showAlert('Cashed out');
    await pass();
    opener.remove();
    await tap('OK');
    expect(document.activeElement).toBe(screen.getByRole('main'));
  });

  // With `rest` at 500, the alert is checked about 450 ms and 650 ms after it was asked for; with
  // 1,000, after about 950 and 1,150. The limit lies between the two checks each time.
  it('take no fingers at first, for longer when nobody has touched anything', async () => {
    render(<NavigatorView />);
    await pass();
    const isResting = () => screen.getByRole('alertdialog').dataset.resting === 'true';
    for (const [isAsked, rest] of [
      [true, 500],
      [false, 1_000],
    ]) {
      if (isAsked) document.body.click();
      void MainNavigator.showAlert('Sure?');
      await pass();
      await pass(Number(rest) - 100);
      expect(isResting()).toBe(true);
      await pass(200);
      expect(isResting()).toBe(false);
      await tap('OK');
      // Lets the tap on 'OK' grow old, or the next round would not count as one where nobody has
      // touched anything.
      await pass(1_000);
    }
  });

  it('close by themselves a second after their countdown', async () => {
    render(<NavigatorView />);
    void MainNavigator.showAlert('Too late', { timer: 2, timerTrKey: '{seconds} s' });
    await pass();
    // The clock jumps an hour ahead in each round. A countdown of 2 seconds that was measured by
    // the date would be over after the first; this one still shows 2, 1 and 0, and closes after
    // the third second.
    for (const left of [2, 1, 0]) {
      screen.getByText(`${left} s`);
      // The phone's clock is put right meanwhile.
      vi.setSystemTime(Date.now() + 3_600_000);
      await pass(1_000);
    }
    expect(alerts()).toEqual([]);
  });
});

it('closes the date dialog with a day that exists and may be chosen', async () => {
  render(<NavigatorView />);
  await pass();
  // Months count from 0, so the day chosen at first is 31 March 2024. The month before it ends on
  // the 29th, as 2024 is a leap year.
  const chosen = MainNavigator.showAppDatePicker(
    new Date(2024, 0, 10),
    new Date(2030, 0),
    new Date(2024, 2, 31),
  );
  await pass();
  // Moving the fake clock doesn't finish an `import()`, so pending ones are awaited apart, and
  // another pass lets the dialog be drawn.
  await vi.dynamicImportSettled();
  await pass();
  expect(screen.getByRole('button', { pressed: true }).textContent).toBe('31');
  await tap('NAVIGATION.DATE.PREVIOUS_MONTH');
  await tap('Thursday, 29 February 2024');
  await tap('COMMON.DONE');
  expect(await chosen).toEqual(new Date(2024, 1, 29));
});

it('shows a toast for three seconds, and of those that wait only the newest', async () => {
  render(<NavigatorView />);
  await pass();
  for (const message of ['First', 'Second', 'Third']) MainNavigator.showToast(message, { type: 'base' });
  await pass();
  expect(screen.getByRole('status').textContent).toBe('First');
  // About 3.75 seconds after the start 'First' is over, and 'Third' has taken the place of
  // 'Second', which is never seen.
  await pass(3_700);
  expect(screen.getByRole('status').textContent).toBe('Third');
  await tap('Third');
  expect(screen.getByRole('status').textContent).toBe('');
});

it('asks once for another tap, and no longer when that is taken', async () => {
  render(<NavigatorView />);
  // Neither call has anything to take, so both ask with the same words.
  for (let taps = 0; taps < 2; taps++) takeOrAsk(() => undefined, 'Confirm again');
  await pass();
  expect(screen.getByRole('status').textContent).toContain('Confirm again');
  // The button that is tapped waits for what comes of it.
  expect(takeOrAsk(() => 'bet', '')).toBe('bet');
  // A call that finds something returns it at once and takes the request away. Had the second call
  // queued a toast of its own, it would show now.
  await pass();
  expect(screen.getByRole('status').textContent).toBe('');
});

// The outcome is asked for after 1 second. 'Copied' still shows at 1.5 seconds and has given way
// by 2, a second before its usual end.
it('doesn’t let how a bet has ended wait for the whole of a passing word', async () => {
  render(<NavigatorView />);
  MainNavigator.showToast('Copied', { type: 'base' });
  await pass(1_000);
  MainNavigator.showToast('Your bet is placed', { type: 'base', isOutcome: true });
  const said = () => screen.getByRole('status').textContent;
  await pass(500);
  expect(said()).toBe('Copied');
  await pass(500);
  expect(said()).toBe('Your bet is placed');
  await tap('Your bet is placed');
});

it('shows a toast anew to who has looked into another app meanwhile', async () => {
  render(<NavigatorView />);
  const look = (state: DocumentVisibilityState) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
  };
  const said = () => screen.getByRole('status').textContent;
  look('hidden');
  MainNavigator.showToast('Your bet is placed', { type: 'base' });
  // A minute passes while the page is hidden, and none of it counts towards the toast's time. The
  // element drawn meanwhile is kept to compare with the one drawn on return.
  await pass(60_000);
  const unread = screen.getByText('Your bet is placed');
  look('visible');
  await pass(3_000);
  // Drawn anew: the old one has faded.
  expect([said(), unread.isConnected]).toEqual(['Your bet is placed', false]);
  await pass(1_000);
  expect(said()).toBe('');

  // The other case: this toast was in sight for a second before the page was hidden, so it counts
  // as seen and is gone on return.
  MainNavigator.showToast('Copied', { type: 'base' });
  await pass(1_000);
  look('hidden');
  look('visible');
  await pass();
  expect(said()).toBe('');
});
