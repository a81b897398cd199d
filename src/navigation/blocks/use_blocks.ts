import { useEffect, useState } from 'react';
import { useNotifier } from '@/components/use_provider';
import { afterFirstPrice } from '@/core/first_price';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import type { BlockEntries } from './blocks';

const entered = new ValueNotifier<BlockEntries | null>(null);

async function loadAll(): Promise<void> {
  if (entered.value) return;
  try {
    entered.value = (await import('./entered_blocks')).blocks;
  } catch (error) {
    // The next page of blocks asks again.
    log('PageBuilder', 'the table of blocks could not be fetched', error);
  }
}

/** How long the page waits for late blocks at its top: drawn later, they would push down the blocks below. */
const PATIENCE_MS = 3_000;

/**
 * The blocks that can be drawn. `first` are known from the start. The others come after the first price, or at once when
 * `names`, with which the page begins, has one of them: null until then.
 */
export function useBlocks(names: readonly string[], first: BlockEntries): BlockEntries | null {
  const isWanted = names.some((name) => !Object.hasOwn(first, name));
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    void (isWanted ? loadAll() : afterFirstPrice().then(loadAll));
    const timer = setTimeout(() => setLate(isWanted), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isWanted]);
  const all = useNotifier(entered, ({ value }) => value);
  return all ?? (isWanted && !isLate ? null : first);
}
