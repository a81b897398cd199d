import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** The player's own pages, in the partner's order. The client shows those that it knows. */
const PAGES = [
  ...['details', 'verify-account', 'change-password', 'notifications-settings'],
  ...['two-factor-authentication', 'confirmation-settings', 'occupation'],
  ...['deposit-limits', 'bet-limits', 'loss-limits', 'limits-history'],
  ...['reality-checks', 'session-duration', 'timeout-limits', 'betting-block', 'availabilityPeriod'],
  ...['self-exclusion', 'gam-stop', 'account-closure'],
  ...['win-loss', 'session-info', 'session-history', 'user-reports', 'security'],
];

export function enter({ documents }: Sandbox): void {
  merge(documents.settings, { accountNavigation: { profile: { order: 2, pages: PAGES } } });
}
