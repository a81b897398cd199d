import type { RefObject } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './page.module.css';

/**
 * Leads the keyboard to what floats over a list: that comes after all of the list. Seen only while it has the focus.
 */
export const SkipLink = ({ to }: { to: RefObject<HTMLElement | null> }) => (
  <BlinkWell
    className={styles.skip}
    onTap={() => [...(to.current?.querySelectorAll('button') ?? [])].at(-1)?.focus()}
  >
    <Text style="btnS16">{useTr()('NAVIGATION.SKIP_TO_SLIP')}</Text>
  </BlinkWell>
);
