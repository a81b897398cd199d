// @vitest-environment jsdom
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { inRuns } from './runs';

it.each([
  ['Chelsea (W)', ['Chelsea (W)']],
  ['بطولة Ruskstow (U21) [2], المجموعة 3', ['بطولة ', 'Ruskstow (U21) [2]', ', المجموعة 3']],
  ['(Ruskstow)', ['(', 'Ruskstow', ')']],
  ['Chelsea (سيدات)', ['Chelsea', ' (سيدات)']],
])('keeps what runs from the left in %s together with its brackets', (text, runs) => {
  const { container } = render(inRuns(text));
  expect(Array.from(container.firstElementChild?.children ?? [], (run) => run.textContent)).toEqual(runs);
});
