// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import type { ActOutcome } from '@/core/orbel/act';
import { useSwitches } from './use_switches';

const DONE: ActOutcome = { is: 'done', data: {} };
const REFUSED: ActOutcome = { is: 'refused', text: '', code: '' };

it.each([
  ['saved', DONE],
  ['refused', REFUSED],
])('keeps what is switched while the rest is %s', async (_, outcome) => {
  // Plays the back-end. The hook reads it anew at each render, so what is assigned to it below
  // shows after `rerender`.
  const stored = { news: false, mail: false, bonuses: false };
  const { result, rerender } = renderHook(() => useSwitches('s', (key: keyof typeof stored) => stored[key]));
  const change = (key: keyof typeof stored, isOn: boolean) => act(() => result.current.change(key, isOn));
  change('news', true);
  change('mail', true);
  change('bonuses', true);
  // Back at its stored value before any save, it is dropped from the changes, and so is missing
  // from what is sent.
  change('bonuses', false);
  let answer = (_: ActOutcome) => {};
  let sent: object = {};
  // Not awaited: `save` runs up to the sending at once, which fills `sent`, and then hangs until
  // the test calls `answer`.
  const saving = result.current.save(
    (send) => send({}),
    (changes) => {
      sent = Object.fromEntries(changes);
      return new Promise((resolve) => {
        answer = resolve;
      });
    },
  );
  expect(sent).toEqual({ news: true, mail: true });
  // Switched back, it has to be saved anew.
  change('mail', false);
  change('bonuses', true);
  if (outcome === DONE) Object.assign(stored, sent);
  await act(async () => {
    answer(outcome);
    await saving;
  });
  rerender();
  const { isOn, hasChanges } = result.current;
  // Both outcomes end alike. Once saved, `news` is on in the store and `mail` off is a change
  // against it; once refused, `news` is still a change and `mail` off is what the store has.
  // `bonuses` was never sent, so it stays a change.
  expect([isOn('news'), isOn('mail'), isOn('bonuses'), hasChanges]).toEqual([true, false, true, true]);
});
