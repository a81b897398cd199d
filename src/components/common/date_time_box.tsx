import { Text } from '../text/text';
import styles from './date_time_box.module.css';

/** When a game begins. */
export const DateTimeBox = ({ date, time }: { date: string; time: string }) => (
  <Text style="bodyR11" className={styles.box}>
    <span>{date}</span>
    <strong>{time}</strong>
  </Text>
);
