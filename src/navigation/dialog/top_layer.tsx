import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import type { Disposer } from '@/core/notifier';
import { areToastsCovered } from '../toasts';
import styles from './top_layer.module.css';

/**
 * Shows `view` over whatever is open or opens later: pages, alerts, games in their frames. Nobody reaches those, and
 * neither going back nor a link takes the view away. Only for what must be answered. Gives the way to end it.
 */
export function showOverEverything(view: ReactNode): Disposer {
  const cover = document.createElement('dialog');
  cover.className = styles.cover ?? '';
  cover.addEventListener('cancel', (event) => event.preventDefault());
  // When the player goes back twice, browsers close the dialog, though `cancel` was prevented.
  cover.addEventListener('close', () => cover.isConnected && cover.showModal());
  document.body.append(cover);
  const root = createRoot(cover);
  root.render(view);
  cover.showModal();
  areToastsCovered.value = true;
  return () => {
    areToastsCovered.value = false;
    cover.remove();
    root.unmount();
  };
}
