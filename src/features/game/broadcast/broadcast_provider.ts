import { asFlag, asId, asInt, asList, asMap, asText, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Subscription } from '@/core/orbel/subscription';
import { isRacingSport } from '@/line/game_facts';
import { keepEqual } from '@/line/keep_equal';

/** The stream of one game, and who may watch it. */
export interface PartnerStreamConfigModel {
  providerId: number;
  videoId: string;
  /** Channels have none. */
  assetId: string | null;
  /** Players without any money with the partner may watch, too. */
  allowZeroBalance: boolean;
  allow24HoursBalance: boolean;
  /** Visitors who aren't logged in may watch, too. */
  isGuest: boolean;
}

export const FAST_TV = 46;

export const streamIcon = ({ providerId }: Pick<PartnerStreamConfigModel, 'providerId'>) =>
  providerId === FAST_TV ? 'fastTv' : 'broadcast';

/** `channel`: the partner's TV channel. It shows the races that have no stream of their own, one after the other. */
const readConfig = (map: JsonMap, channel: JsonMap | undefined): PartnerStreamConfigModel => ({
  ...(channel && !asId(map.video_id) && isRacingSport(asInt(map.sport_id))
    ? { providerId: asInt(channel.provider_id), videoId: asText(channel.channel), assetId: null }
    : { providerId: asInt(map.provider_id), videoId: asId(map.video_id), assetId: asId(map.asset_id) }),
  allowZeroBalance: asFlag(map.allow_zero_balance),
  allow24HoursBalance: asFlag(map.allow_24_hours_balance),
  isGuest: asFlag(map.is_guest),
});

/** Which games can be watched. Asked for when a page first wants to know, and live from then on. */
export class BroadcastProvider extends ChangeNotifier {
  /** The first answer is here. */
  isKnown = false;
  private readonly configs = new Map<string, PartnerStreamConfigModel>();
  /** The streams that play here. They lag behind the line: when the game leaves that, its last point is still to come. */
  private readonly playing = new Map<string, PartnerStreamConfigModel>();
  private channel: JsonMap | undefined;

  constructor(orbel: Orbel) {
    super();
    const request = {
      command: 'get',
      params: { source: 'notifications', what: { partner_streams: [] }, subscribe: true },
      rid: 'GET_PARTNER_STREAMS_CONFIG',
    };
    this.own(
      new Subscription(orbel, request, {
        onData: (data) => {
          this.isKnown = true;
          const streams = asMap(data.stream_configs);
          for (const id of this.configs.keys()) if (!(id in streams)) this.configs.delete(id);
          this.channel = asList(data.channels).find(isMap);
          this.merge(data);
        },
        onUpdate: (changes) => this.merge(changes),
      }),
    );
  }

  readonly getStreamConfig = (gameId: number): PartnerStreamConfigModel | undefined =>
    this.configs.get(String(gameId)) ?? this.playing.get(String(gameId));

  readonly isPlaying = (gameId: number): boolean => this.playing.has(String(gameId));

  /** Keeps a stream, whatever becomes of its game, until the returned function is called. */
  play(gameId: number, config: PartnerStreamConfigModel): Disposer {
    this.playing.set(String(gameId), config);
    this.notifyListeners();
    return () => {
      this.playing.delete(String(gameId));
      this.notifyListeners();
    };
  }

  private merge({ stream_configs }: JsonMap): void {
    for (const [gameId, value] of Object.entries(asMap(stream_configs))) {
      const [config] = asList(value);
      // A config that is told again unchanged keeps its identity, or a stream would begin anew.
      if (isMap(config))
        this.configs.set(gameId, keepEqual(this.configs.get(gameId), readConfig(config, this.channel)));
      else this.configs.delete(gameId);
    }
    this.notifyListeners();
  }
}

locator.register(BroadcastProvider, () => new BroadcastProvider(OrbelSocket), 'client');
