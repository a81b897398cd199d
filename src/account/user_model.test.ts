/*
 * Checks how a raw record becomes the player's model, and how updates change it. Most cases hand a
 * small record to `readUser` and look at the derived fields. Those on updates go through
 * `patchUser`, which lays the changes over the raw record and reads it all again, so derived sums
 * follow by themselves. Nothing is shared between the cases, and their order doesn't matter.
 */
import { expect, it } from 'vitest';
import { hasSportBetInLast24Hours, NOBODY, patchUser, readUser } from './user_model';

it('is somebody without anything when the record is empty', () => {
  expect(NOBODY).toMatchObject({
    id: '',
    balance: 0,
    isBonusAllowed: true,
    loyaltyLevelName: '1',
    activeStep: null,
  });
});

it('takes the first day of a database for one that nobody has told', () => {
  const user = readUser({ birth_date: '1900-01-01', reg_date: '0001-01-01T00:00:00' });
  expect([user.birthDate, user.regDate]).toEqual(['', '']);
});

// The second row lacks the number of deposits. That reads as -1, not as 0, so a player whose
// deposits are unknown isn't asked for a first one.
it.each([
  [{ active_step: 21, active_step_state: 5, deposit_count: 0 }, [true, false]],
  [{ active_step: 21, active_step_state: 5 }, [false, false]],
  [{ active_step: 27, active_step_state: 5 }, [false, true]],
  [{ active_step: 99, active_step_state: 5 }, [false, false]],
])('%j asks for the first deposit, or for the identity check: %j', (record, asked) => {
  const { isShowFirstDeposit, isShowTruNarrative } = readUser(record);
  expect([isShowFirstDeposit, isShowTruNarrative]).toEqual(asked);
});

it('takes over what an update says, and nothing that it only seems to say', () => {
  const wallets = [{ clientId: 1, currencyId: 'USD', balance: 3 }];
  const user = readUser(
    {
      id: 7,
      balance: 10.5,
      frozen_balance: 4,
      casino_balance: 8,
      casino_bonus: 1,
      doc_number: 'A',
      phone: '1',
      counter_offer_min_amount: 5,
      session_duration: 30,
      terms_and_conditions_version: 2,
      zip_code: 10115,
    },
    wallets,
  );
  // Null is ignored for the id and the casino's balance, but takes the session's duration off.
  // 'none' is no number, so 4 stay on hold, and the main balance is 3 - 4, held at 0.
  const changed = patchUser(user, {
    balance: 3,
    bonus_balance: 2,
    passport_no: 'B',
    id: null,
    casino_balance: null,
    session_duration: null,
    active_time_in_casino: '600',
    frozen_balance: 'none',
    casino_bonus: '1.5',
    phone: 2,
    zip_code: '00123',
  });
  // The record had the postcode as a number. Turned into one, the new text would lose its leading
  // zeros.
  expect(changed.record.zip_code).toBe('00123');
  expect(changed).toMatchObject({
    id: '7',
    balance: 3,
    bonusBalance: 2,
    mainBalance: 0,
    casinoBalance: 8,
    casinoBonus: 1.5,
    phone: '2',
    sessionDuration: null,
    termsVersion: 2,
    activeTimeInCasino: 600,
    docNumber: 'B',
    counterOfferMinAmount: 5,
    wallets,
  });
});

it.each([
  [0, false],
  [86_390, true],
  [86_402, false],
  [-60, true],
])('a bet %i seconds ago opens the broadcasts of the day: %s', (ago, opens) => {
  // Rounding down can make the bet up to a second older than `ago`, so the rows keep clear of the
  // exact 86,400 seconds. A 0 stays 0, which means no bet. A time ahead of now still counts, as
  // clocks may differ.
  const at = ago && Math.floor(Date.now() / 1000) - ago;
  expect(hasSportBetInLast24Hours(readUser({ last_sport_bet_time: at }))).toBe(opens);
});

it('lets all of the free balance be paid out, to the cent', () => {
  const user = readUser({ balance: 100.3, frozen_balance: 50.1 });
  // Plain subtraction gives 50.199999999999996, and 0.1 + 0.7 gives 0.7999999999999999. Rounding
  // to 8 places makes them 50.2 and 0.8.
  expect(user.mainBalance).toBe(50.2);
  expect(patchUser(user, { frozen_balance: null }).mainBalance).toBe(100.3);
  expect(readUser({ casino_balance: 0.1 + 0.7 }).casinoBalance).toBe(0.8);
});

it('has the casino’s bonus without that of sports', () => {
  const both = {
    bonus_balance: 50,
    bonus_win_balance: 5,
    sport_bonus: 30,
    casino_bonus: 20,
    casino_bonus_win: 5,
  };
  // 20 + 5 of the casino's own fields. The 50 of `bonus_balance` would bring in the 30 of sports.
  expect(readUser(both).bonusCasinoBalance).toBe(25);
});
