/*
 * Runs the provider against a scripted hub: answers name the boosted games, feeds bring the games
 * themselves, and the tests watch the resulting list and the number of subscriptions.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { BoostedSelectionsProvider } from './boosted_selections_provider';

it('names the games whose odds are raised now', async () => {
  const orbel = new ScriptedOrbel();
  const provider = new BoostedSelectionsProvider(orbel);
  // Games 1 to 6 get the types 0, 1, 2, 0, 1, 2, and further down the last three are live. Left
  // out in the end are 2, live only but not live, and 6, pre-match only but live.
  const boosts = [0, 1, 2, 0, 1, 2].map((BoostType, i) => [i + 1, [{ Id: i, MarketId: 1, BoostType }]]);
  orbel.answer('GET_BOOSTED_SELECTIONS', { details: Object.fromEntries(boosts) });
  await Promise.resolve();
  const games = boosts.map(([id], i) => [id, { id, start_ts: i, is_live: Number(i > 2) }]);
  const game = Object.fromEntries(games);
  orbel.feed('SUBS_BOOSTED_MATCHES', {
    sport: { 1: { id: 1, region: { 1: { competition: { 1: { game } } } } } },
  });
  const raised = provider.filteredBoostedMatches;
  expect(raised.map(({ id }) => id)).toEqual([1, 3, 4, 5]);
  expect(provider.filteredBoostedMatches).toBe(raised);
  provider.dispose();
});

it('asks for the boosted games once in each session, and anew when they are others', async () => {
  const orbel = new ScriptedOrbel();
  const provider = new BoostedSelectionsProvider(orbel);
  const boost = async (...ids: number[]) => {
    orbel.answer('GET_BOOSTED_SELECTIONS', {
      details: Object.fromEntries(ids.map((id) => [id, [{ Id: id }]])),
    });
    await Promise.resolve();
    return orbel.asked('SUBS_BOOSTED_MATCHES').length;
  };
  expect(await boost(7)).toBe(1);
  orbel.reconnect();
  // The ids are the same as before, so this second request comes from the reconnect, not from the
  // answer.
  expect(await boost(7)).toBe(2);
  void provider.load();
  expect(await boost(7, 8)).toBe(3);
  orbel.feed('SUBS_BOOSTED_MATCHES', {});
  expect(orbel.held.size).toBe(1);
  void provider.load();
  // With no ids left the feed is closed, and nothing new is asked for.
  expect(await boost()).toBe(3);
  expect(orbel.held.size).toBe(0);
  provider.dispose();
});
