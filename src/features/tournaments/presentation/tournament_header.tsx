/*
 * Draws the top of a tournament's page from the tournament it is given: banner, prize fund,
 * caption, countdown, dates and the button to join. Parts without data are left out, whereas the
 * dates and the join button's component are rendered in each case. The caption is read through
 * GlobalClock, as it can change with time alone, without new data from the host.
 */
import { useEffect } from 'react';
import { NetworkImage } from '@/components/common/network_image';
import { DataSaverImagePlaceholder, DataSaverWidget } from '@/components/data_saver/data_saver';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { firstPriceStands } from '@/core/first_price';
import { GlobalClock } from '@/core/time/global_clock';
import { captionKey, hasCountdown } from '../domain/stage';
import { type TournamentModel, writeMoment, writeSum } from '../domain/tournament_model';
import { TournamentJoinButton } from './join_button';
import { TournamentRemainingTimer } from './remaining_timer';
import styles from './tournament_details_page.module.css';

/** What can be won, how long there is, and the way in. */
export function TournamentHeader({ tournament }: { tournament: TournamentModel }) {
  const tr = useTr();
  const { banner, prizeFund, startDate, endDate } = tournament;
  // The selector closes over the tournament and gives a translation key or null; null leaves the
  // caption out. `hasCountdown` below has no subscription of its own: it is worked out anew
  // whenever the header renders.
  const caption = useProvider(GlobalClock, () => captionKey(tournament));
  // The countdown needs the host's time, which else comes after a price.
  useEffect(firstPriceStands, []);
  // A tournament without a banner leaves out the whole frame, not just the picture. With a prize
  // fund of 0 both the heading and the sum are dropped, so no "0" appears as a prize.
  return (
    <>
      {banner && (
        <div className={styles.banner}>
          <DataSaverWidget placeholder={<DataSaverImagePlaceholder drawing="tournament" />}>
            <NetworkImage src={banner} fallback={null} />
          </DataSaverWidget>
        </div>
      )}
      <section className={styles.prize}>
        {/* Prizes needn't be money. */}
        {prizeFund > 0 && (
          <>
            <Text style="bodyR13_16" color="textSoft">
              {tr('TOURNAMENTS.PRIZE_FUND')}
            </Text>
            <Text style="headingS32_40">
              <Figures>{writeSum(prizeFund, tournament)}</Figures>
            </Text>
          </>
        )}
        {caption && (
          <Text style="bodyR13_16" color="textSoft">
            {tr(caption)}
          </Text>
        )}
        {hasCountdown(tournament) && <TournamentRemainingTimer isLarge tournament={tournament} />}
        <Text style="bodyR13_16" color="textSoft">
          {/* In one piece, Arabic would lay the "am" of one time beside the other. */}
          <Figures>{writeMoment(startDate)}</Figures>
          {' > '}
          <Figures>{writeMoment(endDate)}</Figures>
        </Text>
        <TournamentJoinButton isLarge tournament={tournament} />
      </section>
    </>
  );
}
