// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { ValueNotifier } from '@/core/notifier';
import type { OfferedPage } from './account';
import { useNews } from './use_news';

it('asks whoever tells no news by itself, each time that a page shows how many there are', () => {
  const gifts = new ValueNotifier(0);
  // `look` raises the count itself, in the place of a back-end that answers with one more.
  const news = { provider: () => gifts, count: () => gifts.value, look: () => gifts.value++ };
  const pages: OfferedPage[] = [{ id: 'sport', title: '', news }];
  // The count outlives the unmount: the first sight takes it from 0 to 1, the second from 1 to 2.
  for (const count of [1, 2]) {
    const { result, unmount } = renderHook(() => useNews(pages));
    expect(result.current).toEqual([count]);
    unmount();
  }
});
