// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { correctScroll } from '@/components/common/correct_scroll';
import { keepScroll } from './kept_scroll';
import { NavigationValueNotifier } from './navigation_value_notifier';

it('brings a page to its place after a reload, and then leaves it to the lists there', () => {
  vi.useFakeTimers();
  // Test files share their window.
  const end = new AbortController();
  const listen = window.addEventListener.bind(window);
  // Both calls of `keepScroll` listen on the window; the added signal lets one abort remove all
  // these listeners.
  vi.stubGlobal('addEventListener', (type: string, listener: EventListener, options: object) =>
    listen(type, listener, { ...options, signal: end.signal }),
  );
  document.body.innerHTML = '<main data-place="home" data-front><textarea></textarea></main>';
  const page = document.querySelector('main') as HTMLElement;
  const field = document.querySelector('textarea') as HTMLElement;
  keepScroll();
  [page.scrollTop, field.scrollTop] = [700, 90];
  // Only boxes that have sent a scroll event are noted. The field has no class, so its 90 must not
  // be stored as the page's own place.
  for (const box of [page, field]) box.dispatchEvent(new Event('scroll'));
  dispatchEvent(new Event('pagehide'));

  // A page that is already scrolled down is left where it is, so it has to start from the top.
  page.scrollTop = 0;
  keepScroll();
  NavigationValueNotifier.appIndex.value = 'live';
  vi.advanceTimersByTime(2_000);
  expect(page.scrollTop).toBe(700);
  // A match above has ended.
  correctScroll(page, 600);
  vi.advanceTimersByTime(1_000);
  expect(page.scrollTop).toBe(600);
  end.abort();
});
