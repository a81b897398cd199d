// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { locator } from '@/core/locator';
import { Store } from '@/core/storage/store';
import { AnalyticService } from '../analytic_service';
import { startWithConsent } from './consent';

it.each([
  ['yes', 1],
  ['no', 0],
])('keeps to an earlier answer: %s', async (answer, times) => {
  Store.set('analytics_allowed', answer);
  const start = vi.fn(() => ({}) as AnalyticService);
  locator.register(AnalyticService, start, 'player');
  await startWithConsent();
  locator.endPlayer();
  expect(start).toHaveBeenCalledTimes(times);
});
