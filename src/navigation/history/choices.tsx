import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import styles from './history.module.css';

interface ChoicesProps<T> {
  /** Where the page has other choices as well. */
  title?: string;
  choices: readonly { value: T; title: string }[];
  chosen: T;
  onChosen: (value: T) => void;
}

/** A few things to choose between, each a row of a filter's page. */
export const Choices = <T,>({ title, choices, chosen, onChosen }: ChoicesProps<T>) => (
  <section>
    {title && (
      <Text as="h2" style="headingS16_24">
        {title}
      </Text>
    )}
    {choices.map(({ value, title: name }) => (
      <BlinkWell
        key={name}
        className={styles.choice}
        aria-pressed={value === chosen}
        onTap={() => onChosen(value)}
      >
        <Text style="bodyR14">{name}</Text>
        {value === chosen && <Icon name="check" size={20} />}
      </BlinkWell>
    ))}
  </section>
);
