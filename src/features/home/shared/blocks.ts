import type { ComponentType } from 'react';
import type { JsonMap } from '@/core/json';

export interface BlockProps {
  /** As the partner wrote them: the block reads what it knows, with a default for each key. */
  settings: JsonMap;
}

/**
 * What a feature offers to pages that the content service describes, by the names in their documents. In its
 * `blocks.ts`: `export const blocks: BlockEntries = { LiveGamesWidget: () => import('./shared/live_games_block') }`.
 * The module exports the view as `Block`. One that has nothing to show draws nothing, and takes no room.
 */
export type BlockEntries = Record<string, () => Promise<{ Block: ComponentType<BlockProps> }>>;
