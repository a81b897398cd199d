// @vitest-environment jsdom
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { LongList } from './long_list';

afterEach(cleanup);

it('drops both of two items that the back-end has listed under one name', () => {
  // jsdom lays nothing out, so without this the height would be 0.
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(400);
  const list = (items: string[]) => (
    <div style={{ overflowY: 'auto' }}>
      <LongList items={items} keyOf={(item) => item} height={20}>
        {(item) => item}
      </LongList>
    </div>
  );
  const { container, rerender } = render(list(['a', 'b', 'b', 'c']));
  expect(container.textContent).toBe('abbc');
  // The two b have the keys "b 0" and "b 1". With one key for both, React could leave one of them
  // standing here.
  rerender(list(['c', 'a']));
  expect(container.textContent).toBe('ca');
});
