import { type ReactNode, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import styles from './setting_choice.module.css';

export interface SettingChoiceProps {
  title: string;
  /** What the choice is about. */
  info?: string;
  items: readonly {
    value: string | number;
    title: string;
    /** Before the title: a flag. */
    lead?: ReactNode;
    /** Behind the title: an example of this value. */
    end?: string;
  }[];
  chosen: string | number;
}

/**
 * A sheet to choose the value of a setting. Nothing changes before the player confirms. Closes with the value, if it
 * is a new one.
 */
export function SettingChoice({ title, info, items, chosen: initial }: SettingChoiceProps) {
  const tr = useTr();
  const close = useClose();
  const [chosen, setChosen] = useState(initial);
  return (
    <div className={styles.sheet}>
      <Text as="h2" style="headingS16_24">
        {title}
      </Text>
      {info && (
        <Text as="p" style="bodyR13_16" color="textSoft">
          {info}
        </Text>
      )}
      <div role="radiogroup" aria-label={title} className={styles.items}>
        {items.map(({ value, title: name, lead, end }) => (
          <BlinkWell
            key={value}
            role="radio"
            aria-checked={value === chosen}
            className={styles.item}
            onTap={() => setChosen(value)}
          >
            {lead}
            <Text style="bodyM14_16" className={styles.title}>
              {name}
            </Text>
            {end && (
              <Text style="bodyS14_16" color="textSoft">
                <Figures>{end}</Figures>
              </Text>
            )}
            <span className={styles.tick}>{value === chosen && <Icon name="check" size={20} />}</span>
          </BlinkWell>
        ))}
      </div>
      <NorvoButton
        isWide
        style="secondary"
        text={tr('COUPON.CONFIRM_BUTTON')}
        onTap={() => close(chosen === initial ? undefined : chosen)}
      />
    </div>
  );
}
