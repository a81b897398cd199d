/*
 * Feeds scripted replies to the bonus rules command through SportBonusRulesAnswer and checks the
 * list that comes out. The least stake has to follow the session's currency, and rules that need a
 * lost outcome have to drop out.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { SportBonusRulesAnswer } from './sport_bonus_rules_answer';

it('names the least stake in the currency of the wallet in use, for whoever shows it', async () => {
  const MinStakes = [
    { Currency: 'EUR', Amount: 1 },
    { Currency: 'JPY', Amount: 160 },
  ];
  const details = [{ MinBetStakes: { MinStakes } }];
  SessionUserData.currency = 'EUR';
  const rules = new SportBonusRulesAnswer(new ScriptedOrbel({ get_sport_bonus_rules: { details } }));
  // An empty listener plays the part of a widget that shows the rules while the currency changes.
  rules.addListener(() => {});
  await rules.load();
  expect(rules.data).toMatchObject([{ minBetStake: 1 }]);
  // The change makes the kept answer grow old. The new figure arrives later, so the test polls for
  // it.
  SessionUserData.currency = 'JPY';
  await expect.poll(() => rules.data).toMatchObject([{ minBetStake: 160 }]);
});

it('promises no bonus by a rule for bets that have lost an outcome', async () => {
  const details = [
    { AmountPercent: 100, ExactLosing: 1 },
    { AmountPercent: 5, ExactLosing: 0 },
  ];
  const rules = new SportBonusRulesAnswer(new ScriptedOrbel({ get_sport_bonus_rules: { details } }));
  await rules.load();
  // The rule of 100 percent has an ExactLosing of 1, which fails the test for less than 1, so only
  // the 5 remains.
  expect(rules.data?.map(({ amountPercent }) => amountPercent)).toEqual([5]);
});
