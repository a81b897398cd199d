import { HiveService } from '@/core/storage/hive_service';
import { OF_PLAYER, OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { readPayments, type SentPayment } from './sent_payment';

const KEY = `${OF_PLAYER}payments`;
/** Those that may still take or bring money. */
const OPEN_KEY = `${OF_PLAYER_OPEN}payments`;
export const hasEnded = ({ state }: Pick<SentPayment, 'state'>): boolean =>
  state === 'arrived' || state === 'failed';

export const readStored = (): SentPayment[] =>
  [OPEN_KEY, KEY]
    .flatMap((key) => readPayments(HiveService.getFromMain<unknown[]>(key, [])))
    .sort((a, b) => b.sentAt - a.sentAt);

export async function store(all: readonly SentPayment[]): Promise<void> {
  const open = all.filter((payment) => !hasEnded(payment));
  await Promise.all([
    open.length ? HiveService.putToMain(OPEN_KEY, open) : HiveService.deleteFromMain(OPEN_KEY),
    HiveService.putToMain(KEY, all.filter(hasEnded)),
  ]);
}

/** The second of the two that are written. */
export const onStoredElsewhere = (listener: () => void) => HiveService.onChangeElsewhere(KEY, listener);
