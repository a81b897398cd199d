import { BetTypeEnum } from '@/bets/bet_types';
import styles from './bet_header.module.css';

/** Draws a type of bet by its legs: one, a row of them, each with each, one after the other. */
const TYPES = {
  single: { dots: ['5 12'], lines: 'M12 12H21' },
  multiple: { dots: ['5 4', '5 12', '5 20'], lines: 'M12 4H21M12 12H21M12 20H21' },
  system: { dots: ['5 5', '19 5', '5 19', '19 19'], lines: 'M5 5h14v14H5zL19 19M19 5L5 19' },
  chain: { dots: ['4 12', '12 12', '20 12'], lines: 'M4 12H20' },
  betBuilder: { dots: ['12 5', '5 19', '19 19'], lines: 'M12 5L5 19H19z' },
};

const drawingOf = (typeId: number): keyof typeof TYPES => {
  const type = BetTypeEnum.fromStandartBetType(typeId);
  if (type && type.name in TYPES) return type.name as keyof typeof TYPES;
  // Types with a name of their own, as "Yankee", combine their outcomes like a system.
  return 'system';
};

export function BetTypeIcon({ typeId }: { typeId: number }) {
  const { dots, lines } = TYPES[drawingOf(typeId)];
  return (
    <svg viewBox="0 0 24 24" width={24} height={24} className={styles.typeIcon} aria-hidden="true">
      <path d={lines} />
      {dots.map((dot) => {
        const [x, y] = dot.split(' ');
        return <circle key={dot} cx={x} cy={y} r={3} />;
      })}
    </svg>
  );
}
