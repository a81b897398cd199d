import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import styles from './history.module.css';

/** Rows that stand in for choices still on their way: about as many as a back-end has. */
const WAITING = [56, 72, 24, 56, 64, 56, 48, 80, 136];

interface ChoicesProps<T> {
  /** Where the page has other choices as well. */
  title?: string;
  choices: readonly { value: T; title: string }[];
  chosen: T;
  onChosen: (value: T) => void;
  /** More choices are being loaded. What stands below keeps its place meanwhile. */
  isWaiting?: boolean;
}

/** A few things to choose between, each a row of a filter's page. */
export const Choices = <T,>({ title, choices, chosen, onChosen, isWaiting }: ChoicesProps<T>) => (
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
    {isWaiting && (
      <SkeletonArea>
        {WAITING.map((width, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: these rows never change
          <span key={i} className={styles.choice}>
            <SkeletonBlock width={width} height={14} />
          </span>
        ))}
      </SkeletonArea>
    )}
  </section>
);
