import type { ComponentType, ReactNode } from 'react';
import type { UserProvider } from '@/account/user_provider';
import type { JsonMap } from '@/core/json';

export interface BlockProps {
  /** As the partner wrote them: the block reads what it knows, with a default for each key. */
  settings: JsonMap;
  /** The block's grey place. It draws this while it doesn't know yet whether it has anything to show. */
  wait?: ReactNode;
}

interface BlockOptions {
  /** Whether the block is meant for this player. Nobody else waits for its code, or sees its place. */
  isOffered?: (user: UserProvider) => boolean;
}

export interface BlockEntry extends BlockOptions {
  (): Promise<{ Block: ComponentType<BlockProps> }>;
  /**
   * The block's usual height: its place while it is far down the page, and while its code comes. A function where it
   * depends on the player.
   */
  height?: number | (() => number);
  /** The view itself, if its code came with the first file: the block is drawn at once. */
  view?: ComponentType<BlockProps>;
}

/**
 * What a feature offers to pages that the content service describes, by the names in their documents. In its
 * `blocks.ts`:
 * `export const blocks: BlockEntries = { TournamentsWidget: high(227, () => import('./presentation/tournaments_block')) }`.
 * The module exports the view as `Block`. A block that has nothing to show draws nothing, and takes no room.
 */
export type BlockEntries = Record<string, BlockEntry>;

export const high = (
  height: BlockEntry['height'],
  load: BlockEntry,
  options: BlockOptions = {},
): BlockEntry => Object.assign(load, { height, ...options });

export const atOnce = (view: ComponentType<BlockProps>, options: BlockOptions = {}): BlockEntry =>
  Object.assign(async () => ({ Block: view }), { view, ...options });
