// @vitest-environment jsdom
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { inRuns } from './runs';

// A text that starts or ends with a Latin run is split with an empty part at that end: "Norwick
// (W)" gives three parts, of which only the middle one gets a box.
it.each([
  ['Norwick (W)', ['Norwick (W)']],
  ['بطولة Ruskstow (U21) [2], المجموعة 3', ['بطولة ', 'Ruskstow (U21) [2]', ', المجموعة 3']],
  ['(Ruskstow)', ['(', 'Ruskstow', ')']],
  ['Norwick (سيدات)', ['Norwick', ' (سيدات)']],
  ['إلى \u20665.00 NVT\u2069 نقدًا', ['إلى ', '\u20665.00 NVT\u2069', ' نقدًا']],
  ['\u2066Cash out \u20665.00 €\u2069 now.\u2069', ['\u2066Cash out \u20665.00 €\u2069 now.\u2069']],
])('keeps what runs from the left in %s together', (text, runs) => {
  const { container } = render(inRuns(text));
  expect(Array.from(container.firstElementChild?.children ?? [], (run) => run.textContent)).toEqual(runs);
});
