/*
 * Posts one request to an outside service, reads its rows into results and holds them for
 * listeners. `init` is the way in: it fetches, stores and then notifies, so a screen that waits on
 * null is released once `init` finishes.
 */
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { RequestSystem } from '@/core/http/request_system';
import { aNumber, anInt, asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { JackpotEdition } from '../settings';

interface JackpotResult {
  playerId: number | undefined;
  amount: number;
}

/**
 * A row without a readable amount gives null, while one without a player number is kept with
 * `playerId` undefined.
 */
const readResult = ({ PlayerId, Amount }: JsonMap): JackpotResult | null => {
  const amount = aNumber(Amount);
  return amount === undefined ? null : { playerId: anInt(PlayerId), amount };
};

/**
 * The edition's own address goes first, then one built from the partner's host. With neither the
 * result is falsy, and `init` sends no request.
 */
const service = () =>
  JackpotEdition.tessalyUrl || (CMSConfig.partnerHost && `https://jackpot.${CMSConfig.partnerHost}`);

/** Who has won the jackpot of an outside service lately. */
export class TessalyJackpotProvider extends ChangeNotifier {
  /** Null until the service has answered, or has failed to. */
  jackpotHistory: readonly JackpotResult[] | null = null;

  async init(): Promise<void> {
    const data = service() ? await this.fetch() : undefined;
    // A fetch that brings no data leaves earlier rows standing; if there were none, the empty list
    // ends the waiting.
    this.jackpotHistory = data ?? this.jackpotHistory ?? [];
    this.notifyListeners();
  }

  private async fetch(): Promise<readonly JackpotResult[] | undefined> {
    const { data } = await RequestSystem.post(
      `${service()}/api/Client/GetPlayerJackPotHistory`,
      {
        PartnerId: CMSConfig.siteId === 'null' ? String(Config.partnerId) : CMSConfig.siteId,
        HasAll: true,
        Count: 20,
        Offset: 1,
        SourceId: 0,
        JackPotDefinitionId: '67',
      },
      { decoder: (body) => readEach('wins of a jackpot', asMap(body).Result, readResult) },
    );
    return data;
  }
}

locator.register(TessalyJackpotProvider, () => new TessalyJackpotProvider(), 'client');
