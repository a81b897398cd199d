import type { ReactNode } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '../app_bar/main_app_bar';
import { Page } from '../page/page';
import { useClose } from '../route_context';
import styles from './history.module.css';

interface FilterPageProps<T extends object> {
  /** The filter as the player has changed it. */
  draft: T;
  /** The filter in force. */
  applied: T;
  /** The filter to which "Reset" leads. */
  initial: T;
  onReset: () => void;
  /** False while the player still has to name something. */
  isComplete?: boolean;
  /** What the keys of the texts begin with, or the keys themselves. */
  texts: string | Record<'TITLE' | 'RESET_BUTTON' | 'SHOW_BUTTON', string>;
  children: ReactNode;
}

const isSame = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other);

/** The page on which a history is narrowed down. Closes with the filter, or with nothing when the player went back. */
export function FilterPage<T extends object>(props: FilterPageProps<T>) {
  const { draft, applied, initial, onReset, isComplete = true, texts, children } = props;
  const tr = useTr();
  const text = (name: 'TITLE' | 'RESET_BUTTON' | 'SHOW_BUTTON') =>
    tr(typeof texts === 'string' ? `${texts}.${name}` : texts[name]);
  const close = useClose();
  return (
    <Page
      appBar={
        <MainAppBar
          title={text('TITLE')}
          actions={
            !isSame(draft, initial) && (
              <NorvoButton style="text" text={text('RESET_BUTTON')} onTap={onReset} />
            )
          }
        />
      }
      foot={
        <NorvoButton
          isWide
          text={text('SHOW_BUTTON')}
          isEnabled={isComplete && !isSame(draft, applied)}
          onTap={() => close(draft)}
        />
      }
    >
      <div className={styles.fields}>{children}</div>
    </Page>
  );
}
