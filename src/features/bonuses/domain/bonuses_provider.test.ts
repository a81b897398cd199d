// @vitest-environment jsdom
import { beforeEach, expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { cashValue, findBonus, isOpen, wageringOf } from './bonus_model';
import { BonusesProvider } from './bonuses_provider';

/**
 * An offer that hasn't been claimed, in the back-end's form: keys must be spelled as readBonus
 * looks them up. Half of 12.35 is 6.175, chosen to show how the value in money is cut.
 */
const freeBet = {
  id: 5,
  partner_bonus_id: 50,
  bonus_type: 6,
  name: 'Free bet',
  description: '',
  amount: 12.35,
  can_accept: true,
  acceptance_type: 0,
  free_bet_percentge: 50,
};
/**
 * Already active, with limits in two currencies. In euros both are there; in dollars only the
 * highest, so a change of currency shows in both fields. Without can_accept it reads as not
 * acceptable.
 */
const reload = {
  id: 6,
  partner_bonus_id: 60,
  bonus_type: 2,
  name: 'Reload',
  amount: 20,
  acceptance_type: 2,
  money_requirenments: { eur: { min_amount: 10, max_amount: 200.5 }, usd: { max_amount: 9 } },
};

/**
 * The scripted answer reads this variable at each request, so a test changes what the back-end
 * holds by assigning to it; the provider sees that only after its next load.
 */
let sport: JsonMap[];
let orbel: ScriptedOrbel;
let user: ChangeNotifier & { userModel: ReturnType<typeof readUser> };
let bonuses: BonusesProvider;
let app: ChangeNotifier & { isForeignInSight: boolean };
/**
 * Lets the scripted answers and the promises waiting on them run through before the test goes on.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(async () => {
  // The currency must be set before the lists are read, because readBonus picks the limits by it.
  SessionUserData.currency = 'EUR';
  PartnerConfig.setFromMap({ is_freespin_claimable: true });
  sport = [freeBet];
  orbel = new ScriptedOrbel({
    // Sport and casino bonuses come from the same command; only the free_bonuses parameter tells
    // them apart. The wagering details below name bonus 6, which is reload, so they belong to it.
    get_bonus_details: ({ params }) => ({ bonuses: params.free_bonuses ? sport : [reload] }),
    get_free_spin_bonuses: { details: [] },
    get_casino_bonuse_details: { wagered_amount: 25, amount_to_wager: 100, bonus_player_external_id: 6 },
  });
  user = Object.assign(new ChangeNotifier(), { userModel: readUser({ id: 7 }) });
  app = Object.assign(new ChangeNotifier(), { isForeignInSight: false });
  bonuses = new BonusesProvider(orbel, user, app);
  // The lists start out of date, and the first listener is what makes the provider read them.
  // Without it the tests would find no data.
  bonuses.addListener(() => {});
  await settled();
});

it('knows the kinds that players can have, whatever else stands among them', async () => {
  // Of these four, the first is dropped for its kind and the second because its id is no number.
  // The other two must survive their neighbours.
  sport = [
    { ...freeBet, bonus_type: 1 },
    { ...freeBet, id: 'x' },
    freeBet,
    { ...freeBet, bonus_type: 9, id: 8 },
  ];
  await bonuses.fullRefresh();
  expect(bonuses.sportBonuses.data).toMatchObject([
    { id: 5, bonusType: 'freeBet', acceptanceType: 'notClaimed', maxAmount: null },
    { id: 8, bonusType: 'profitBoost' },
  ]);
  const [own] = bonuses.casinoBonuses.data ?? [];
  expect(own).toMatchObject({ canAccept: false, acceptanceType: 'active', minAmount: 10, maxAmount: 200.5 });
  expect(own && wageringOf(own, bonuses.bonusesDetails)).toMatchObject({ wageredAmount: 25 });
  expect(own && bonuses.productOf(own)).toBe('casino');
  const [bet] = bonuses.sportBonuses.data ?? [];
  // The sum is cut to what can be paid, never rounded up.
  expect(bet && cashValue(bet)).toBe(6.17);
  // Nobody is told of a sum that the back-end leaves open.
  expect(bet && isOpen({ ...bet, canAccept: false, amount: 0 })).toBe(false);
  // With nothing to wager the details are dropped, although they name the right bonus: progress
  // out of 0 can't be shown.
  expect(own && wageringOf(own, { wageredAmount: 0, amountToWager: 0, bonusPlayerExternalId: 6 })).toBeNull();
  // With eight decimals, half of 0.002 stays 0.001; cut to two decimals it would be 0.
  const bitcoin = { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 60_000 };
  CurrenciesConfig.setFromAnswer({ data: { currency: { 1: bitcoin } } });
  SessionUserData.currency = 'BTC';
  expect(bet && cashValue({ ...bet, amount: 0.002 })).toBe(0.001);
});

it('has the limits of the wallet in use, also where its record came after its bonuses', async () => {
  // Setting the currency alone must cause the new read. It comes after the provider's pause of
  // half a second, hence the poll.
  SessionUserData.currency = 'USD';
  await expect.poll(() => bonuses.casinoBonuses.data).toMatchObject([{ minAmount: null, maxAmount: 9 }]);
});

it.each([
  ['a deposit, which can bring more than money', { deposit_count: 1 }],
  ['a round on a page that tells of none', { balance: 5 }],
])('asks again after %s', async (_, changes) => {
  // The emptied list can reach the provider only by a new request, so seeing it proves that the
  // change in the user's record caused one.
  sport = [];
  user.userModel = readUser({ id: 7, ...changes });
  user.notifyListeners();
  await expect.poll(() => bonuses.sportBonuses.data).toEqual([]);
});

it('asks once for all rounds of a game, when the player has left it', async () => {
  const asked = () => orbel.asked('GET_SPORT_BOOKS').length;
  const before = asked();
  const show = (isForeignInSight: boolean) => {
    app.isForeignInSight = isForeignInSight;
    app.notifyListeners();
  };
  // The lists are fresh at this point, so bringing the game into sight asks for nothing.
  show(true);
  for (const balance of [5, 4]) {
    user.userModel = readUser({ id: 7, balance });
    user.notifyListeners();
    // Longer than the provider's pause of 500 ms, so a read started by either round would have
    // been counted by now. Both rounds only mark the lists as old, and leaving the game makes one
    // read of them.
    await new Promise((resolve) => setTimeout(resolve, 600));
  }
  expect(asked()).toBe(before);
  show(false);
  await expect.poll(asked).toBe(before + 1);
});

it('claims once for two taps, and keeps the button busy until the list has changed', async () => {
  const [bonus] = bonuses.sportBonuses.data ?? [];
  if (!bonus) throw new Error('there is nothing to claim');
  const first = bonuses.claimBonus(bonus);
  // The second tap finds the bonus busy under the same key and gets null without sending anything.
  expect(await bonuses.claimBonus(bonus)).toBeNull();
  // Before claiming, the provider reads the offer again to compare its terms, so the claim goes
  // out only after that answer.
  await settled();
  expect(orbel.asked('CLAIM_BONUS')).toMatchObject([{ params: { bonus_id: 50, client_bonus_id: 5 } }]);
  expect(bonuses.isBusy(bonus)).toBe(true);
  // Changed before the claim is answered, because the refresh that follows the answer has to find
  // the new state. The button is freed only when that refresh has ended.
  sport = [{ ...freeBet, can_accept: false, acceptance_type: 2 }];
  orbel.answer('CLAIM_BONUS');
  expect(await first).toMatchObject({ is: 'done' });
  expect(bonuses.isBusy(bonus)).toBe(true);
  await settled();
  expect(bonuses.isBusy(bonus)).toBe(false);
  expect(bonuses.sportBonuses.data).toMatchObject([{ acceptanceType: 'active' }]);
});

it.each([
  { acceptance_type: 2, ends: 'done' },
  { acceptance_type: 0, ends: 'refused' },
])('tells a bonus that was claimed on another device from one that is refused: $ends', async (row) => {
  const [bonus] = bonuses.sportBonuses.data ?? [];
  const claim = bonus && bonuses.claimBonus(bonus);
  await settled();
  // The bonus comes back under number 9 with the same partner number. If it is active, it is new
  // and claimed, so the refusal turns into done; if it is still unclaimed, the refusal stands.
  sport = [{ ...freeBet, id: 9, acceptance_type: row.acceptance_type }];
  orbel.answer('CLAIM_BONUS', {}, 2405);
  expect(await claim).toMatchObject({ is: row.ends });
});

it('takes last week’s bonus, which is still under way, for no claim of this week’s, which has just ended', async () => {
  // It shares the partner number 50 with this week's offer. Being claimed before the attempt, it
  // is noted as known and can't serve as proof of a new claim.
  const last = { ...freeBet, id: 4, acceptance_type: 2 };
  sport = [{ ...freeBet, id: 0 }, last];
  await bonuses.fullRefresh();
  const [bonus] = bonuses.sportBonuses.data ?? [];
  const claim = bonus && bonuses.claimBonus(bonus);
  await settled();
  sport = [last];
  orbel.answer('CLAIM_BONUS', {}, 2405);
  expect(await claim).toMatchObject({ is: 'refused' });
});

it('claims nothing on other terms than the player has read', async () => {
  const [bonus] = bonuses.sportBonuses.data ?? [];
  // The player has read no wagering factor, and the list now says 35. The terms differ, so the
  // claim is refused before it is sent, and the refresh brings the new terms to the page.
  sport = [{ ...freeBet, wagering_factor: 35 }];
  expect(await (bonus && bonuses.claimBonus(bonus))).toMatchObject({ is: 'refused' });
  expect([orbel.asked('CLAIM_BONUS'), bonuses.sportBonuses.data]).toMatchObject([
    [],
    [{ wageringFactor: 35 }],
  ]);
});

it('finds an offer to everybody again once it is claimed, and has a number of the player’s own', () => {
  const [offer, own, other] = [0, 8, 9].map((id) => ({ id, partnerBonusId: 60 }));
  if (!offer || !own || !other) throw new Error('there is nothing to find');
  // An exact match goes first, even when the player's own bonus stands earlier in the list. The
  // partner number alone counts only when the id sought is 0, so 8 doesn't find 9.
  expect(findBonus([own, offer], offer)).toBe(offer);
  expect(findBonus([own], offer)).toBe(own);
  expect(findBonus([other], own)).toBeUndefined();
});

it.each([
  { arrived: true, ends: 'done' },
  { arrived: false, ends: 'notSent' },
])('looks up whether a claim has arrived whose answer was lost: $ends', async ({ arrived, ends }) => {
  const [bonus] = bonuses.sportBonuses.data ?? [];
  const claim = bonus && bonuses.claimBonus(bonus);
  await settled();
  // The lookup asks whether the bonus is still listed as unclaimed. Active means that the claim
  // arrived; unchanged means that it didn't, and it is not sent again by itself.
  if (arrived) sport = [{ ...freeBet, can_accept: false, acceptance_type: 2 }];
  orbel.reconnect();
  expect(await claim).toMatchObject({ is: ends });
  expect(orbel.asked('CLAIM_BONUS')).toHaveLength(1);
});

it.each([
  { arrived: true, ends: 'done' },
  { arrived: false, ends: 'unknown' },
])('tells by what has come whether a promo code was taken whose answer was lost: $ends', async (row) => {
  const ending = bonuses.sendPromo('GOAL10', {});
  // The known bonuses are noted before the code is sent. Only then may the new one appear, or it
  // would count as known.
  await expect.poll(() => orbel.asked('APPLY_PROMO')).toHaveLength(1);
  // Number 9 gives a key that wasn't noted, so the code was taken. Without a new key the result is
  // unknown rather than not sent, since a code may bring something other than a bonus.
  if (row.arrived) sport = [freeBet, { ...freeBet, id: 9 }];
  orbel.reconnect();
  expect(await ending).toMatchObject({ is: row.ends });
});
