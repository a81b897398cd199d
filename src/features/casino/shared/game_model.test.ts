/*
 * Checks how the readers of `game_model` cope with answers that spell, nest or leave out the same
 * things differently. Each case is a small piece of raw JSON beside what must come out of it.
 */
import { afterEach, expect, it } from 'vitest';
import { Config } from '@/core/config/config';
import { listOf, readGame } from './game_model';

const { cmsMediaUrl } = Config;
// `Config` is shared, and the test of the pictures writes to it.
afterEach(() => Object.assign(Config, { cmsMediaUrl }));

it('reads a game of which little is written', () => {
  expect(readGame({ id: 7, name: 'Reef' })).toEqual({
    id: '7',
    externalGameId: '7',
    name: 'Reef',
    description: '',
    icon: '',
    gameOptions: '',
    funReal: null,
    badges: [],
  });
  expect(readGame({ id: 7, extearnal_game_id: 4012 }).externalGameId).toBe('4012');
});

// Where there is a `types` object, it alone decides: in the first case `for_fun: 1` outside it
// changes nothing. Null comes out only when neither `types` nor a flat key is there.
it.each([
  [
    { types: { real_mode: 'TRUE', funMode: 0 }, for_fun: 1 },
    { realMode: true, funMode: false },
  ],
  [{ types: { realMode: '0', fun_mode: 1 } }, { realMode: false, funMode: true }],
  // A key without a value says that it can't be played.
  [{ real_play: null }, { realMode: false, funMode: false }],
  [
    { realPlay: true, forFun: '1' },
    { realMode: true, funMode: true },
  ],
  [{}, null],
])('says what a game can be played for: %j', (game, modes) => {
  expect(readGame(game).funReal).toEqual(modes);
});

// Sizes are looked up in the first source that is an object. In the third case that one has only
// an empty `icon_1`, so the plain `icon` of the next source steps in. Without a path the address
// stays empty, not "/media/".
it.each([
  [{ webpSrc: { icon_1: 'a.webp', icon: 'b.webp' } }, '/media/a.webp'],
  [{ src: { icon_2: 'c.png' } }, '/media/c.png'],
  [{ webp_src: { icon_1: '' }, src: { icon: 'd.png' } }, '/media/d.png'],
  [{ webp_src: { icon: '' } }, ''],
])('finds its picture: %j', (game, icon) => {
  Object.assign(Config, { cmsMediaUrl: '/media/' });
  expect(readGame(game).icon).toBe(icon);
});

// The first candidate that is a list wins, so a `data` that is null doesn't hide the list beside
// it.
it.each([
  [[7]],
  [{ data: [7] }],
  [{ data: { data: [7] } }],
  [{ data: { games: [7], total: 1 } }],
  [{ data: null, games: [7] }],
])('finds the list of an answer: %j', (body) => {
  expect(listOf(body, 'games')).toEqual([7]);
});
