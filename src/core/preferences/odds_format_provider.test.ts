// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OddsFormat } from '@/values/odds_format';
import type { JsonMap } from '../json';
import { ScriptedOrbel } from '../orbel/testing';
import { OddsFormatProvider } from './odds_format_provider';
import { SettingsProvider } from './settings_provider';

let orbel: ScriptedOrbel;
let settings: SettingsProvider;
let provider: OddsFormatProvider;

beforeEach(() => {
  // The clock is faked before the provider is made, since its constructor starts the timeout that
  // ends the wait for the table.
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  orbel = new ScriptedOrbel();
  settings = new SettingsProvider({ closeSocket: () => {} });
  // The test before has stored another format.
  settings.changeOddsFormatCode(OddsFormat.decimal.code);
  provider = new OddsFormatProvider(orbel, settings);
});
afterEach(() => {
  provider.dispose();
  vi.useRealTimers();
});

/**
 * Letting zero milliseconds pass runs the promise callbacks that are due, so the provider has
 * dealt with the answer before the test looks at it.
 */
const answer = async (data: JsonMap, code?: number) => {
  orbel.answer('GET_PERMISSIBLE_ODDS', data, code);
  await vi.advanceTimersByTimeAsync(0);
};
const row = (Price: unknown, Numerator: number, Denominator: number) => ({ Price, Numerator, Denominator });

it('writes prices in the format of the settings', async () => {
  const heard = vi.fn();
  provider.addListener(heard);
  settings.changeOddsFormatCode(OddsFormat.fractional.code);
  // This notifies the listeners of the settings too, but the provider compares the format code,
  // finds it unchanged and stays silent. Hence one call, not two.
  settings.changeOddsChangesCode(1);
  expect(heard).toHaveBeenCalledOnce();
  await answer({ details: [row(1.5, 1, 2), row('2', 1, 1), row(2.5, 6, 4)] });
  // No row has the price 2.6, so its fraction is worked out as the price less one, over 1.
  expect([provider.getFormattedOdd(2.6), provider.permissibleOddsLoaded]).toEqual(['1.6/1', true]);
});

it('lets only fractions wait for their table, and none for a refused one', async () => {
  expect(provider.canFormat).toBe(true);
  settings.changeOddsFormatCode(OddsFormat.fractional.code);
  expect(provider.canFormat).toBe(false);
  const heard = vi.fn();
  provider.addListener(heard);
  // With code 3 the answer is a refusal: the table stays empty, but it is no longer awaited, so
  // prices can be written as decimals.
  await answer({}, 3);
  expect(heard).toHaveBeenCalledOnce();
  expect([provider.canFormat, provider.getFormattedOdd(2.6)]).toEqual([true, '2.60']);
});

it('shows decimals until a table comes that takes long', async () => {
  settings.changeOddsFormatCode(OddsFormat.fractional.code);
  const heard = vi.fn();
  provider.addListener(heard);
  // Longer than the 2,500 ms that fractions wait. The one call heard comes from that timeout,
  // which notifies because prices were still held back.
  await vi.advanceTimersByTimeAsync(3_000);
  expect([provider.canFormat, provider.getFormattedOdd(1.5), heard.mock.calls.length]).toEqual([
    true,
    '1.50',
    1,
  ]);
  // A table that comes after the timeout is still used, and turns the decimals into fractions.
  await answer({ details: [row(1.5, 1, 2)] });
  expect(provider.getFormattedOdd(1.5)).toBe('1/2');
});

it('asks again after a reconnect, and keeps what it has meanwhile', async () => {
  await answer({ details: [row(1.5, 1, 2)] });
  orbel.reconnect();
  // One request from the constructor and one from the reconnect.
  expect(orbel.sent).toHaveLength(2);
  expect(provider.permissibleOddsLoaded).toBe(true);
  await answer({ details: [row(2, 1, 1)] });
  // The second answer is laid over the first one: 1.5 keeps its place and its fraction, and 2 is
  // added behind it.
  expect([...provider.fractionalPrices.values()]).toEqual(['1/2', '1/1']);
});
