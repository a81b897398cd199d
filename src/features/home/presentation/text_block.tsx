import { useId, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { asText } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import styles from './text_block.module.css';

/** A title, and a text whose first lines are shown until it is unfolded. */
export function Block({ settings }: BlockProps) {
  const tr = useTr();
  const id = useId();
  const [isExpanded, setExpanded] = useState(false);
  const [title, description] = [asText(settings.title), asText(settings.description)];
  if (!title && !description) return null;
  return (
    <section className={styles.box}>
      {title && (
        <Text as="h2" style="bodyM24" dir="auto">
          {title}
        </Text>
      )}
      {description && (
        <>
          <div id={id} className={styles.description} data-expanded={isExpanded}>
            <Text as="p" style="bodyR14_24" color="textSoft" dir="auto">
              {description}
            </Text>
          </div>
          <BlinkWell
            isSmall
            className={styles.arrow}
            label={tr(isExpanded ? 'TOP.VIEW_LESS_BUTTON' : 'TOP.VIEW_ALL_BUTTON')}
            aria-expanded={isExpanded}
            aria-controls={id}
            onTap={() => setExpanded(!isExpanded)}
          >
            <Icon name="chevronDown" size={20} />
          </BlinkWell>
        </>
      )}
    </section>
  );
}
