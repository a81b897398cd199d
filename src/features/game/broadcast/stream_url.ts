import { frameAddress } from '@/components/frame/frame_address';
import { asMap, asText } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { parseUrl } from '@/platform/open_link';
import { FAST_TV, type PartnerStreamConfigModel } from './broadcast_provider';

const TIMEOUT_MS = 8_000;

/** The address of a page that plays the stream. Where there is none now it is empty, and `problem` may say why. */
export async function fetchStreamUrl(
  orbel: Orbel,
  config: Pick<PartnerStreamConfigModel, 'videoId' | 'assetId' | 'providerId'>,
): Promise<{ url: string; problem: string }> {
  const { videoId, assetId, providerId } = config;
  const isFastTv = providerId === FAST_TV;
  const request = isFastTv
    ? { command: 'get_game_link', params: { video_id: videoId }, rid: 'FAST_TV' }
    : {
        command: 'video_url_iframe',
        params: { asset_id: assetId, video_id: videoId, provider: providerId, use_hls: true },
        rid: 'VIDEO_URL',
      };
  const { error, errorText, madeUp, data } = await askOrbel(orbel, request, { timeoutMs: TIMEOUT_MS });
  if (error) return { url: '', problem: madeUp ? '' : errorText };
  const url = isFastTv ? asText(asMap(data.details).Link) : asText(data.data);
  // The answer can have words in place of an address.
  if (url.toLowerCase().includes('not available')) return { url: '', problem: url };
  return { url: frameAddress(url) ? toPlayerPage(url) : '', problem: '' };
}

/** Providers keep a player beside each playlist. */
export const toPlayerPage = (url: string): string =>
  url.toLowerCase().includes('twitch') ? url : url.replaceAll('video.m3u8', 'embed');

export function withSize(url: string): string {
  const address = parseUrl(url);
  if (!address) return url;
  const width = document.documentElement.clientWidth;
  address.searchParams.set('width', String(width));
  address.searchParams.set('height', String(Math.round((width * 9) / 16)));
  return address.href;
}
