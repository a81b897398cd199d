/*
 * Shows one chat in a modal dialog over the page, with a barrier and a close button. The view
 * decides between the players' chat and the betting assistant, and the chosen title names both the
 * dialog and the chat inside it.
 */
import { useTr } from '@/components/use_tr';
import { Outside } from '@/navigation/dialog/outside';
import { takeFocus } from '@/navigation/dialog/take_focus';
import { useClose } from '@/navigation/route_context';
import { CommonChat } from '../social/common_chat';
import { Assistant } from './assistant';
import { CloseButton } from './chat_menu';
import type { FabItemModel } from './fab_items';
import styles from './floating.module.css';

/** A chat over the page, which stays where it is. */
export function ChatPanel({ view }: Pick<FabItemModel, 'view'>) {
  const tr = useTr();
  // The assistant gets this function as well, because it has to leave the screen when it opens a
  // game.
  const close = useClose();
  // Any view other than 'common' shows the assistant, so a third kind of chat would need a branch
  // of its own.
  const isCommon = view === 'common';
  const title = tr(isCommon ? 'MAIN_FAB_TOOLTIP.CHAT' : 'MAIN_FAB_TOOLTIP.HOORY_BETTING_ASSISTANT');
  return (
    <>
      <Outside className={styles.barrier} onTap={close} />
      <dialog open ref={takeFocus} tabIndex={-1} aria-modal aria-label={title} className={styles.panel}>
        <div className={styles.chat}>
          {isCommon ? <CommonChat title={title} /> : <Assistant title={title} onClose={close} />}
        </div>
        <CloseButton />
      </dialog>
    </>
  );
}
