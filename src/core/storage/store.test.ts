// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { Store } from './store';

afterEach(() => {
  vi.restoreAllMocks();
  // This doesn't empty the memory inside `Store`, which lives as long as the module, so a test
  // whose writes fail has to delete its keys itself.
  localStorage.clear();
});

it('gives back what was set, and the fallback for anything of another kind', () => {
  Store.set('lang_code', 'en_US');
  Store.set('sports', ['1', '2']);
  // Written past `Store`, which would have made valid JSON of it.
  localStorage.setItem('broken', '{');
  expect(Store.get('lang_code', '')).toBe('en_US');
  expect(Store.get('sports', [])).toEqual(['1', '2']);
  expect(Store.get('lang_code', 7)).toBe(7);
  expect(Store.get('sports', 'none')).toBe('none');
  expect(Store.get('broken', true)).toBe(true);
  Store.delete('lang_code');
  expect(Store.get('lang_code', 'de_DE')).toBe('de_DE');
});

it('keeps settings for the run where the browser refuses them', () => {
  // The methods sit on the prototype: a function assigned to `localStorage` itself would be stored
  // as an item.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  Store.set('session_uid', 'a1');
  expect([Store.get('session_uid', ''), Store.isKept()]).toEqual(['a1', false]);
  Store.delete('session_uid');
  expect(Store.isKept()).toBe(true);
});
