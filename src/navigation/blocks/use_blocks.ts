import { useEffect } from 'react';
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

/**
 * The blocks that can be drawn. `first` are known from the start. The others come after the first price, or at once when
 * `names` begins with one of them.
 */
export function useBlocks(names: readonly string[], first: BlockEntries): BlockEntries {
  const isWanted = names.some((name) => !Object.hasOwn(first, name));
  useEffect(() => {
    void (isWanted ? loadAll() : afterFirstPrice().then(loadAll));
  }, [isWanted]);
  return useNotifier(entered, ({ value }) => value) ?? first;
}
