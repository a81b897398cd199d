import { ForeignText } from '@/components/common/foreign_text';
import { openAddress } from '@/navigation/links/open_address';
import { inOrder } from './payment_answer';
import styles from './payment_message.module.css';

/** What the back-end says on how to pay, with its links and the code to scan. */
export const PaymentMessage = ({ message }: { message: string }) => (
  <ForeignText text={inOrder(message)} style="bodyS15" className={styles.words} onLink={openAddress} />
);
