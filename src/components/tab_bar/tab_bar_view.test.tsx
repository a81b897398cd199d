// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ValueNotifier } from '@/core/notifier';
import { useNotifier } from '../use_provider';
import { TabBarView } from './tab_bar_view';
import { TextTabBarButton } from './text_tab_bar_button';

/**
 * Lives outside the pages, so a change reaches them only through their subscription and not
 * through new props.
 */
const balance = new ValueNotifier(0);
const draws = { Bets: 0, Payments: 0 };

/**
 * Counts while drawing, so each run of the component shows up in `draws`.
 */
function Page({ name }: { name: keyof typeof draws }) {
  draws[name]++;
  return <p>{`${name} ${useNotifier(balance, ({ value }) => value)}`}</p>;
}

// jsdom has no `scrollTo`.
Element.prototype.scrollTo = () => {};

it('keeps the pages that were shown, and draws only the one in sight', () => {
  const view = (index: number) => (
    <TabBarView tabs={['Bets', 'Payments']} index={index} onChanged={() => {}}>
      <Page name="Bets" />
      <Page name="Payments" />
    </TabBarView>
  );
  const { rerender } = render(view(0));
  rerender(view(1));
  // Read after the switch to "Payments", which may itself draw "Bets" again: only draws caused by
  // the balance count from here.
  const before = draws.Bets;
  for (const value of [1, 2, 3]) {
    act(() => {
      balance.value = value;
    });
  }
  screen.getByText('Payments 3');
  expect(draws.Bets).toBe(before);
  // Once back in sight, "Bets" must catch up with the 3 that it missed.
  rerender(view(0));
  screen.getByText('Bets 3');
});

it('leaves the tab that a finger is on what it was when another comes before it', () => {
  const onTap = vi.fn();
  const bar = (tabs: string[], ids: number[]) => (
    <TextTabBarButton tabs={tabs} ids={ids} index={0} onTap={onTap} />
  );
  const { rerender } = render(bar(['All', 'Minutes'], [0, 7]));
  const tab = screen.getByRole('tab', { name: 'Minutes' });
  // "Minutes" moves from place 1 to 2 but keeps its id 7, so its element survives. Known by place,
  // the held element would now be "Advice" and report 1.
  rerender(bar(['All', 'Advice', 'Minutes'], [0, -1, 7]));
  fireEvent.click(tab);
  expect(onTap).toHaveBeenLastCalledWith(2);
});
