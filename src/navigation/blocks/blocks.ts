import type { ComponentType, ReactNode } from 'react';
import type { UserProvider } from '@/account/user_provider';
import type { JsonMap } from '@/core/json';

export interface BlockProps {
  /** As the partner wrote them: the block reads what it knows, with a default for each key. */
  settings: JsonMap;
  /** Its grey place. A block that would draw nothing draws this while it doesn't know yet what it has to show. */
  wait?: ReactNode;
}

interface BlockOptions {
  /** For whom it is. Nobody else waits for its code, or sees its place. */
  isOffered?: (user: UserProvider) => boolean;
}

export interface BlockEntry extends BlockOptions {
  (): Promise<{ Block: ComponentType<BlockProps> }>;
  /** What it mostly takes: its place while it is far down the page, and while its code comes. */
  height?: number;
  /** It came with the first file, and stands there at once. */
  view?: ComponentType<BlockProps>;
}

/**
 * What a feature offers to pages that the content service describes, by the names in their documents. In its
 * `blocks.ts`: `export const blocks: BlockEntries = { LiveGamesWidget: high(600, () => import('./shared/live_games')) }`.
 * The module exports the view as `Block`. One that has nothing to show draws nothing, and takes no room.
 */
export type BlockEntries = Record<string, BlockEntry>;

export const high = (height: number, load: BlockEntry, options: BlockOptions = {}): BlockEntry =>
  Object.assign(load, { height, ...options });

export const atOnce = (view: ComponentType<BlockProps>, options: BlockOptions = {}): BlockEntry =>
  Object.assign(async () => ({ Block: view }), { view, ...options });
