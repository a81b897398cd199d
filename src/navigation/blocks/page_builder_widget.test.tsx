// @vitest-environment jsdom
import { render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { PageBuilderItem } from '@/core/cms/page_layout';
import { ChangeNotifier } from '@/core/notifier';
import { atOnce } from './blocks';
import type { PageBuilderProvider } from './page_builder_provider';
import { PageBuilderWidget } from './page_builder_widget';

/** The code that lists all other blocks is still on its way. */
vi.mock('./entered_blocks', () => new Promise(() => {}));

// jsdom has no ResizeObserver. This one never calls back.
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

/**
 * `atOnce` gives the entry its view, so it draws without loading. Jackpots is missing here and
 * therefore counts as late.
 */
const first = { Prices: atOnce(() => <p>2.50</p>) };

it.each([
  ['before', ['Prices', 'Jackpots'], true],
  ['after', ['Jackpots', 'Prices'], false],
])('draws prices at once only where they stand %s what is late', (_, names, isDrawn) => {
  const data = names.map((name): PageBuilderItem => ({ name, settings: {} }));
  const provider = Object.assign(new ChangeNotifier(), { data, status: 'loaded' });
  const { container } = render(
    <PageBuilderWidget provider={provider as unknown as PageBuilderProvider} first={first} />,
  );
  // With Jackpots second, the prices above it are drawn. With Jackpots first, the whole page stays
  // a skeleton, which has no text.
  expect(container.textContent).toBe(isDrawn ? '2.50' : '');
});
