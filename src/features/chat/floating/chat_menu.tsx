/*
 * Draws the menu that lists the chats of the floating button, together with the round button that
 * closes it. The entries come from fabItems, and a tap hands the chosen one to openFabItem. The
 * barrier, the entries and the close button all use the close function of the surrounding route,
 * so these parts have to be rendered within one.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { Outside } from '@/navigation/dialog/outside';
import { takeFocus } from '@/navigation/dialog/take_focus';
import { useClose } from '@/navigation/route_context';
import { fabItems } from './fab_items';
import styles from './floating.module.css';
import { openFabItem } from './open_fab_item';

/** The chats to choose from, above the button that has opened them. */
export function ChatMenu() {
  const tr = useTr();
  const close = useClose();
  return (
    <>
      <Outside className={styles.barrier} onTap={close} />
      <dialog
        open
        ref={takeFocus}
        tabIndex={-1}
        aria-modal
        aria-label={tr('LIVE_CHAT.TITLE')}
        className={styles.menu}
      >
        {fabItems().map((item) => (
          <BlinkWell
            key={item.view}
            className={styles.entry}
            onTap={() => {
              // The menu closes before the chat opens. The other way round, closing could hit the
              // chat that has just come up, as both are layers over the page.
              close();
              void openFabItem(item);
            }}
          >
            <Text style="bodyM14" maxLines={1} className={styles.label}>
              {tr(item.label)}
            </Text>
            <span className={styles.round}>
              <Icon name={item.icon} size={24} />
            </span>
          </BlinkWell>
        ))}
        <CloseButton />
      </dialog>
    </>
  );
}

/**
 * Takes its close function from the route it is rendered in, so the same button closes the menu
 * here and the panel in ChatPanel without being told which.
 */
export function CloseButton() {
  const tr = useTr();
  const close = useClose();
  return (
    <BlinkWell className={styles.fab} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
      <Icon name="close" size={24} />
    </BlinkWell>
  );
}
