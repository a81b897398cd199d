/*
 * Listens to the channel that carries the back-end's answers, picks out the net balance history
 * and keeps its latest readable list for listeners. Nothing here sends a request.
 */
import { anInt, asMap, asNumber, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

export interface NetBalanceHistoryModel {
  /** In seconds. */
  date: number;
  documentId: number;
  inAmount: number;
  paymentMethod: string;
  typeName: string;
}

/** Money that has come and gone by payments. The back-end sends the list unasked, and no page shows it yet. */
export class NetBalanceHistoryProvider extends ChangeNotifier {
  /**
   * Replaced as a whole by each delivery, never added to.
   */
  netBalanceHistoryList: readonly NetBalanceHistoryModel[] = [];

  constructor(orbel: Orbel) {
    super();
    const answers = orbel.channelStream.subscribe(({ rid, error, data }) => {
      if (rid !== 'GET_NET_BALANCE_HISTORY') return;
      // An error leaves the last list in place, yet listeners are told either way.
      if (!error) this.netBalanceHistoryList = readEntries(asMap(data.details).Objects);
      this.notifyListeners();
    });
    this.own(answers);
  }
}

const readEntries = (entries: unknown): NetBalanceHistoryModel[] =>
  readEach('net balance history', entries, (entry) => {
    const [date, documentId] = [anInt(entry.Date), anInt(entry.DocumentId)];
    // Only a missing or unreadable number drops the entry; 0 is kept.
    if (date === undefined || documentId === undefined) return null;
    const [paymentMethod, typeName] = [asText(entry.PaymentMethod), asText(entry.TypeName)];
    return { date, documentId, inAmount: asNumber(entry.InAmount), paymentMethod, typeName };
  });

// Created eagerly because the list comes unasked: a provider made at first use could have missed
// it.
locator.register(NetBalanceHistoryProvider, () => new NetBalanceHistoryProvider(OrbelSocket), 'player', {
  eager: true,
});
