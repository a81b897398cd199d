import { HiveService } from '@/core/storage/hive_service';
import { OF_PLAYER, OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { now } from '@/core/time/now';
import { asElsewhere, asLeft, readPayments, type SentPayment } from './sent_payment';

const KEY = `${OF_PLAYER}payments`;
/** Payments that may still take or bring money. At the start, `register.ts` looks for them by the same key. */
const OPEN_KEY = `${OF_PLAYER_OPEN}payments`;
const DAY_MS = 86_400_000;
/**
 * Money that hasn't come after this time is a matter for the support. Bank transfers, which are `pending`, take some
 * working days: there may be a holiday between them. Once they have `arrived`, the player is still to be told.
 */
const givenUpMs = ({ state }: SentPayment): number =>
  (state === 'pending' || state === 'arrived' ? 7 : 3) * DAY_MS;
const MOST_KEPT = 50;

export const hasEnded = ({ state }: Pick<SentPayment, 'state'>): boolean =>
  state === 'arrived' || state === 'failed';

/** `changed`: payments that are new, or have changed. `gone`: the id of one that wasn't made after all. */
export interface PaymentChange {
  changed?: readonly SentPayment[];
  gone?: string;
}

const isOther =
  ({ changed = [], gone }: PaymentChange) =>
  ({ id }: SentPayment) =>
    id !== gone && !changed.some((one) => one.id === id);

const latest = (all: readonly SentPayment[]): SentPayment[] =>
  all
    .filter((payment) => payment.sentAt > now() - givenUpMs(payment))
    .sort((a, b) => b.sentAt - a.sentAt)
    .slice(0, MOST_KEPT);

export const withChange = (all: readonly SentPayment[], change: PaymentChange): SentPayment[] =>
  latest([...(change.changed ?? []), ...all.filter(isOther(change))]);

const inStore = (key: string) => readPayments(HiveService.getFromMain<unknown[]>(key, []));

export const readStored = (read = asLeft): SentPayment[] =>
  latest([OPEN_KEY, KEY].flatMap(inStore)).map(read);

/** Writes a change into what is stored by then: other tabs have payments of their own, and know them better. */
export async function store(change: PaymentChange): Promise<void> {
  const { changed = [], gone } = change;
  const [wereOpen, hadEnded] = [inStore(OPEN_KEY), inStore(KEY)];
  const open = withChange(wereOpen, change).filter((payment) => !hasEnded(payment));
  const ended = withChange(hadEnded, change).filter(hasEnded);
  const isOpenChanged = !changed.every(hasEnded) || !wereOpen.every(isOther({ changed, gone }));
  const writeOpen = () =>
    open.length ? HiveService.putToMain(OPEN_KEY, open) : HiveService.deleteFromMain(OPEN_KEY);
  await Promise.all([isOpenChanged && writeOpen(), HiveService.putToMain(KEY, ended)]);
}

/** `store` writes this key with every change, and after the open payments: both can be read by then. */
export const onStoredElsewhere = (listener: (all: SentPayment[]) => void) =>
  HiveService.onChangeElsewhere(KEY, () => listener(readStored(asElsewhere)));
