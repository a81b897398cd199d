/*
 * Renders the bet card in several states, from raw sample records. A record goes through
 * `readHistory`, so the card gets a model made the way that reader makes it, and not one put
 * together by hand. Each sample then stands in a `BetHistoryProvider` of its own, which the card's
 * parts look up.
 */
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { readHistory } from '@/bets/record/read_bet';
import { Provide } from '@/components/use_provider';
import { secondsSinceEpoch } from '@/values/dates';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { BetCard } from './bet_card';

/**
 * Months count from 0 here, so 7 is August. The time is local.
 */
const PLACED = secondsSinceEpoch(new Date(2030, 7, 12, 20, 45));

const leg = (id: number, team1: string, team2: string) => ({
  selection_id: id,
  game_id: id,
  sport_id: 1,
  coeficient: 2,
  outcome: 0,
  game_start_date: PLACED,
  event_name: 'W1',
  market_name: 'Match Result',
  competition_name: 'Premier Division',
  team1,
  team2,
});
/**
 * Two legs at 2 give the `k` of 4 below, and a stake of 10 then gives the `possible_win` of 40.
 */
const legs = [leg(1, 'Ashenley Vale', 'Kestrhurst Park'), leg(2, 'Harldale Rovers', 'Otterley Rovers')];

/**
 * `fields` is spread last, so it wins over the defaults: `LostSystem` turns `outcome` from 0 into
 * 1.
 */
function bet(id: number, fields: object): BetHistoryModel {
  const [read] = readHistory([
    {
      id,
      type: 2,
      date_time: PLACED,
      outcome: 0,
      amount: 10,
      k: 4,
      possible_win: 40,
      events: legs,
      ...fields,
    },
  ]);
  if (!read) throw new Error('The sample can’t be read');
  return read;
}

const Card = (props: { bet: BetHistoryModel }) => (
  <Provide type={BetHistoryProvider}>
    <BetCard {...props} />
  </Provide>
);

export const Open = () => <Card bet={bet(4718203, { cash_out: 14.8 })} />;

export const OpenWithTaxAndRule = () => (
  <Card bet={bet(4718204, { cash_out: 14.8, possible_tax_amount: 3, auto_cash_out_amount: 20 })} />
);

export const PausedWithARule = () => <Card bet={bet(4718205, { auto_cash_out_amount: 20 })} />;

export const WonWithAFreeBet = () => (
  <Card
    bet={bet(4716950, {
      type: 1,
      events: legs.slice(0, 1),
      outcome: 3,
      payout: 31.5,
      amount: 0,
      bonus_bet_amount: 10,
      client_bonus_id: 1,
    })}
  />
);

export const LostSystem = () => <Card bet={bet(4716021, { type: 3, system_min_count: 2, outcome: 1 })} />;

export const CashedOut = () => (
  <Card bet={bet(4715388, { outcome: 5, cashouts_history: [{ cashout_amount: 24.15 }] })} />
);
