// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { MainNavigator } from '../main_navigator';
import { SelectPage } from './select_page';

afterEach(cleanup);

it('stays open for who takes the choice there and then, and tells what has become of it', async () => {
  // Stubbed, so the message can be checked without anything having to draw a toast.
  const showToast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
  const onConfirm = vi.fn(async () => 'Saved');
  render(
    <SelectPage
      title="Break"
      items={[{ value: 5, title: 'Five minutes' }]}
      chosen={[5]}
      header={<p>How long?</p>}
      onConfirm={onConfirm}
    />,
  );
  fireEvent.click(screen.getByRole('button', { name: /CONFIRM_BUTTON|Confirm/ }));
  // The page awaits `onConfirm` before it shows the toast, so the call comes only after the click
  // has returned.
  await vi.waitFor(() => expect(showToast).toHaveBeenCalledWith('Saved', { type: 'success' }));
  expect(onConfirm).toHaveBeenCalledWith([5]);
  // The header is still drawn, which shows that confirming didn't take the page away.
  expect(screen.getByText('How long?')).toBeTruthy();
});
