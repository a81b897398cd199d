// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { ValueNotifier } from '@/core/notifier';
import { Shown } from './shown';
import { NewsContext, NewsGate, useNotifier } from './use_provider';

const score = new ValueNotifier(0);
/**
 * Counts how often `Score` is rendered, which the text on screen can't show.
 */
let draws = 0;

function Score() {
  draws++;
  return <p>{useNotifier(score, ({ value }) => value)}</p>;
}

it('spares a view that is out of sight, and brings it up to date when it is shown again', () => {
  const news = new NewsGate();
  render(
    <NewsContext value={news}>
      <Shown isShown>
        <Score />
      </Shown>
    </NewsContext>,
  );
  const set = (value: number) =>
    act(() => {
      score.value = value;
    });
  set(1);
  news.close();
  set(2);
  set(3);
  // The score is 3 by now, but the closed gate has kept both changes from the view.
  screen.getByText('1');
  act(() => news.open());
  screen.getByText('3');
  // One draw each for 0, 1 and 3: the 2 was never drawn, and opening the gate cost a single draw.
  expect(draws).toBe(3);
  set(4);
  screen.getByText('4');
});
