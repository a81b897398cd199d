/*
 * Draws a block with a title and a text from the partner's settings, and folds the text when it is
 * too long. An effect measures the drawn text and sets `isLong`, which brings the button; the
 * button flips `isExpanded`, and both together decide on `data-folded`. Width and fonts change the
 * number of lines, so the measuring is repeated whenever the size changes.
 */
import { useId, useLayoutEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { ForeignText } from '@/components/common/foreign_text';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { asHtml, asWords } from '@/core/words';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { openAddress } from '@/navigation/links/open_address';
import styles from './text_block.module.css';

const LINES = 3;

/** A title, and a text. Of a long one the first lines are shown until it is unfolded. */
export function Block({ settings }: BlockProps) {
  const tr = useTr();
  const id = useId();
  const [isExpanded, setExpanded] = useState(false);
  const [title, description] = [asWords(settings.title), asHtml(settings.description)];
  const box = useRef<HTMLDivElement>(null);
  const [isLong, setLong] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: there is no box without a description
  useLayoutEffect(() => {
    // The text inside is measured, not the box around it, which is the one that gets folded.
    const content = box.current?.firstElementChild;
    if (!content) return;
    // The half line absorbs rounding. With lines of 24 pixels the limit is 84: three lines (72)
    // stay as they are, four (96) are folded.
    const measure = () =>
      setLong(content.clientHeight > (LINES + 0.5) * Number.parseFloat(getComputedStyle(content).lineHeight));
    // Measured before the browser paints, so a long text doesn't flash up unfolded.
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(content);
    return () => observer.disconnect();
  }, [description]);
  // This has to come after the hooks, which React needs in the same order on each render.
  if (!title && !description) return null;
  return (
    <section className={styles.box}>
      {title && (
        <Text as="h2" style="bodyM24" dir="auto">
          {title}
        </Text>
      )}
      {description && (
        <div ref={box} id={id} className={styles.description} data-folded={isLong && !isExpanded}>
          <ForeignText
            isPlain
            text={description}
            style="bodyR14_24"
            color="textSoft"
            className={styles.text}
            onLink={openAddress}
          />
        </div>
      )}
      {isLong && description && (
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
      )}
    </section>
  );
}
