/*
 * Draws a tournament as a card, with or without its name above. The card takes everything from the
 * model it is given, and from the clock what depends on the time: caption, stage and countdown. A
 * well covers the ticket and opens the details page, while the join button inside handles its own
 * taps. The prize, the caption and the countdown each appear only when there is something to show.
 */
import type { CSSProperties } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NetworkImage } from '@/components/common/network_image';
import { DataSaverImagePlaceholder, DataSaverWidget } from '@/components/data_saver/data_saver';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { GlobalClock } from '@/core/time/global_clock';
import { MainNavigator } from '@/navigation/main_navigator';
import { captionKey, hasCountdown, stageNow } from '../domain/stage';
import { type TournamentModel, writeSum } from '../domain/tournament_model';
import { TournamentJoinButton } from './join_button';
import { TournamentRemainingTimer } from './remaining_timer';
import styles from './tournament.module.css';

/** A small card below the tournament's name, which its picture needn't show. */
export const NamedTournament = ({ tournament }: { tournament: TournamentModel }) => (
  <article className={styles.named}>
    <Text as="h3" style="bodyS12" maxLines={2} className={styles.name} dir="auto">
      {tournament.name}
    </Text>
    <TournamentCompactWidget tournament={tournament} />
  </article>
);

/** A tournament as a ticket: its picture, and what it is worth. A tap opens its page. */
export function TournamentCompactWidget({ tournament }: { tournament: TournamentModel }) {
  const tr = useTr();
  const { id, product, name, picture, prizeFund } = tournament;
  // Read through the clock, so that the caption changes when a stage passes, though the tournament
  // object stays the same. The stage and the countdown further down are worked out anew whenever
  // the card renders.
  const caption = useProvider(GlobalClock, () => captionKey(tournament));
  // Written even when the fund is 0 and no sum is shown, because its length also goes to the style
  // sheet as --signs. A text such as "5 000 EUR" would give 9: spaces and currency count too.
  const worth = writeSum(prizeFund, tournament);
  // One drawing serves three cases: the data saver holds the picture back, the tournament has no
  // picture, or the picture fails to load.
  const standIn = <DataSaverImagePlaceholder drawing="tournament" title={name} size={64} />;
  return (
    <div className={styles.ticket}>
      <BlinkWell
        isCover
        label={name}
        onTap={() => MainNavigator.push('TournamentDetailsPage', { id, product })}
      />
      <i className={styles.hanger} />
      <i className={styles.hanger} />
      <span className={styles.picture}>
        <DataSaverWidget placeholder={standIn}>
          {picture ? <NetworkImage src={picture} fallback={standIn} waiting={null} /> : standIn}
        </DataSaverWidget>
      </span>
      <div className={styles.worth} style={{ '--signs': worth.length } as CSSProperties}>
        {prizeFund > 0 && (
          <>
            <Text style="bodyR11_16" color="textSoft" maxLines={1}>
              {tr('TOURNAMENTS.PRIZE_FUND')}
            </Text>
            <Text style="bodyB15" maxLines={1} className={styles.sum}>
              <Figures>{worth}</Figures>
            </Text>
          </>
        )}
        {caption && (
          <Text style="bodyM11" maxLines={1} className={styles.caption} data-stage={stageNow(tournament)}>
            {tr(caption)}
          </Text>
        )}
        {hasCountdown(tournament) && <TournamentRemainingTimer tournament={tournament} />}
        <TournamentJoinButton tournament={tournament} />
      </div>
    </div>
  );
}
