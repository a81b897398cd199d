import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** What this partner lets players do with their placed bets. */
export function enter({ documents, content }: Sandbox): void {
  merge(documents.settings, {
    sportsbook: { shareBooking: { enabled: true }, enableBetExplanation: true },
    accountNavigation: {
      history: { order: 4, pages: ['bets', 'open-bets', 'won', 'lost', 'cashed-out', 'returned'] },
    },
  });
  merge(documents.edition, {
    betting_options: { repeat_bet: { enabled: true }, betting_modes: { edit_bet: { enabled: true } } },
  });
  merge(documents.session, { partner_config: { partial_cashout_off_onn: true } });

  // A prize draw among larger bets: the first range that a stake reaches counts.
  const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const ranges = [100, 50, 20].map((minAmount, index) => ({ minAmount, tooltip: `draw_range_${3 - index}` }));
  content.set('settings', () => ({
    sportsbook: {
      betHistory: {
        sportDraw: {
          startTime: inDays(-14),
          endTime: inDays(14),
          outcomeInclude: [0, 1, 3],
          minTotalOddDecimal: 1.5,
          ranges: { EUR: ranges },
        },
      },
    },
  }));
}
