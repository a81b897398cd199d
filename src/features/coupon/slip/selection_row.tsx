/*
 * Draws one selection of the slip as a row: remove control, title, price or price move, market,
 * start time and teams, then whatever `children` the caller hands in. Lock state comes from
 * `CouponProvider` and the player's mode for odds changes from `SettingsProvider`; together with
 * the selection they decide between the plain price and the moved one. The row and the swipe
 * button are siblings in a fragment, so a parent has to supply the list item around them. `memo`
 * compares props shallowly, so a row that gets freshly made `children` is drawn again with its
 * parent.
 */
import { memo, type ReactNode } from 'react';
import { isSample } from '@/bets/bet_selection';
import { BlinkWell } from '@/components/buttons/blink_well';
import { TeamLogo } from '@/components/match/team_logo';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sidesText } from '@/core/language/sides';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BetEventDetailsModel, hasPriceMoved, selectionKey } from '../domain/bet_event_details';
import { brokenKey } from '../domain/selection_list';
import { spacedTitle } from '../domain/spaced_title';
import { CouponProvider } from '../shared/coupon_provider';
import { ConflictMark } from './conflict_mark';
import { MovedOdd } from './moved_odd';
import { RemoveCross } from './remove_cross';
import { SelectionOdd } from './selection_odd';
import styles from './selection_row.module.css';
import { SwipedDelete } from './swiped_delete';

interface SelectionRowProps {
  /**
   * Besides the text, its `broken` flag, `price` and `newPrice` steer what the row shows, so a
   * change in any of these needs a new object to get past `memo`.
   */
  selection: BetEventDetailsModel;
  /** A bet is to hold it together with the others: a mark says where it keeps them from that. */
  isCombined?: boolean;
  /** Part of a ready-made bet: it can't be taken out. */
  isFixed?: boolean;
  /** What belongs to this selection alone: its stake. */
  children?: ReactNode;
}

/** One selection on the slip, with its newest price. It stands in a `SlipItem`. */
export const SelectionRow = memo(function SelectionRow({
  selection,
  isCombined = false,
  isFixed = false,
  children,
}: SelectionRowProps) {
  const tr = useTr();
  // The selector boils the locked set down to one boolean for this row. It looks up by
  // `selectionKey`, so the set has to hold keys made by the same function.
  const isLocked = useProvider(CouponProvider, ({ locked }) => locked.has(selectionKey(selection)));
  const acceptMode = useProvider(SettingsProvider, ({ settings }) => settings.oddsChangesCode);
  const { marketName, price, newPrice, broken, isLoading } = selection;
  const isFake = isSample(selection);
  // A given title wins. Without one, a sample takes its market name, a loading selection an empty
  // string, and anything else the "unknown" text. The last `''` catches a sample that has no
  // market name either. An empty title draws the skeleton block and leaves out the button that
  // opens the game.
  const title = spacedTitle(
    selection.title ?? (isFake ? marketName : isLoading ? '' : tr('COUPON.UNKNOWN_PLACEHOLDER')) ?? '',
  );
  // Without the teams, three draws of three matches would all be called "Draw".
  const teams = teamsOf(selection);
  // Read out as the label of the cover button and of the remove cross, while the visible title
  // stays short. With no teams there is no trailing comma.
  const name = teams ? `${title}, ${teams}` : title;
  // A locked row shows its plain price even if the price has moved.
  const hasMoved = hasPriceMoved(selection, acceptMode) && !isLocked;
  // A missing price counts as 0: from 1.8 to 2.1 gives 'up', from 1.8 to null gives 'down'. Equal
  // prices also give 'down', which matters only when `hasMoved` is true, as the attribute is left
  // out otherwise.
  const direction = (newPrice ?? 0) > (price ?? 0) ? 'up' : 'down';
  // The pop comes before the push; the other way round, the pop would act on a stack that already
  // holds the game page.
  const openGame = () => {
    MainNavigator.popUntil();
    return MainNavigator.push('Game', { gameId: selection.gameId });
  };
  return (
    <>
      <div
        className={styles.row}
        data-fixed={isFixed}
        data-broken={broken}
        data-moved={hasMoved ? direction : undefined}
      >
        {!isFixed && (
          <RemoveCross className={styles.remove} name={name} selections={[selection]} isLocked={isLocked} />
        )}
        <div className={styles.what}>
          <div className={styles.names}>
            {!isFake && title && <BlinkWell isCover label={name} withBlink={false} onTap={openGame} />}
            <div className={styles.first}>
              {isCombined && <ConflictMark selection={selection} />}
              {selection.teamId !== null && (
                <TeamLogo teamId={selection.teamId} sportId={selection.sportId ?? 0} size={20} />
              )}
              {title ? (
                <Text style="bodyS14_16" maxLines={5} className={styles.title} dir="auto">
                  {title}
                </Text>
              ) : (
                <SkeletonBlock width={120} height={14} radius={3} className={styles.title} />
              )}
              {hasMoved ? (
                <MovedOdd from={price} to={newPrice} />
              ) : (
                <SelectionOdd selection={selection} className={styles.price} />
              )}
            </div>
            <Text style="bodyR12_16" color="textSoft" maxLines={3}>
              {marketName ?? '\u00a0'}
            </Text>
            <Subtitle selection={selection} />
          </div>
          {isFake && (
            <Text style="bodyM12_16" color="textSoft">
              {tr('BETSLIP.SAMPLE')}
            </Text>
          )}
          {broken && (
            <Text style="bodyM12_16" color="danger">
              {tr(brokenKey(selection))}
            </Text>
          )}
          {children}
        </div>
      </div>
      {!isLocked && !isFixed && <SwipedDelete selections={[selection]} />}
    </>
  );
});

/**
 * Shared by the label and the subtitle, so both name the teams alike.
 */
const teamsOf = ({ team1Name, team2Name }: BetEventDetailsModel): string => sidesText(team1Name, team2Name);

/** When the game starts, and who plays. */
function Subtitle({ selection }: { selection: BetEventDetailsModel }) {
  // A null start time drops the time alone. Missing teams become a non-breaking space, which keeps
  // the line's height, so the row doesn't jump when the names arrive.
  const { startTs } = selection;
  return (
    <div className={styles.game}>
      {startTs !== null && (
        <Text style="bodyR12_16" color="textSoft" className={styles.start}>
          <bdi>{TimeSystem.toTime(startTs, DateFormats.teamTimes)}</bdi>
        </Text>
      )}
      <Text style="bodyR12_16" color="textSoft" maxLines={2} dir="auto">
        {teamsOf(selection) || '\u00a0'}
      </Text>
    </div>
  );
}
