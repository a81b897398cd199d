/*
 * Lays out one horse: number and silks, then names with facts from the race card, then odds, form
 * and weight. `runner` comes from the line, `details` from the card and may be undefined, so each
 * fact taken from it has its own guard. Without a card there remain the name, the silks without an
 * address and the earlier odds. A non-runner loses the last column and keeps the rest.
 */
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { EventModel } from '@/line/event_model';
import styles from './horse_racer_info_row.module.css';
import type { SelectionModel } from './race_card';
import { RacingPreviousOddsLabel } from './racing_previous_odds_label';
import { Silks } from './silks';

interface RacerInfoRowProps {
  runner: EventModel;
  details: SelectionModel | undefined;
}

/** Number and silks, who rides and trains, and what the horse has done before. */
export function HorseRacerInfoRow({ runner, details }: RacerInfoRowProps) {
  const tr = useTr();
  // Called as a function, not used as a component: a component type made anew in each render would
  // be mounted again each time.
  const soft = (text: string) => (
    <Text style="bodyR12_16" color="textSoft" maxLines={1} dir="auto">
      {text}
    </Text>
  );
  // An allowance of 0 adds nothing; 5 puts " (5)" after the name.
  const allowance = details?.jockeyAllowance ? ` (${details.jockeyAllowance})` : '';
  // Numbers are compared before `&&`, since React would write a bare 0 on the page, while an empty
  // text draws nothing. The weight shows when either part isn't 0: 9 stones and 0 pounds read "9 -
  // 0". The stats can be their own keys because `readSelection` drops duplicates.
  return (
    <div className={styles.info}>
      <div className={styles.number}>
        <Text style="bodyS13_16">{details?.runnerNum || ''}</Text>
        <Silks src={details?.jockeyColours} size={24} />
      </div>
      <div className={styles.names}>
        <span className={styles.line}>
          <Text as="h4" style="bodyM14_16" maxLines={1} dir="auto">
            {runner.name}
          </Text>
          {details && details.lastRunDays > 0 && (
            <Text style="bodyR12_16" color="textSoft" className={styles.days}>
              {details.lastRunDays}
            </Text>
          )}
        </span>
        {details?.jockeyName &&
          soft(`${tr('GAME_VIEW.RACING.JOKEY.FIRST_LETTER')}: ${details.jockeyName}${allowance}`)}
        {details && (
          <span className={styles.line}>
            {details.trainerName &&
              soft(`${tr('GAME_VIEW.RACING.TRAINER.FIRST_LETTER')}: ${details.trainerName}`)}
            {details.raceHistoryStat.map((stat) => (
              <Text key={stat} style="bodyS11_16" className={styles.stat}>
                {stat}
              </Text>
            ))}
          </span>
        )}
      </div>
      {!runner.isNonRunner && (
        <div className={styles.facts}>
          <RacingPreviousOddsLabel runner={runner} isHorseRace />
          {details?.formFigures && (
            <Text style="bodyR12_16" color="textSoft">
              {`${tr('SPORT.GAME.RACING.FORM.TITLE')}: `}
              <b dir="ltr">{details.formFigures}</b>
            </Text>
          )}
          {details && (details.weightStones !== 0 || details.weightPounds !== 0) && (
            <Text style="bodyR12_16" color="textSoft">
              {`${tr('SPORT.GAME.RACING.WEIGHT.TITLE')}: `}
              <Figures>{`${details.weightStones} - ${details.weightPounds}`}</Figures>
              {', '}
              {`${tr('SPORT.GAME.RACING.AGE.TITLE')}: ${details.age}`}
            </Text>
          )}
        </div>
      )}
    </div>
  );
}
