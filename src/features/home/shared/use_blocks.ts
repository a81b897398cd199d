import { useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import { afterFirstPrice } from '@/core/first_price';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import { firstBlocks } from './first_blocks';

/** Between two tries. */
const PAUSE_MS = 5_000;

const known = new ValueNotifier(firstBlocks);

async function loadAll(): Promise<void> {
  try {
    known.value = (await import('./entered_blocks')).blocks;
  } catch (error) {
    log('PageBuilder', 'the table of blocks could not be fetched', error);
    setTimeout(() => void loadAll(), PAUSE_MS);
  }
}

/** The blocks that can be drawn. Others than the first come after the first price, or at once when `names` begins with one. */
export function useBlocks(names: readonly string[]) {
  const isWanted = names.some((name) => !Object.hasOwn(firstBlocks, name));
  useEffect(() => {
    void (isWanted ? loadAll() : afterFirstPrice().then(loadAll));
  }, [isWanted]);
  return useNotifier(known, ({ value }) => value);
}
