/*
 * Sample cards for previewing BonusCard in its main states: offered, waiting for a deposit,
 * active, profit boost and free bet. Each sample starts as a raw back-end record and goes through
 * readBonuses, so the card gets a model built by the same reader as real data.
 */
import { secondsSinceEpoch } from '@/values/dates';
import { readBonuses } from '../domain/bonus_model';
import { BonusCard } from './bonus_card';

/**
 * Months count from zero in Date, so 7 is August: 12 August 2030, 23:59 in the local time zone.
 */
const EXPIRES = secondsSinceEpoch(new Date(2030, 7, 12, 23, 59));

/**
 * `fields` is spread last, so it both overrides the defaults and adds keys, as with
 * acceptance_type 2 over the default 0.
 */
function card(id: number, fields: object) {
  const [bonus] = readBonuses({
    bonuses: [
      {
        id,
        partner_bonus_id: id,
        bonus_type: 2,
        name: 'Winter reload',
        description: '',
        amount: 175,
        acceptance_type: 0,
        client_bonus_expiration_date: EXPIRES,
        ...fields,
      },
    ],
  });
  // An empty result leaves `bonus` undefined, and the throw also narrows its type for the card.
  if (!bonus) throw new Error('The sample can’t be read');
  return <BonusCard bonus={bonus} />;
}

/**
 * The number 0 makes the card leave out its BONUS_ID row, so this sample shows that case too.
 */
export const Offered = () => card(0, { can_accept: true });
export const WaitingForDeposit = () => card(2, { acceptance_type: 1 });
export const Active = () => card(3, { acceptance_type: 2 });
export const ProfitBoost = () =>
  card(5, {
    bonus_type: 9,
    name: 'Profit boost',
    amount: 50,
    amount_percent: 20,
    boost_bonus_max_amount: [{ max_bet_amount: 50 }],
    acceptance_type: 2,
  });
export const FreeBet = () =>
  card(4, {
    bonus_type: 6,
    name: 'Clay week free bet',
    amount: 10,
    acceptance_type: 2,
    free_bet_percentge: 50,
  });
