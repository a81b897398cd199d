/*
 * Draws a titled radio group whose state belongs to the caller: a tap only reports the value, and
 * the check moves once a new `chosen` comes in.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import styles from './choice_list.module.css';

interface ChoiceListProps<T> {
  /** What is chosen here. */
  title: string;
  /** What stands around the list shows the title. */
  isTitleHidden?: boolean;
  /**
   * Values serve as React keys as well, so they must differ from each other.
   */
  choices: readonly { value: T; name: string }[];
  /**
   * With null, or a value that isn't among the choices, nothing is checked.
   */
  chosen: T | null;
  /**
   * Is called for a tap on the checked choice, too.
   */
  onChosen: (value: T) => unknown;
}

/** A list to choose one of several from. */
export function ChoiceList<T extends string | number>({
  title,
  isTitleHidden = false,
  choices,
  chosen,
  onChosen,
}: ChoiceListProps<T>) {
  // A hidden title still names the group for screen readers.
  return (
    <div className={styles.list}>
      {!isTitleHidden && (
        <Text as="h2" style="headingS16" className={styles.title}>
          {title}
        </Text>
      )}
      <div role="radiogroup" aria-label={title}>
        {choices.map(({ value, name }) => (
          <BlinkWell
            key={value}
            className={styles.choice}
            role="radio"
            aria-checked={value === chosen}
            onTap={() => onChosen(value)}
          >
            <Text style="bodyS14">{name}</Text>
            {value === chosen && <Icon name="check" size={20} />}
          </BlinkWell>
        ))}
      </div>
    </div>
  );
}
