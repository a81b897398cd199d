/*
 * Draws a hint with an info icon and a highlighted ending as one tappable line.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import styles from './link_line.module.css';

interface LinkLineProps {
  /**
   * The start of the sentence; a space is put between it and the link.
   */
  text: string;
  /** The end of the sentence, which says where it leads. */
  link: string;
  onTap: () => unknown;
}

/**
 * A tap anywhere on the line counts, not just on the link.
 */
export const LinkLine = ({ text, link, onTap }: LinkLineProps) => (
  <BlinkWell className={styles.line} onTap={onTap}>
    <Icon name="info" size={16} />
    <Text style="bodyR12_16">
      {text}{' '}
      <Text style="bodyS12_16" color="heroText">
        {link}
      </Text>
    </Text>
  </BlinkWell>
);
