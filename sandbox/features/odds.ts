/*
 * Publishes the odds and bet types on offer when the sandbox starts, and adds two controls that
 * switch on further rules and slip tabs later. Those merge into the same documents, so what was
 * set at the start stays unless they name it.
 */
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

const FRACTIONS = `
1/100 1/50 1/33 1/25 1/20 1/16 1/14 1/12 1/11 1/10 1/9 1/8 1/7 2/13 1/6 2/11 1/5 2/9 1/4 2/7 3/10 1/3 4/11 2/5
4/9 1/2 8/15 4/7 8/13 4/6 8/11 4/5 5/6 10/11 1/1 21/20 11/10 6/5 5/4 11/8 7/5 6/4 13/8 7/4 15/8 2/1 9/4 12/5 5/2
13/5 11/4 3/1 10/3 7/2 4/1 9/2 5/1 11/2 6/1 13/2 7/1 15/2 8/1 17/2 9/1 10/1 11/1 12/1 14/1 16/1 18/1 20/1 22/1
25/1 28/1 33/1 40/1 50/1 66/1 80/1 100/1 125/1 150/1 200/1 250/1 500/1 1000/1`;

/** Which odds and bets the partner offers. */
export function enter({ orbel, documents, control }: Sandbox): void {
  // Worked out once, and the same list answers each request.
  const details = FRACTIONS.trim()
    .split(/\s+/)
    .map((fraction) => {
      // The price is the decimal odds, stake included, rounded to cents: 10/11 gives 1.909…, so
      // 1.91. The fraction goes out as written, so 4/6 is not reduced to 2/3.
      const [Numerator = 0, Denominator = 1] = fraction.split('/').map(Number);
      return { Price: Math.round((1 + Numerator / Denominator) * 100) / 100, Numerator, Denominator };
    });
  orbel.commands.set('get_permissible_odds', () => ({ details }));

  const on = { enabled: true };
  merge(documents.edition, {
    betting_options: {
      counter_offer: on,
      repeat_bet: on,
      betting_modes: { quick_bet: on, edit_bet: on },
    },
  });
  // The position in the list sets the value, from Single as 1 to Chain as 4, so a new type belongs
  // at the end.
  merge(documents.settings, {
    sportsbook: {
      specialOptions: [{ value: 'multiple-of-the-day' }],
      oddFormats: [0, 1, 2, 3, 4, 5].map((format) => ({ format })),
      availableBetTypes: ['Single', 'Multiple', 'System', 'Chain'].map((name, index) => ({
        name,
        value: index + 1,
      })),
    },
  });

  /** Other odds on request, stakes above the limits, taxes, and the partner's builder in place of ours. */
  control.set('offerEveryRule', () => {
    merge(documents.session, {
      partner_config: {
        is_counter_offer_available: 1,
        odds_raised_percent: 20,
        minimum_offer_amount: 10,
        is_vidazazi_on_live: true,
        is_vidazazi_on_prematch: true,
        tax_type: 1,
        tax_percent: 10,
        bet_builder_ih_enabled: false,
      },
    });
  });

  /** Another partner's slip: doubles to goliath, and tabs for bookings, open bets and the multiple of the day. */
  control.set('offerEveryBet', () => {
    merge(documents.edition, { betting_options: { coupon_tabs: { complex_tab: on } } });
    // Tabs appear in the order written here; the numbers are their types and do not sort them.
    const tabs = { 'Bet slip': 5, 'Open bets': 1, 'Booking code': 3, 'Multiple of the day': 6 };
    const contentTabs = Object.entries(tabs).map(([title, type]) => ({ title, type }));
    merge(documents.settings, { sportsbook: { betslip: { contentTabs }, shareBooking: on } });
  });
}
