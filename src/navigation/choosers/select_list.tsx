import { type ReactNode, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { LongList } from '@/components/common/long_list';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { fold } from '@/values/typed_text';
import styles from './select_page.module.css';

const ROW_HEIGHT = 52;

export interface SelectItem<T> {
  value: T;
  title: string;
  /** Before the title: a flag. */
  lead?: ReactNode;
  /** At the end of the row: a calling code. */
  end?: string;
}

/** What people type for some countries, in many languages. The lists mostly have other names. */
const USUAL_NAMES: Readonly<Record<string, string>> = {
  us: 'USA',
  gb: 'UK England',
  ae: 'UAE',
  tr: 'Turkey',
  nl: 'Holland',
};

/** A country is also found by its calling code. */
export function findItems<T>(items: readonly SelectItem<T>[], text: string): readonly SelectItem<T>[] {
  const wanted = fold(text.trim());
  if (!wanted) return items;
  return items.filter(({ value, title, end = '' }) =>
    fold(`${title} ${end} ${USUAL_NAMES[String(value).toLowerCase()] ?? ''}`).includes(wanted),
  );
}

interface SelectListProps<T> {
  items: readonly SelectItem<T>[];
  chosen: readonly T[];
  onTap: (value: T) => void;
}

/** The rows of a select page, also for pages that hold more than them. */
export function SelectList<T>({ items, chosen, onTap }: SelectListProps<T>) {
  const tr = useTr();
  // The list opens at what is chosen; what a search finds begins at the top.
  const [all] = useState(items);
  const [first] = useState(() => items.findIndex(({ value }) => chosen.includes(value)));

  if (!items.length)
    return (
      <Text as="p" style="bodyR14_20" color="textSoft" className={styles.none} role="status">
        {tr('SELECT_PAGE.NOTHING_FOUND')}
      </Text>
    );
  return (
    <LongList
      items={items}
      height={ROW_HEIGHT}
      endSpace={0}
      openAt={items === all ? Math.max(0, first) : 0}
      className={styles.list}
    >
      {({ value, title, lead, end }) => {
        const isChosen = chosen.includes(value);
        return (
          <BlinkWell className={styles.row} aria-pressed={isChosen} onTap={() => onTap(value)}>
            {lead}
            <Text style="bodyR16_24" maxLines={2} className={styles.title}>
              {title}
            </Text>
            {end && (
              <Text style="bodyR16_24" color="textSoft">
                <bdi dir="ltr">{end}</bdi>
              </Text>
            )}
            {isChosen && <Icon name="check" size={20} />}
          </BlinkWell>
        );
      }}
    </LongList>
  );
}
