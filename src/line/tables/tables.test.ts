/*
 * Checks the lookup tables and the small functions that turn the back-end's sports, game states,
 * selections and traps into what a player sees. Translations are state that the tests share
 * through `setTranslations`. The cases that expect bare text keys therefore stand before the first
 * test that sets a text, and the right-to-left cases put the language back when they are done.
 */
import { expect, it } from 'vitest';
import { setTranslations } from '@/core/language/tr';
import { getEventType, teamNameReplacer } from './event_type';
import { gameStateBySport } from './game_state';
import { GreyhoundIconManager, RacingRegionConst } from './racing';
import {
  getSportColor,
  getSportIcon,
  getSportOptionFromAlias,
  getSportOptionFromId,
  sportsOptionsList,
} from './sports';

it('knows every sport by id and by alias', () => {
  // 162 rows and the popular tab: a new row in `ROWS` changes this number.
  expect(sportsOptionsList).toHaveLength(163);
  expect(getSportOptionFromId(1)).toEqual({
    id: 1,
    name: 'LIVE_SPORT_TABS.FOOTBALL',
    alias: 'Soccer',
    icon: { font: 'SportIcons', codePoint: 59441 },
    image: 'assets/images/top_games/football.png',
    animationAvailable: true,
    color: '#1a7051',
  });
  expect(getSportOptionFromId(2).name).toBe('LIVE_SPORT_TABS.ICE_HOCKEY');
  // Its row ends after "-", and no colour lists it, so the default colour is used.
  expect(getSportOptionFromId(184)).toMatchObject({ name: null, alias: null, color: '#bb7013' });
  expect(getSportIcon(184)).toEqual(getSportIcon(137));
  // The same sport as above, but without the colour that the lookup by id adds.
  expect(getSportOptionFromAlias('Soccer')).toMatchObject({ id: 1, color: null });
  expect(getSportOptionFromAlias('Squash').id).toBe(88);
});

it('has a colour, but no option, for a sport that it does not know', () => {
  // 45 is in the colour table but has no row among the sports.
  expect(getSportColor(45)).toBe('#868686');
  const fallback = { id: null, color: null, icon: { font: 'AppIcons', codePoint: 59498 } };
  expect(getSportOptionFromId(45)).toMatchObject(fallback);
  // Aliases are matched with their capitals: "Soccer" would be found.
  expect(getSportOptionFromAlias('soccer')).toMatchObject(fallback);
  expect([getSportIcon(null), getSportIcon(999)]).toEqual([null, null]);
});

it.each([
  [1, 'set2', '2 SPORT.GAME_CARD.SET_TIME_FOR_SPORT.FOOTBALL_HALF'],
  [4, 'set3', '3 SPORT.GAME_CARD.SET_TIME_FOR_SPORT.SET'],
  [999, 'set1', '1 SPORT.GAME_CARD.SET_TIME_FOR_SPORT.SET'],
  [4, 'Half Time', 'SPORT.GAME_CARD.SET_TIME_FOR_SPORT.HALF_TIME'],
  [1, 'notstarted', ''],
])('sport %d, state "%s": "%s"', (sportId, state, label) => {
  // No text is set yet, so `tr` gives back the key with or without a number. The two are equal,
  // and the number goes in front.
  expect(gameStateBySport(sportId, state)).toBe(label);
});

it('lets a text say where the number of the period goes', () => {
  const label = (text: string) => {
    // Replaces the text on each call, so both labels below are read with their own wording.
    setTranslations(new Map([['SPORT.GAME_CARD.SET_TIME_FOR_SPORT.FOOTBALL_HALF', text]]), 'de');
    return gameStateBySport(1, 'set2');
  };
  // "Halbzeit" comes out the same with and without a number, so "2" is put before it. The second
  // text differs once it is filled in, and is left as it is.
  expect([label('Halbzeit'), label('{number}. Halbzeit')]).toEqual(['2 Halbzeit', '2. Halbzeit']);
});

it.each([
  ['a placed bet on the favourite', { name: 'Favourite 2nd' }, 'favourite'],
  ['the favourite in German', { name: 'Favorit', type: 'Favourite' }, 'favourite'],
  ['a horse called so', { name: 'Old Favourite', type: '3', price: 2.5 }, 'regular'],
  ['a horse at both prices', { spEnabled: true, price: 2.5 }, 'regular'],
  ['a horse at the starting price alone', { spEnabled: true }, 'startingPrice'],
  ['a horse without any', { sportId: 31 }, 'regular'],
  ['a greyhound without a price', { sportId: 184 }, 'startingPrice'],
  ['one that stays away', { sportId: 184, isNonRunner: true }, 'regular'],
] as const)('%s is taken as it is offered', (_, selection, type) => {
  // The spread comes last, so each case overrides only the defaults it names. The greyhound counts
  // as `startingPrice` even with `spEnabled: false`.
  expect(getEventType({ name: 'Trap 3', spEnabled: false, price: 0, ...selection })).toBe(type);
});

it('puts in the names of the teams, whatever these are called', () => {
  expect(teamNameReplacer('W1 or Draw', 'Lions')).toBe('Lions or Draw');
  // The "W2" that comes in with the first team's name isn't replaced by "Bears", as the text is
  // gone through once.
  expect(teamNameReplacer('Team 1 - Team2', 'W2 United', 'Bears')).toBe('W2 United - Bears');
  expect(teamNameReplacer('W1', null, 'Bears')).toBe('W1');
  // A further digit after the 1 or 2 rules out a side, so neither "Team 2000" nor "W17" is
  // touched.
  expect(teamNameReplacer('Team 2000 beat Otters W17', 'Lions', 'Bears')).toBe('Team 2000 beat Otters W17');
});

it.each([
  ['W2 / W1', '\u200f\u2068Bears\u2069 / \u2068Lions\u2069'],
  ['W1 أو تعادل', '\u200f\u2068Lions\u2069 أو تعادل'],
  ['Lions / Bears', '\u200f\u2068Lions\u2069 / \u2068Bears\u2069'],
  ['Lions / تعادل', '\u200f\u2068Lions\u2069 / تعادل'],
  ['W1 (-1.5)', 'Lions (-1.5)'],
  // English, where a translation is missing.
  ['W1 or Draw', 'Lions or Draw'],
])('keeps the order of %s on a page from right to left', (text, named) => {
  // Only the direction matters here: `teamNameReplacer` reads no translation.
  setTranslations(new Map(), 'ar', true);
  expect(teamNameReplacer(text, 'Lions', 'Bears')).toBe(named);
  setTranslations(new Map(), 'en');
});

it('knows the coats that greyhounds wear', () => {
  const { uk, mexico } = RacingRegionConst;
  // The same trap on both lines: British coats end at 6, Mexican ones at 8 and are drawn as `usa`.
  expect(GreyhoundIconManager.getIcon(7, uk.regionId)).toBeNull();
  expect(GreyhoundIconManager.getIcon(7, mexico.regionId)).toBe('usa_7');
  expect(GreyhoundIconManager.getIcon(1, 1)).toBeNull();
});
