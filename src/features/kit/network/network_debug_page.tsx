/*
 * Mounts a React root of its own in an aside at the end of the body and fills it with the recorded
 * messages, a search field and the action buttons. Opening calls the toggle that it is given, and
 * closing calls it again and takes away the root, the element and the class on the document. The
 * list and the buttons read the same provider, so a tap on sort, search or clear shows in the
 * list.
 */
import { type CSSProperties, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './network_debug_page.module.css';
import { NetworkDebugProvider } from './network_debug_provider';

/** Shows the messages above the client, which keeps the rest of the window. */
export function openNetworkDebug(toggle: () => void): void {
  const place = document.body.appendChild(document.createElement('aside'));
  place.className = styles.place ?? '';
  const root = createRoot(place);
  document.documentElement.classList.add(styles.split ?? '');
  // The same toggle serves opening and closing, so its calls must stay in pairs: one too many
  // would leave the flag the wrong way round.
  const close = () => {
    toggle();
    root.unmount();
    place.remove();
    document.documentElement.classList.remove(styles.split ?? '');
  };
  toggle();
  MainNavigator.popUntil();
  root.render(<NetworkDebugPage onClose={close} />);
}

/**
 * Rows are keyed by the id of the record, so one that somebody has unfolded stays unfolded when
 * others come or the order turns.
 */
function NetworkDebugPage({ onClose }: { onClose: () => void }) {
  const debug = useProvider(NetworkDebugProvider);
  return (
    <>
      <ol className={styles.list} aria-label="Network">
        {debug.shownRecords.map(({ id, time, kind, name, body }) => (
          <li key={id} data-kind={kind}>
            <details>
              <summary>
                {time.toLocaleTimeString()} {name}
              </summary>
              {body}
            </details>
          </li>
        ))}
      </ol>
      {debug.isSearchShown && (
        <input
          type="search"
          aria-label="Search"
          className={styles.search}
          value={debug.searchText}
          onChange={({ currentTarget }) => debug.search(currentTarget.value)}
        />
      )}
      <NetworkDebugFab onClose={onClose} />
    </>
  );
}

function NetworkDebugFab({ onClose }: { onClose: () => void }) {
  const debug = useProvider(NetworkDebugProvider);
  const [isOpen, setOpen] = useState(false);
  // The place in this list also sets the angle of a button: 0deg for Sort, 30deg for Search, then
  // 60deg, and 90deg for Clear.
  const actions: [name: string, icon: IconName, onTap: () => void][] = [
    ['Sort', debug.isOldestFirst ? 'arrowDown' : 'arrowUp', debug.toggleSort],
    ['Search', 'search', debug.toggleSearch],
    ['Close the list', 'broadcast', onClose],
    ['Clear', 'delete', debug.clearLogs],
  ];
  return (
    <div className={styles.fab} data-open={isOpen}>
      {actions.map(([name, icon, onTap], index) => (
        <BlinkWell
          key={name}
          className={styles.action}
          style={{ '--angle': `${index * 30}deg` } as CSSProperties}
          label={name}
          isEnabled={isOpen}
          onTap={onTap}
        >
          <Icon name={icon} size={20} />
        </BlinkWell>
      ))}
      <BlinkWell label="Actions" aria-expanded={isOpen} onTap={() => setOpen(!isOpen)}>
        <Icon name={isOpen ? 'close' : 'edit'} size={20} />
      </BlinkWell>
    </div>
  );
}
