/*
 * Lists the share of the prize pool for each place. The prizes come from the
 * TournamentDetailsProvider around the tab, so it can't stand outside of one, and Kept switches
 * between skeleton, empty section and list.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { TournamentDetailsProvider } from '../domain/tournament_details_provider';
import { ordinalKey } from './ordinal_key';
import { RowsSkeleton } from './rows_skeleton';
import styles from './tournament_details_page.module.css';

/**
 * Chosen by position in the list, not by `placeNumber`, so the prizes have to come ordered by
 * place. Index 0 takes the first colour; index 3 finds none and gets no medal. `data-top` uses the
 * same length, so a fourth colour would extend both.
 */
const MEDALS = ['#e2ad35', '#a9b6c6', '#c07a45'];

/** What each place gets of the prize pool. */
export function TournamentDetailsPrizesTab() {
  const tr = useTr();
  const { prizes } = useProviderItself(TournamentDetailsProvider);
  return (
    <Kept
      answer={prizes}
      skeleton={<RowsSkeleton />}
      empty={<EmptySection title={tr('TOURNAMENTS.TOURNAMENT_DETAILS.NO_PRIZES')} picture="no_results" />}
    >
      {(all) => (
        <ol className={styles.prizes}>
          {all.map(({ placeNumber, prizePercent }, i) => (
            <li key={placeNumber} className={styles.row} data-top={i < MEDALS.length}>
              {MEDALS[i] && <Medal color={MEDALS[i]} />}
              <Text style="bodyM14_16">
                {tr('TOURNAMENTS.PRIZE_PLACE', { place: `${placeNumber}${tr(ordinalKey(placeNumber))}` })}
              </Text>
              {prizePercent > 0 && <Text style="bodyS15">{prizePercent}%</Text>}
            </li>
          ))}
        </ol>
      )}
    </Kept>
  );
}

/**
 * Drawn in a box of 15 by 20 and shown at 18 by 24, a scale of 1.2 both ways. The ribbon comes
 * first so that the disc covers its upper end.
 */
const Medal = ({ color }: { color: string }) => (
  <svg viewBox="0 0 15 20" width="18" height="24" aria-hidden="true">
    <path d="M3 10L1.500 19.500L7.500 16.500L13.500 19.500L12 10z" fill="#b3263a" />
    <circle cx="7.500" cy="7.500" r="7" fill={color} />
    <circle cx="7.500" cy="7.500" r="4.600" fill="none" stroke="#fff" strokeOpacity=".65" />
    <path
      d="M1.800 5.200A6.200 6.200 0 0 1 7.500 1.300"
      fill="none"
      stroke="#fff"
      strokeOpacity=".8"
      strokeLinecap="round"
    />
  </svg>
);
