import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** What this partner lets players do with their placed bets. */
export function enter({ documents }: Sandbox): void {
  merge(documents.settings, {
    sportsbook: { shareBooking: { enabled: true }, enableBetExplanation: true },
    accountNavigation: {
      history: { pages: ['bets', 'open-bets', 'won', 'lost', 'cashed-out', 'returned'] },
    },
  });
  merge(documents.edition, {
    betting_options: { repeat_bet: { enabled: true }, betting_modes: { edit_bet: { enabled: true } } },
  });
  merge(documents.session, { partner_config: { partial_cashout_off_onn: true } });
}
