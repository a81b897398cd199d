// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '../config/cms_config';
import { beginPlayer, endPlayer } from '../player';
import { HiveService } from '../storage/hive_service';
import { Store } from '../storage/store';
import { TimeFormatEnum, timeFormat } from '../time/time_format';
import { SettingsProvider } from './settings_provider';

const closeSocket = vi.fn();
/**
 * Stands for a new start of the client: the constructor reads again whatever is stored by then.
 */
const start = () => new SettingsProvider({ closeSocket });

beforeEach(async () => {
  // There is no disk here: what is stored lasts for the run.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await HiveService.init();
});
afterEach(async () => {
  // The configuration and the stores outlive a single test, so a choice left here would become the
  // starting value of the next one.
  CMSConfig.setFromMap({});
  Store.delete('time_format_store_key');
  Store.delete('player.open.USER_SETTINGS');
  await HiveService.deleteFromMain('ODDS_FORMAT');
});

it('begins with what the partner and the language system say', () => {
  // The code comes as text and has to end up as the number 2.
  CMSConfig.setFromMap({ app: { preferences: { oddFormat: '2' } } });
  expect(start().settings).toEqual({
    cashoutChangesCode: 0,
    oddsChangesCode: 0,
    language: 'en_US',
    timeFormatCode: TimeFormatEnum.hours_24,
    oddsFormatCode: 2,
  });
});

it('writes odds only in formats that the partner permits', () => {
  start().changeOddsFormatCode(3);
  const codeWith = (...formats: unknown[]) => {
    CMSConfig.setFromMap({ sportsbook: { oddFormats: formats.map((format) => ({ format })) } });
    return start().settings.oddsFormatCode;
  };
  // The player's stored choice is 3. It holds where no format is named, and where 3 is among them,
  // even as text. With '2' and 0 it is not permitted, so the partner's first format, 2, takes its
  // place. 'nonsense' is dropped as unknown, which leaves no named format and so permits all of
  // them.
  expect([codeWith(), codeWith(0, 3), codeWith('3', 1), codeWith('2', 0), codeWith('nonsense')]).toEqual([
    3, 3, 3, 2, 3,
  ]);
});

it('keeps each choice for the next start', () => {
  beginPlayer('7');
  const provider = start();
  const heard = vi.fn();
  provider.addListener(heard);
  provider.changeOddsChangesCode(2);
  provider.changeCashoutChangesCode(1);
  provider.changeOddsFormatCode(3);
  provider.changeTimeFormatCode(TimeFormatEnum.hours_12);
  // One call for each of the four changes: storing a value must not notify a second time in the
  // same tab.
  expect(heard).toHaveBeenCalledTimes(4);
  expect(timeFormat.value).toBe(TimeFormatEnum.hours_12);
  // The odds format and the time format are missing here because they are stored under keys of
  // their own, not with the player's settings.
  expect(Store.get('player.open.USER_SETTINGS', {})).toEqual({
    odds_mode: 2,
    cashout_mode: 1,
    lang_code: 'en_US',
  });
  // Sets the shared value back, so that the new provider can get the 12 hours from the store
  // alone.
  timeFormat.value = TimeFormatEnum.hours_24;
  expect(start().settings).toEqual(provider.settings);

  // The next player has agreed to nothing yet. What the first one has said holds for them alone.
  for (const [player, oddsChangesCode, cashoutChangesCode] of [
    ['8', 0, 0],
    ['7', 2, 1],
  ] as const) {
    // The same provider goes on through both changes of player and reads the settings anew when
    // the player's storage notifies it. The odds format belongs to the device, so it stays 3 for
    // both.
    endPlayer();
    beginPlayer(player);
    expect(provider.settings).toMatchObject({ oddsChangesCode, cashoutChangesCode, oddsFormatCode: 3 });
  }
  endPlayer();
});

it('opens a new session for a new language', () => {
  const provider = start();
  provider.changeUserAppLanguage('de_DE');
  expect(provider.settings.language).toBe('de_DE');
  expect(closeSocket).toHaveBeenCalledOnce();
});
