// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { findHindrance } from './access';
import { BroadcastProvider } from './broadcast_provider';
import { fetchStreamUrl, toPlayerPage } from './stream_url';

const RID = 'GET_PARTNER_STREAMS_CONFIG';
const config = (more: object = {}) => [{ provider_id: 7, video_id: 'v', ...more }];

it('follows which games can be watched', () => {
  const orbel = new ScriptedOrbel();
  const broadcast = new BroadcastProvider(orbel);
  // Game 2 has an empty list and game 3 a value that is no list, so neither gets a config.
  orbel.feed(RID, { stream_configs: { 1: config(), 2: [], 3: 'odd' }, channels: [] });
  expect([1, 2, 3].map((id) => broadcast.getStreamConfig(id)?.videoId)).toEqual(['v', undefined, undefined]);
  const known = broadcast.getStreamConfig(1);
  orbel.push(RID, { stream_configs: { 1: config() } });
  expect(broadcast.getStreamConfig(1)).toBe(known);
  // The same stream with other rights.
  orbel.push(RID, { stream_configs: { 1: config({ is_guest: true }), 4: config() } });
  expect([broadcast.getStreamConfig(1)?.isGuest, broadcast.getStreamConfig(4)?.isGuest]).toEqual([
    true,
    false,
  ]);
  // A stream that plays is there to its end.
  const now = broadcast.getStreamConfig(1);
  const stop = now && broadcast.play(1, now);
  // An update with null deletes the config of game 1; what getStreamConfig still returns comes
  // from the playing map until stop runs.
  orbel.push(RID, { stream_configs: { 1: null } });
  expect(broadcast.getStreamConfig(1)).toBe(now);
  stop?.();
  expect(broadcast.getStreamConfig(1)).toBeUndefined();
  broadcast.dispose();
});

it('shows races without a stream of their own on the partner’s channel', () => {
  const orbel = new ScriptedOrbel();
  const broadcast = new BroadcastProvider(orbel);
  // Game 1 has no video but its sport isn't racing, so it keeps provider 7 and an empty video.
  // Game 31 races with a video of its own. Only game 32 lacks one in a racing sport and gets
  // provider 3 with 'races'.
  const stream_configs = {
    1: config({ sport_id: 1, video_id: '' }),
    31: config({ sport_id: 31 }),
    32: config({ sport_id: 31, video_id: '' }),
  };
  orbel.feed(RID, { stream_configs, channels: [{ provider_id: 3, channel: 'races' }] });
  const found = [1, 31, 32].map((id) => broadcast.getStreamConfig(id));
  expect(found.map((stream) => [stream?.providerId, stream?.videoId])).toEqual([
    [7, ''],
    [7, 'v'],
    [3, 'races'],
  ]);
  broadcast.dispose();
});

// With both flags, a visitor without login or money gets null. With is_guest alone and balance 0
// the first check passes, but the money check answers 'login', since nobody is logged in yet to
// deposit.
it.each([
  [{}, false, 10, 'login'],
  [{}, true, 10, null],
  [{}, true, 0, 'deposit'],
  [{ allow_zero_balance: 0 }, true, 0, 'deposit'],
  [{ allow_zero_balance: true }, true, 0, null],
  [{ allow_zero_balance: true, is_guest: true }, false, 0, null],
  [{ is_guest: true }, false, 0, 'login'],
])('%j, logged in: %s, with %i € needs %s', (more, isLoggedIn, balance, hindrance) => {
  const orbel = new ScriptedOrbel();
  const broadcast = new BroadcastProvider(orbel);
  orbel.feed(RID, { stream_configs: { 1: config(more) } });
  const stream = broadcast.getStreamConfig(1);
  expect(stream && findHindrance(stream, isLoggedIn, readUser({ balance }))).toBe(hindrance);
  broadcast.dispose();
});

// In the first row only video.m3u8 becomes embed and the query ?a stays. The second matches in
// spite of its capitals and is returned as the problem. The third is no address for a frame, so
// both fields stay empty.
it.each([
  [7, { data: 'https://s.example/1/video.m3u8?a' }, 'https://s.example/1/embed?a', ''],
  [7, { data: 'Stream NOT AVAILABLE here' }, '', 'Stream NOT AVAILABLE here'],
  [7, { data: 'javascript:alert(1)' }, '', ''],
  [46, { details: { Link: 'https://s.example/2' } }, 'https://s.example/2', ''],
  [46, { details: [] }, '', ''],
])('provider %i with %j plays "%s", or says "%s"', async (provider_id, answer, url, problem) => {
  const command = provider_id === 46 ? 'get_game_link' : 'video_url_iframe';
  const orbel = new ScriptedOrbel({ [command]: answer });
  const found = await fetchStreamUrl(orbel, { providerId: provider_id, videoId: 'v', assetId: '' });
  expect(found).toEqual({ url, problem });
  // The capital T shows that the name is matched regardless of case, and such an address keeps its
  // playlist name.
  expect(toPlayerPage('https://player.Twitch.tv/video.m3u8')).toContain('video.m3u8');
});
