import { useEffect, useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { besideInput } from '@/components/fields/beside_input';
import { isEnter } from '@/components/fields/is_enter';
import { useTextInput } from '@/components/fields/use_text_input';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { useClosedByBack } from '@/navigation/use_closed_by_back';
import styles from './animated_search_widget.module.css';

interface AnimatedSearchWidgetProps {
  isExpanded: boolean;
  /** Closing empties the field. */
  onToggle: (isExpanded: boolean) => void;
  text: string;
  onChanged: (text: string) => void;
  /** The keyboard's own "Search". */
  onEnter?: () => unknown;
  onFocus?: () => void;
  /** Translated. */
  hint: string;
}

/** A search that is a button until it is needed, and then takes the whole row. */
export function AnimatedSearchWidget(props: AnimatedSearchWidgetProps) {
  const { isExpanded, onToggle, text, onChanged, onEnter, onFocus, hint } = props;
  const closeLabel = useTr()('NAVIGATION.CLOSE');
  const field = useRef<HTMLInputElement>(null);
  const typing = useTextInput(text, onChanged, { maxLength: 50 }, field);
  // A search that a reload has brought back takes no focus: nobody is typing yet.
  const wasExpanded = useRef(isExpanded);
  useEffect(() => {
    if (isExpanded && !wasExpanded.current) field.current?.focus({ preventScroll: true });
    wasExpanded.current = isExpanded;
  }, [isExpanded]);
  const close = () => {
    onChanged('');
    onToggle(false);
  };
  useClosedByBack(isExpanded, close);
  if (!isExpanded) {
    return (
      <BlinkWell
        isSmall
        className={styles.button}
        label={hint}
        // Keys and screen readers come back here from the closed field.
        autoFocus={wasExpanded.current}
        onTap={() => onToggle(true)}
      >
        <Icon name="search" size={22} />
      </BlinkWell>
    );
  }
  return (
    <div className={styles.field} {...besideInput()}>
      <Icon name="search" size={20} />
      <input
        {...typing}
        type="search"
        placeholder={hint}
        aria-label={hint}
        enterKeyHint="search"
        autoComplete="off"
        onFocus={onFocus}
        onKeyDown={(event) => {
          if (event.key === 'Escape') {
            event.preventDefault();
            close();
          }
          if (!isEnter(event)) return;
          event.currentTarget.blur();
          void onEnter?.();
        }}
      />
      <BlinkWell isSmall className={styles.close} label={closeLabel} onTap={close}>
        <Icon name="close" size={20} />
      </BlinkWell>
    </div>
  );
}
