import styles from './bet_type_icon.module.css';

const SHAPES = {
  single: { dots: ['5 12'], lines: 'M12 12H21' },
  multiple: { dots: ['5 4', '5 12', '5 20'], lines: 'M12 4H21M12 12H21M12 20H21' },
  system: { dots: ['5 5', '19 5', '5 19', '19 19'], lines: 'M5 5h14v14H5zL19 19M19 5L5 19' },
};

/** Shows a type of bet by its legs: one, a row of them, each with each. Its name stands beside it. */
export const BetTypeIcon = ({ type, size = 24 }: { type: keyof typeof SHAPES; size?: number }) => (
  <svg viewBox="0 0 24 24" width={size} height={size} className={styles.icon} aria-hidden="true">
    <path d={SHAPES[type].lines} />
    {SHAPES[type].dots.map((dot) => {
      const [x, y] = dot.split(' ');
      return <circle key={dot} cx={x} cy={y} r={3} />;
    })}
  </svg>
);
