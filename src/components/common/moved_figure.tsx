import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import styles from './moved_figure.module.css';

interface MovedFigureProps {
  from: string;
  to: string;
  isRise: boolean;
}

/** A figure that has moved: the old one struck through, the new one in the colour of its direction. */
export const MovedFigure = ({ from, to, isRise }: MovedFigureProps) => (
  <span className={styles.moved}>
    <Text as="s" style="bodyR13_16" color="textFaint" dir="ltr">
      {from}
    </Text>
    <span className={styles.current} data-rise={isRise}>
      <Icon name={isRise ? 'arrowUp' : 'arrowDown'} size={18} />
      <Text style="bodyB15" dir="ltr">
        {to}
      </Text>
    </span>
  </span>
);
