/*
 * Checks what a placed bet hands to the slip. Titles and bases are read from the first selection
 * that toReuse makes of a one-leg bet, and the bases are then given to the slip's own isOtherBase,
 * so that both sides have to agree on the format.
 */
import { expect, it, vi } from 'vitest';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { isOtherBase } from '@/features/coupon/domain/bet_event_details';
import { MyBetsEdition } from '../settings';
import { canBeEdited, toReuse } from './reuse_bet';

const reuse = (eventName: string, base: string | null) => {
  // The leg has to be unsettled: toReuse leaves out decided legs, and there would be no selection
  // to read.
  const leg = { eventName, base, team1: 'Lions', team2: 'Vale 1921', marketName: '', outcome: 'notResulted' };
  const bet = { events: [leg as BetHistoryEventModel] } as unknown as BetHistoryModel;
  return toReuse(bet, null).selections[0];
};

it('names outcomes as the slip does, with their lines', () => {
  const titleOf = (...leg: Parameters<typeof reuse>) => reuse(...leg)?.title;
  expect(titleOf('W1', null)).toBe('Lions');
  expect(titleOf('W1', '1')).toBe('Lions(1)');
  expect(titleOf('Over', '2.5')).toBe('Over(2.5)');
  // The name already holds the line, so it isn't added again.
  expect(titleOf('W2 (-1)', '-1')).toBe('Vale 1921 (-1)');
});

it('has the slip notice that “Over 2.5” has become another bet', () => {
  const isOther = (name: string, base: string, now: string) =>
    isOtherBase(reuse(name, base)?.base ?? null, now);
  expect([isOther('Over', '2.5', '2.50'), isOther('Over', '2.5', '3.5')]).toEqual([false, true]);
  // The record may have the handicap of the other side.
  expect(['-1', '1.0', '-2'].map((now) => isOther('W2', '-1', now))).toEqual([false, false, true]);
  // "0:1" is no number, so baseOf gives null, and a null base is never reported as another bet.
  expect(['W2', 'Draw'].map((name) => isOther(name, '0:1', '1'))).toEqual([false, false]);
});

it('edits only bets that the slip can keep as they are', () => {
  // canBeEdited refuses every bet while the setting is off, so the getter is overridden here and
  // restored at the end.
  const isEnabled = vi.spyOn(MyBetsEdition, 'isEditBetEnabled', 'get').mockReturnValue(true);
  const canEdit = (typeId: number, fields: Partial<BetHistoryModel> = {}) =>
    canBeEdited({ typeId, isBetBuilder: false, eachWay: false, ...fields } as BetHistoryModel);
  expect([canEdit(1), canEdit(2), canEdit(3)]).toEqual([true, true, false]);
  // Both types pass on their own, so each refusal comes from the one added field.
  expect([canEdit(1, { eachWay: true }), canEdit(2, { isBetBuilder: true })]).toEqual([false, false]);
  isEnabled.mockRestore();
});
