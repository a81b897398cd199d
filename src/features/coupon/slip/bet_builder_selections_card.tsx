/*
 * Shows the legs of one bet builder as a card, with one price for the whole and a cross for the
 * whole and for each leg. What they have in common, such as teams, start time and combined price,
 * is read from the first selection. The coupon's locks and the player's mode for changed odds
 * decide whether price moves are shown, and a lock also takes away the swipe to delete.
 */
import type { ReactNode } from 'react';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sidesText } from '@/core/language/sides';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { hasMovedTogether, hasPriceMoved, selectionKey } from '../domain/bet_event_details';
import { brokenKey, type Selections } from '../domain/selection_list';
import { spacedTitle } from '../domain/spaced_title';
import { CouponProvider } from '../shared/coupon_provider';
import styles from './bet_builder_selections_card.module.css';
import { ConflictMark } from './conflict_mark';
import { MovedOdd } from './moved_odd';
import { RemoveCross } from './remove_cross';
import { SwipedDelete } from './swiped_delete';

/**
 * The selections are taken to belong to one game, since the teams and the start are read from the
 * first alone.
 */
interface BetBuilderSelectionsCardProps {
  selections: Selections;
  /** A bet is to hold them together with others: marks say which legs keep them from that. */
  isCombined?: boolean;
  /** What belongs to this bet builder alone: its stake. */
  children?: ReactNode;
}

/** The outcomes of one game that are priced as a whole. They stand in a `SlipItem`. */
export function BetBuilderSelectionsCard({
  selections,
  isCombined = false,
  children,
}: BetBuilderSelectionsCardProps) {
  const tr = useTr();
  // One locked key anywhere on the coupon is enough to lock this card, even if it belongs to
  // another bet.
  const isLocked = useProvider(CouponProvider, ({ locked }) => locked.size > 0);
  // Goes to both checks for moved prices, the combined one and the one for each leg, so that they
  // follow the same setting.
  const acceptMode = useProvider(SettingsProvider, ({ settings }) => settings.oddsChangesCode);
  // The combined price and its flags are read from this one leg, so the order of the list decides
  // whose values are shown.
  const [first] = selections;
  // An empty list shows nothing, not even the children. The hooks have to stay above this return,
  // as React needs the same hooks on each render.
  if (!first) return null;
  const teams = sidesText(first.team1Name, first.team2Name);
  // Shared by the cross of the head, which gets all selections, and the cross of each leg, which
  // gets a list of just that leg.
  const cross = { className: styles.remove, isLocked };
  // The place of the price shows one of four things, and the first that fits wins: a warning if
  // the legs have no odds together, a skeleton while the price is open, the old and new price if
  // it has moved, or else the plain price. With a move from 3.20 to 3.50, the third shows both as
  // a rise, but under a lock the fourth shows 3.50 alone. Legs do likewise with their own `price`
  // and `newPrice`.
  return (
    <>
      <div>
        <div className={styles.card} data-testid="builder_card">
          <div className={styles.line}>
            <RemoveCross {...cross} name={teams} selections={selections} />
            <div className={styles.head}>
              <div className={styles.title}>
                <Icon name="betBuilder" size={20} />
                <Text style="bodyS14_16" maxLines={3} dir="auto">
                  {teams}
                </Text>
              </div>
              <Text style="bodyR12_16" color="textSoft">
                <bdi>{TimeSystem.toTime(first.startTs, DateFormats.teamTimes)}</bdi>
              </Text>
            </div>
            {first.lacksOdds ? (
              <span className={styles.lacking}>
                <Icon name="warning" size={16} label={tr('COUPON.NO_ODDS_TOGETHER')} />
              </span>
            ) : first.isPriceOpen ? (
              <SkeletonBlock width={48} height={16} className={styles.waiting} />
            ) : !isLocked && hasMovedTogether(first, acceptMode) ? (
              <span className={styles.odds}>
                <MovedOdd
                  isCombined
                  from={first.seenCombinedCoefficient}
                  to={first.betBuilderCombinedCoefficient}
                />
              </span>
            ) : (
              <OddText
                isCombined
                odd={first.betBuilderCombinedCoefficient}
                style="bodyB15"
                className={styles.odds}
              />
            )}
          </div>
          <ul className={styles.legs}>
            {selections.map((leg) => (
              <li key={selectionKey(leg)} className={styles.line} data-broken={leg.broken}>
                <RemoveCross {...cross} name={spacedTitle(leg.title ?? '')} selections={[leg]} />
                <div className={styles.leg}>
                  <Text style="bodyR13_16" color="textSoft" maxLines={5}>
                    {leg.marketName && <bdi>{`${leg.marketName}:`}</bdi>}{' '}
                    <bdi>{spacedTitle(leg.title ?? '')}</bdi>
                  </Text>
                  {leg.broken && (
                    <Text style="bodyM12_16" color="danger">
                      {tr(brokenKey(leg))}
                    </Text>
                  )}
                </div>
                {isCombined && <ConflictMark selection={leg} />}
                {/* Shows which leg has moved: else the button would ask to accept odds that seem unchanged. */}
                {!isLocked && hasPriceMoved(leg, acceptMode) && (
                  <MovedOdd from={leg.price} to={leg.newPrice} />
                )}
              </li>
            ))}
          </ul>
        </div>
        {children}
      </div>
      {!isLocked && <SwipedDelete selections={selections} />}
    </>
  );
}
