// @vitest-environment jsdom
import { render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { BackGuards } from './back_guards';
import { MainNavigator } from './main_navigator';
import { GuardsContext } from './route_context';
import { useUnsaved } from './use_unsaved';

function Part({ isChanged }: { isChanged: boolean }) {
  useUnsaved(() => isChanged);
  return null;
}

it('asks once for all parts of a page that have changes, and anew the next time', async () => {
  let leaves = true;
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockImplementation(async (_title, options) => {
    if (leaves) options?.confirmButton?.onTap?.();
  });
  const guards = new BackGuards();
  render(
    <GuardsContext value={guards}>
      <Part isChanged />
      <Part isChanged={false} />
      <Part isChanged />
    </GuardsContext>,
  );
  expect(await guards.allow()).toBe(true);
  expect(showAlert).toHaveBeenCalledOnce();
  await new Promise((resolve) => setTimeout(resolve));
  leaves = false;
  // The player follows two links, one right after the other.
  expect(await Promise.all([guards.allow(true), guards.allow(true)])).toEqual([false, false]);
  expect(showAlert).toHaveBeenCalledTimes(2);
});
