/*
 * Shows one selection as a list item with title, market, teams and price, and no control to remove
 * it or open its game.
 */
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import { SelectionOdd } from './selection_odd';
import styles from './static_selection.module.css';

/** A selection that belongs to a bet as a whole: it can't be taken out. */
export function StaticSelection({ selection }: { selection: BetEventDetailsModel }) {
  const tr = useTr();
  // Only a null title gets the "unknown" text; there is no loading state here. Blank parts vanish
  // along with their separators: market "Winner", first team "Ann" and no second team give "Winner
  // · Ann". A broken selection gets one fixed text, unlike `SelectionRow`, which picks it by
  // cause.
  const { title, marketName, team1Name, team2Name, broken } = selection;
  return (
    <li className={styles.selection} data-broken={broken}>
      <div className={styles.names}>
        <Text style="bodyS14_16" dir="auto">
          {title ?? tr('COUPON.UNKNOWN_PLACEHOLDER')}
        </Text>
        <Text style="bodyR12_16" color="textSoft" dir="auto">
          {[marketName, [team1Name, team2Name].filter(Boolean).join(' - ')].filter(Boolean).join(' · ')}
        </Text>
        {broken && (
          <Text style="bodyM12_16" color="danger">
            {tr('COUPON.BROKEN_EVENT_TEXT')}
          </Text>
        )}
      </div>
      <SelectionOdd selection={selection} />
    </li>
  );
}
