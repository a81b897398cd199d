import { getSportOptionFromId } from '@/line/tables/sports';
import styles from './top_game.module.css';

interface GroundLook {
  /** The lines in the middle of the ground, in a square of 98. */
  lines: string;
  surface?: 'mown' | 'planks';
}

const PITCH: GroundLook = { lines: 'M97 49a48 48 0 1 1-96 0 48 48 0 1 1 96 0z', surface: 'mown' };
const HALL: GroundLook = {
  lines: `${PITCH.lines}M91 49a42 42 0 1 1-84 0 42 42 0 1 1 84 0z`,
  surface: 'planks',
};
/** The net stands above and below. */
const COURT: GroundLook = { lines: 'M1 1h96v96H1zM49-40V8M49 90v60' };
/** Brackets, as around a target. */
const ARENA: GroundLook = { lines: 'M1 24V1h23M74 1h23v23M97 74v23H74M24 97H1V74' };

/** The grounds by the name of the sport's picture. */
const GROUNDS: Readonly<Record<string, GroundLook>> = {
  football: PITCH,
  ice_hockey: { lines: 'M87 49a38 38 0 1 1-76 0 38 38 0 1 1 76 0zM1-40v230M97-40v230' },
  basketball: HALL,
  handball: HALL,
  tennis: COURT,
  volleyball: COURT,
  badminton: COURT,
  table_tennis: COURT,
  american_football: {
    lines: 'M1-40v230M97-40v230M12 1v9M30 1v9M49 1v9M68 1v9M86 1v9M12 88v9M30 88v9M49 88v9M68 88v9M86 88v9',
    surface: 'mown',
  },
  baseball: { lines: 'M49 1l48 48-48 48-48-48z', surface: 'mown' },
  mma: { lines: 'M29 1h40l28 28v40L69 97H29L1 69V29z' },
  cStrike: ARENA,
  dota2: ARENA,
};

/**
 * What the sport is played on, seen from above. It fades out before the prices begin, and no line passes behind a
 * name.
 */
export function Ground({ sportId, isLive }: { sportId: number; isLive: boolean }) {
  const [, name = ''] = /(\w+)\.png$/.exec(getSportOptionFromId(sportId).image ?? '') ?? [];
  const { lines, surface } = GROUNDS[name] ?? {};
  return (
    <span className={styles.ground} data-surface={surface}>
      {lines && (
        <svg viewBox="0 0 98 98" width="98" height="98" data-live={isLive} aria-hidden="true">
          <path d={lines} />
        </svg>
      )}
    </span>
  );
}
