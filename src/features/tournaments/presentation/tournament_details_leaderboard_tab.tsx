/*
 * Shows the ranking of a tournament and keeps the player's own row within reach. The board comes
 * from TournamentDetailsProvider, and Kept waits for it before Rows draws the long list. The
 * player's row reports whether it is in sight; while it isn't, a copy is drawn through a portal
 * into the foot that the parent supplies. A tap on that copy scrolls the list to the real row.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { scrollParent } from '@/components/common/scroll_parent';
import { watchSight } from '@/components/common/watch_sight';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { spaceThousands, withDecimal } from '@/values/money';
import { type Board, writePlace } from '../domain/board';
import { TournamentDetailsProvider } from '../domain/tournament_details_provider';
import type { Player } from '../domain/tournament_model';
import { RowsSkeleton } from './rows_skeleton';
import styles from './tournament_details_page.module.css';

/**
 * Given to the long list and used again to work out where the player's row lies, so rows must
 * really be this high, or the jump misses by more with each place.
 */
const HEIGHT = 40;
const GAP = 6;

const TEXTS = 'TOURNAMENTS.TOURNAMENT_DETAILS';

interface LeaderboardProps {
  /** Below all tabs: what stands in it stays in view. Null while another tab is shown. */
  foot: HTMLElement | null;
}

/** Who leads, and where the player stands. */
export function TournamentDetailsLeaderboardTab({ foot }: LeaderboardProps) {
  const tr = useTr();
  const { board } = useProviderItself(TournamentDetailsProvider);
  return (
    <Kept answer={board} skeleton={<RowsSkeleton />}>
      {(data) =>
        data.users.length ? (
          <Rows board={data} foot={foot} />
        ) : (
          <EmptySection title={tr(`${TEXTS}.NO_DATA`)} picture="no_results" />
        )
      }
    </Kept>
  );
}

/**
 * Players without an id are told apart by masked id and place together, as a masked id alone may
 * repeat.
 */
const keyOf = ({ playerId, externalIdMasked, place }: Player) => playerId || `${externalIdMasked} ${place}`;

function Rows({ board: { users, myIndex }, foot }: LeaderboardProps & { board: Board }) {
  const tr = useTr();
  const [isInSight, setInSight] = useState(false);
  const list = useRef<HTMLDivElement>(null);
  // Undefined when myIndex points at no row, for instance -1; the copy at the foot is then left
  // out.
  const me = users[myIndex];
  const goToMe = () => {
    const scroller = list.current && scrollParent(list.current);
    if (!list.current || !scroller) return;
    // Distance from the scroller's upper edge to the list's, negative once the list has been
    // scrolled past it. Adding scrollTop gives the list's fixed position in the content, wherever
    // the player has scrolled to.
    const top = list.current.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    // Worked out, not measured, because a distant row may not be in the document. For index 20 and
    // a list that starts at 300, the row lies at 300 + 20 × 46 = 1220; in a scroller 600 high, the
    // target is 1220 − 300 = 920, which puts the row's top edge at the middle.
    const place = scroller.scrollTop + top + myIndex * (HEIGHT + GAP);
    scroller.scrollTo({ top: place - scroller.clientHeight / 2, behavior: 'instant' });
  };
  // Striping counts from one: index 0 is the first row and gets isOdd. The copy needs a foot, so
  // none is drawn while that is null.
  return (
    <div className={styles.board}>
      <div className={styles.columns}>
        <span>#</span>
        <span>{tr(`${TEXTS}.LEADERBOARD_LIST.USER_ID`)}</span>
        <span>{tr(`${TEXTS}.LEADERBOARD_LIST.POINTS`)}</span>
      </div>
      <div ref={list}>
        <LongList items={users} keyOf={keyOf} height={HEIGHT} gap={GAP} endSpace={88}>
          {(user, i) =>
            i === myIndex ? (
              <MyRow onSight={setInSight}>
                <PlayerRow user={user} count={users.length} isMe />
              </MyRow>
            ) : (
              <PlayerRow user={user} count={users.length} isOdd={i % 2 === 0} />
            )
          }
        </LongList>
      </div>
      {me &&
        foot &&
        !isInSight &&
        createPortal(
          <div className={styles.floor}>
            <BlinkWell className={styles.floating} onTap={goToMe}>
              <PlayerRow user={me} count={users.length} isMe />
            </BlinkWell>
          </div>,
          foot,
        )}
    </div>
  );
}

/** The player's own row, which tells whether it is in sight. A long list has it only while it is near. */
function MyRow({ children, onSight }: { children: ReactNode; onSight: (isInSight: boolean) => void }) {
  const row = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const { current } = row;
    if (!current) return;
    // At a threshold of 0.9, a row 40 high counts as in sight once 36 of it show within the
    // narrowed area.
    const stop = watchSight(current, onSight, {
      // A row that lies under the tabs, or under the one at the foot, isn't in sight.
      rootMargin: '-150px 0px -15px',
      threshold: 0.9,
    });
    // When the long list drops the row, it can no longer report anything, so leaving has to count
    // as out of sight. Without this the last report could stay true and the copy at the foot
    // wouldn't return.
    return () => {
      stop();
      onSight(false);
    };
  }, [onSight]);
  return <div ref={row}>{children}</div>;
}

interface PlayerRowProps {
  user: Player;
  count: number;
  isMe?: boolean;
  isOdd?: boolean;
}

/**
 * Serves the list and the copy at the foot alike. The count of players goes to writePlace along
 * with the player, and the player's own row says "me" in place of the masked id.
 */
function PlayerRow({ user, count, isMe = false, isOdd = false }: PlayerRowProps) {
  const tr = useTr();
  return (
    <span className={styles.player} data-me={isMe} data-odd={isOdd}>
      <Text style="bodyS14_16">{writePlace(user, count)}</Text>
      <Text style="bodyR14" maxLines={1}>
        {isMe ? tr(`${TEXTS}.ME`) : <Figures>{user.externalIdMasked}</Figures>}
      </Text>
      <Text style="bodyS15">{spaceThousands(withDecimal(user.amount))}</Text>
    </span>
  );
}
