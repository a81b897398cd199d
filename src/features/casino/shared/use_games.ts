import { useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

/**
 * Draws a view anew with each change of a list or a search. Each new session has the list ask again for what has
 * failed, and for games that are old or named in another language.
 */
export function useGames(games: ChangeNotifier & { retry: () => void }): void {
  useNotifier(games, ({ version }) => version);
  useEffect(() => onNewSession(OrbelSocket, () => games.retry()), [games]);
}
