import { Text } from '@/components/text/text';
import { wordsOf } from '@/core/words';
import {
  getPaymentText,
  type PaymentSystemModel,
  type PaymentsBadgeTypeEnum,
} from '../shared/payment_system';
import styles from './payment_systems.module.css';

const [BLACK, WHITE] = ['#000', '#fff'];

/** Each background, with the colour of text that can be read on it. */
const COLORS: Record<PaymentsBadgeTypeEnum, readonly [string, string]> = {
  featured: ['#c3910a', BLACK],
  instant: ['#7000ff', WHITE],
  fastest: ['#1077c3', WHITE],
  recommended: ['#53934f', BLACK],
  popular: ['#d51082', WHITE],
  new: ['#e32020', WHITE],
  one_click: ['#49557e', WHITE],
  default: ['#c3910a', BLACK],
};

/** What the partner says of a payment system: "Fastest". */
export function PaymentsBadge({ system }: { system: PaymentSystemModel }) {
  const caption = wordsOf(getPaymentText(system, 'badge')).trim();
  const [background, color] = COLORS[system.badge];
  return (
    caption && (
      <span className={styles.badge} style={{ background, color }}>
        <Text style="bodyS10_16" maxLines={1}>
          {caption}
        </Text>
      </span>
    )
  );
}
