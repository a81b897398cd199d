import { type ReactNode, useMemo, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { TypedSearchField } from '@/components/search/typed_search_field';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '../app_bar/main_app_bar';
import { MainNavigator } from '../main_navigator';
import { Page } from '../page/page';
import { useClose } from '../route_context';
import { findItems, type SelectItem, SelectList } from './select_list';
import styles from './select_page.module.css';

/** Lists of this many rows or more can be searched: fewer fit on a screen. */
const SEARCHED_FROM = 7;

export interface SelectPageProps<T> {
  title: string;
  items: readonly SelectItem<T>[];
  chosen: readonly T[];
  /** Any number of values can be chosen, and "Clear" takes all back. */
  isMultiSelect?: boolean;
  /** By default "Confirm". */
  confirmText?: string;
  /** "Confirm" waits until something is chosen. */
  requireSelection?: boolean;
  /** Above the list: what the choice is about. */
  header?: ReactNode;
  /** Takes the choice while the page stays open, and gives what to tell of it, if anything. */
  onConfirm?: (chosen: readonly T[]) => Promise<string | undefined>;
}

/** A page to choose from a list. It closes with the values that were confirmed. */
export function SelectPage<T>({
  title,
  items,
  chosen: initial,
  isMultiSelect = false,
  confirmText,
  requireSelection = false,
  header,
  onConfirm,
}: SelectPageProps<T>) {
  const tr = useTr();
  const close = useClose();
  const [chosen, setChosen] = useState<readonly T[]>(initial);
  const [text, setText] = useState('');
  const found = useMemo(() => findItems(items, text), [items, text]);
  // Whoever has searched for a country, and sees just that, doesn't mean the one that was chosen before.
  const seen = isMultiSelect ? chosen : chosen.filter((value) => found.some((item) => item.value === value));
  const hint = tr('COMPONENTS.SEARCH_TEXT_FIELD.HINT_TEXT');

  const tap = (value: T) => {
    if (!isMultiSelect) setChosen([value]);
    else setChosen(chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value]);
  };
  const confirm = async () => {
    if (!onConfirm) return close(chosen);
    const success = await onConfirm(chosen);
    if (success) MainNavigator.showToast(success, { type: 'success' });
  };
  const reset = isMultiSelect && chosen.length > 0 && (
    <BlinkWell className={styles.reset} onTap={() => setChosen([])}>
      <Text style="btnS16" color="oc1Text">
        {tr('SELECT_PAGE.RESET_BUTTON')}
      </Text>
    </BlinkWell>
  );

  return (
    <Page
      appBar={
        <>
          <MainAppBar title={title} actions={reset} />
          {items.length >= SEARCHED_FROM && (
            <div className={styles.search}>
              <TypedSearchField text={text} hint={hint} onChanged={setText} />
            </div>
          )}
        </>
      }
      foot={
        <NorvoButton
          isWide
          style="secondary"
          text={confirmText ?? tr('COUPON.CONFIRM_BUTTON')}
          isEnabled={!requireSelection || seen.length > 0}
          withWait={onConfirm !== undefined}
          onTap={confirm}
        />
      }
    >
      {header && <div className={styles.header}>{header}</div>}
      <SelectList items={found} chosen={chosen} onTap={tap} />
    </Page>
  );
}
