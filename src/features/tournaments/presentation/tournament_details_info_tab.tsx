/*
 * Lists the conditions of a tournament as titled groups of label and value. Section and Row give
 * the markup, and the tab fills them from the model with texts that are already formatted. The
 * product decides the last part: casino tournaments show limits for spins and for rounds side by
 * side, the others show the limits of bets alone.
 */
import type { ReactNode } from 'react';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { spaceThousands, withDecimal } from '@/values/money';
import { ProductTypeId, type TournamentModel, writeMoment, writeSum } from '../domain/tournament_model';
import styles from './tournament_details_page.module.css';

const TEXTS = 'TOURNAMENTS.TOURNAMENT_DETAILS';

/**
 * The children land inside a dl, so they should be Rows, which bring the matching dt and dd.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <Text as="h2" style="bodyS14">
      {title}
    </Text>
    <dl>{children}</dl>
  </section>
);

/**
 * Takes finished text: numbers have to be turned into strings by the caller, as the count of
 * players and the rounds are.
 */
const Row = ({ label, value }: { label: string; value: string }) => (
  <div>
    <Text as="dt" style="bodyR13" color="textSoft">
      {label}
    </Text>
    <Text as="dd" style="bodyR13">
      <Figures>{value}</Figures>
    </Text>
  </div>
);

/** When one can join, who takes part, and what counts. */
export function TournamentDetailsInfoTab({ tournament }: { tournament: TournamentModel }) {
  const tr = useTr();
  const { registrationStartDate, registrationEndDate, registrationAmount, joinedPlayersCount } = tournament;
  const { minBet, maxBet, minRounds, maxRounds, currencyId, product } = tournament;
  // Used twice, as the title of the section and as the label of its first row.
  const players = tr(`${TEXTS}.TOURNAMENT_PLAYERS.TITLE`);
  const unlimited = tr(`${TEXTS}.UNLIMITED_STATUS`);
  const [min, max] = [tr(`${TEXTS}.TOURNAMENT_INFO.MIN`), tr(`${TEXTS}.TOURNAMENT_INFO.MAX`)];
  // Adds the currency after the amount by hand, while the fee goes through writeSum.
  const writeBet = (bet: number) => `${spaceThousands(withDecimal(bet))} ${currencyId}`;
  // Built once for both products, since only the title around it differs. A maximum of null means
  // that there is no limit; the test is for null itself, so a maximum of 0 would be written as 0.
  // The minimum has no such case and is written as it comes.
  const bets = (
    <>
      <Row label={min} value={writeBet(minBet)} />
      <Row label={max} value={maxBet === null ? unlimited : writeBet(maxBet)} />
    </>
  );
  return (
    <div className={styles.info}>
      <Section title={tr(`${TEXTS}.TOURNAMENT_REGISTRATION.TITLE`)}>
        <Row
          label={tr(`${TEXTS}.TOURNAMENT_REGISTRATION.START`)}
          value={writeMoment(registrationStartDate)}
        />
        <Row label={tr(`${TEXTS}.TOURNAMENT_REGISTRATION.END`)} value={writeMoment(registrationEndDate)} />
      </Section>
      <Section title={players}>
        <Row label={players} value={String(joinedPlayersCount)} />
        <Row
          label={tr(`${TEXTS}.TOURNAMENT_BUYIN_FEE.TITLE`)}
          value={writeSum(registrationAmount, tournament)}
        />
      </Section>
      {product === ProductTypeId.casino ? (
        <div className={styles.beside}>
          <Section title={tr(`${TEXTS}.TOURNAMENT_SPINS.TITLE`)}>{bets}</Section>
          <Section title={tr(`${TEXTS}.TOURNAMENT_ROUNDS.TITLE`)}>
            <Row label={min} value={String(minRounds)} />
            <Row label={max} value={maxRounds === null ? unlimited : String(maxRounds)} />
          </Section>
        </div>
      ) : (
        <Section title={tr(`${TEXTS}.TOURNAMENT_INFO_BETS.TITLE`)}>{bets}</Section>
      )}
    </div>
  );
}
