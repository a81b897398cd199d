import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { hasLiveChat } from '@/features/chat/shared/has_live_chat';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './support_line.module.css';

interface SupportLineProps {
  question: string;
  link: string;
  /** Called when the link is tapped, just before the chat opens. */
  onTap?: () => void;
}

/** For players who don't get any further by themselves. */
export const SupportLine = ({ question, link, onTap }: SupportLineProps) =>
  hasLiveChat() && (
    <Text as="p" style="bodyR14" color="textSoft" className={styles.line}>
      {question}
      <BlinkWell
        isSmall
        onTap={() => {
          onTap?.();
          return MainNavigator.push('ChatPage');
        }}
      >
        <Text style="bodyS14" color="heroText">
          {link}
        </Text>
      </BlinkWell>
    </Text>
  );
