// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { followTextSize } from './text_size';

test('everything grows with the letters that an iPhone enlarges', async () => {
  const { body, documentElement } = document;
  body.setAttribute('style', '-webkit-text-size-adjust: 125%;');
  followTextSize();
  expect(documentElement.style.fontSize).toBe('125%');
  body.setAttribute('style', '');
  // The observer reports after the running code has ended, so the reset is waited for, while the
  // first size is set before `followTextSize` returns.
  await vi.waitFor(() => expect(documentElement.style.fontSize).toBe(''));
});
