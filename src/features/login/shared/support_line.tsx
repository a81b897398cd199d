import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './support_line.module.css';

/** For players who don't get any further by themselves. */
export const SupportLine = ({ question, link }: { question: string; link: string }) => (
  <Text as="p" style="bodyR14" color="textSoft" className={styles.line}>
    {question}
    <BlinkWell isSmall onTap={() => MainNavigator.push('ChatPage')}>
      <Text style="bodyS14" color="heroText">
        {link}
      </Text>
    </BlinkWell>
  </Text>
);
