import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import styles from './moved_figure.module.css';

interface MovedFigureProps {
  from: string;
  to: string;
  isRise: boolean;
}

/** A figure that has moved: the old one struck through, the new one in the colour of its direction. */
export const MovedFigure = ({ from, to, isRise }: MovedFigureProps) => (
  // Read out, two figures beside each other say nothing.
  <span className={styles.moved} role="img" aria-label={useTr()('COMMON.MOVED_FIGURE', { from, to })}>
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
