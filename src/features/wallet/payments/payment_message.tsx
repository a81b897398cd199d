import { BlinkWell } from '@/components/buttons/blink_well';
import { ForeignText } from '@/components/common/foreign_text';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { wordsOf } from '@/core/words';
import { copy } from '@/navigation/copy';
import { openAddress } from '@/navigation/links/open_address';
import { inOrder, toCopy } from './message_text';
import styles from './payment_message.module.css';

/** What the back-end says on how to pay, with its links and the code to scan. */
export function PaymentMessage({ message }: { message: string }) {
  const tr = useTr();
  /** None, where the message is only a code to scan. */
  const words = wordsOf(message);
  return (
    <div className={styles.message}>
      <ForeignText text={inOrder(message)} style="bodyS15" className={styles.words} onLink={openAddress} />
      {words && (
        <BlinkWell
          isSmall
          label={tr('WALLET.PAYMENT_CARD.COPY')}
          onTap={() => copy(toCopy(words), 'WALLET.PAYMENT_CARD.COPIED')}
        >
          <Icon name="copy" size={18} />
        </BlinkWell>
      )}
    </div>
  );
}
