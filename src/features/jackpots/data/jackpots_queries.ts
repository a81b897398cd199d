/*
 * Builds the requests that the jackpot socket sends; nothing is sent from here. The builders pass
 * through `request`, which reads currency and partner at the moment of the call, so a request
 * built after a change of currency carries the new one.
 */
import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import { SessionUserData } from '@/core/session/session_user_data';
import type { JackpotRequest } from './jackpot_socket';

const request = (Command: string, RequestId: string, data: JsonMap = {}): JackpotRequest => ({
  Command,
  Data: { Currency: SessionUserData.currency, PartnerId: Config.partnerId, ...data },
  RequestId,
});

/**
 * Gives a function, not a request, or the currency would be fixed when the module loads. Only
 * undefined leaves `SourceId` out: the casino's 0 is sent.
 */
const list = (RequestId: string, SourceId?: number) => () =>
  request('getjackpots', RequestId, SourceId === undefined ? {} : { SourceId });

/** The lists of the partner's own jackpots. */
export const jackpotLists = {
  betting: list('GET_JECKPOTS_MAIN_BETTING'),
  sport: list('GET_JECKPOTS_MAIN_SPORT', 5),
  casino: list('GET_CASINO_JACKPOTS', 0),
  liveCasino: list('GET_LIVE_CASINO_JACKPOTS', 2),
  /** No page shows this list yet. */
  weCare: list('GET_JECKPOTS_WE_CARE', 11),
};

/** All jackpots of outside providers, with all that is known of them. */
export const externalJackpots = () => request('externaljackpotlist', 'GET_EXTERNAL_JECKPOTS');

/**
 * Updates carry this id back, and the provider picks their reader by it. So subscriptions go
 * through `send`: `ask` would add a suffix such as `#3`.
 */
export const SUBSCRIPTION = 'SUBSCRIBE_JECKPOT';
export const EXTERNAL_SUBSCRIPTION = 'SUBSCRIBE_EXTERNAL_JECKPOT';

export const initJackPotsSub = (JackPotId: number) =>
  request('subscribe', SUBSCRIPTION, { Intensity: 0, JackPotId });

export const initExternalJackPotsSub = (JackPotId: readonly string[]) =>
  request('subscribetoexternaljackpot', EXTERNAL_SUBSCRIPTION, { Intensity: 0, JackPotId });

export const getJackpotByGameID = (GameId: number) =>
  request('jackpotbygame', 'GET_JACKPOT_BY_GAME', { GameId });

export const getJackpotPoolMetadata = (JackPotId: number) =>
  request('getjackpotpoolmetadata', 'SUBSCRIBE_JACKPOT_POOL_METADATA', { JackPotId });
