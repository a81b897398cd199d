/*
 * Draws a ready-made multiple as a card: name and bonus on top, then the selections under a
 * heading for each sport, then the combined odds and whatever the caller passes as children. The
 * card places nothing itself, so it serves both with a stake desk and with a mere button. Only the
 * name is read from `model`; selections and odds come from `bet`, which carries the current
 * prices. The one state kept here ends the highlight.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { sportMark } from '@/features/sportsbook/shared/widgets/sport_band';
import { getSportOptionFromId } from '@/line/tables/sports';
import { groupBy } from '@/values/group_by';
import { selectionKey } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';
import { BonusBadge } from '../express/bonus_badge';
import type { ReadyMadeBet } from '../express/ready_made_bets';
import { SelectionRow } from '../slip/selection_row';
import styles from './predefined_bet_item.module.css';

const HIGHLIGHT_MS = 2_000;

interface PredefinedBetItemWidgetProps {
  own: ReadyMadeBet;
  /** The player has chosen this multiple elsewhere: it stands out for a moment. */
  isHighlighted?: boolean;
  /** What the player can do with the multiple. */
  children: ReactNode;
}

/** A ready-made multiple with its selections, sport by sport. */
export function PredefinedBetItemWidget({
  own: { model, bet },
  isHighlighted = false,
  children,
}: PredefinedBetItemWidgetProps) {
  const tr = useTr();
  const [isSeen, setSeen] = useState(false);
  // The timer runs once from the moment the card appears, highlighted or not. A card that becomes
  // the target after more than 2 seconds therefore doesn't light up. The cleanup stops the timer
  // when the card goes earlier.
  useEffect(() => {
    const timer = setTimeout(() => setSeen(true), HIGHLIGHT_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <article className={styles.card} data-highlighted={isHighlighted && !isSeen}>
      <header className={styles.head}>
        <Icon name="multiple" size={24} className={styles.icon} />
        <Text as="h2" style="headingS16" maxLines={2} className={styles.name} dir="auto">
          {model.name}
        </Text>
        <BonusBadge bet={bet} />
      </header>
      <EventsListBySportWidget selections={bet.selections} />
      <div className={styles.desk}>
        <div className={styles.odds}>
          <Text style="bodyR14" color="textSoft">
            {tr('TOP.MULTIPLE_OF_THE_DAY_TOTAL_ODDS')}
          </Text>
          <OddText isCombined odd={bet.odds.odds ?? -1} style="bodyB16_24" />
        </div>
        {children}
      </div>
    </article>
  );
}

/**
 * Selections without a sport share the group -1, so they still get a section and a usable key
 * instead of being left out.
 */
const EventsListBySportWidget = ({ selections }: { selections: Selections }) =>
  [...groupBy(selections, ({ sportId }) => sportId ?? -1)].map(([sportId, ofSport]) => (
    <section key={sportId}>
      <SportHeaderItemWidget sportId={sportId} />
      {ofSport.map((selection) => (
        <SelectionRow key={selectionKey(selection)} selection={selection} isFixed />
      ))}
    </section>
  ));

/**
 * A sport without a name keeps its icon and has no text beside it, as there is no key to
 * translate.
 */
function SportHeaderItemWidget({ sportId }: { sportId: number }) {
  const tr = useTr();
  const { icon, name } = getSportOptionFromId(sportId);
  return (
    <h3 className={styles.sport}>
      <span style={{ color: sportMark(sportId) }}>
        <GlyphIcon {...icon} size={20} />
      </span>
      <Text style="bodyR13_16" color="textSoft">
        {name && tr(name)}
      </Text>
    </h3>
  );
}
