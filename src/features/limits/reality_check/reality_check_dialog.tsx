/*
 * Shows the reminder of the time over everything else, with how long the interval was and, if
 * there are any, the casino sums of the session. The caller passes in the numbers and both
 * callbacks and gets back a disposer; nothing here keeps the time or asks for data. Both the
 * duration and the sums are laid out by the same list of rows.
 */
import type { ReactNode } from 'react';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { Disposer } from '@/core/notifier';
import { TimeModel } from '@/core/time/time_model';
import { AlertSystem } from '@/navigation/dialog/alert_system';
import { showOverEverything } from '@/navigation/dialog/top_layer';
import type { ClientCurrentSessionSlotPl } from './current_session';
import styles from './reality_check_summary.module.css';

interface RealityCheckProps {
  /** In seconds. */
  interval: number;
  /** Null where the sums haven't come in time. */
  session: ClientCurrentSessionSlotPl | null;
  onContinue: () => void;
  /**
   * The session provider restarts its clock in both callbacks; quitting also leads on to another
   * page.
   */
  onQuit: () => void;
}

const POP_UP = 'REALITY_CHECK.POP_UP';
/**
 * The interval comes in seconds and is shown in whole minutes, rounded up: 90 / 60 is 1.5 and is
 * shown as 2 minutes, 600 gives 10.
 */
const MINUTE = 60;

/**
 * The session provider keeps the returned disposer and calls it once its clock says that nothing
 * is due any more, which an answer brings about by restarting that clock.
 */
export const showRealityCheck = (props: RealityCheckProps): Disposer =>
  showOverEverything(<RealityCheckDialog {...props} />);

/** Both buttons look the same, so that neither "continue" nor "quit" is suggested. */
function RealityCheckDialog({ interval, session, onContinue, onQuit }: RealityCheckProps) {
  const tr = useTr();
  return (
    <AlertSystem
      isUnasked
      title={tr(`${POP_UP}.TITLE`)}
      subTitle={tr(`${POP_UP}.DESCRIPTION`)}
      subTitleWidget={<RealityCheckSummary interval={interval} session={session} />}
      alertSystemActionsPosition="vertical"
      confirmButton={{ title: tr(`${POP_UP}.BUTTON.CONTINUE`), style: 'ok', onTap: onContinue }}
      cancelButton={{ title: tr(`${POP_UP}.BUTTON.QUIT`), style: 'ok', onTap: onQuit }}
    />
  );
}

/** The sums have no colour: green and red would judge. */
function RealityCheckSummary({ interval, session }: Pick<RealityCheckProps, 'interval' | 'session'>) {
  const tr = useTr();
  // A null session becomes three zeros, which hide the casino block just as real zeros do. The
  // condition below takes the first sum that isn't 0: with 0 staked and 5 won it compares 5 with 0
  // and shows the block.
  const { betTotal = 0, winTotal = 0, result = 0 } = session ?? {};
  return (
    <>
      <Rows rows={{ DURATION: TimeModel.text(TimeModel.fromMinutes(Math.ceil(interval / MINUTE))) }} />
      {/* The sums are those of the casino: players who have only bet on sports would read that they have lost
          nothing. */}
      {(betTotal || winTotal || result) !== 0 && (
        <section className={styles.casino}>
          <Text as="h3" style="bodyS14_16">
            {tr(`${POP_UP}.INFO.CASINO`)}
          </Text>
          <Rows
            rows={{
              BET: <Money amount={betTotal} />,
              WON: <Money amount={winTotal} />,
              SESSION_RESULT: <Money amount={result} />,
            }}
          />
        </section>
      )}
    </>
  );
}

/**
 * A row's name is also the end of its translation key: `BET` reads
 * `REALITY_CHECK.POP_UP.INFO.BET`, so a new row needs a text under that name.
 */
function Rows({ rows }: { rows: Record<string, ReactNode> }) {
  const tr = useTr();
  return (
    <dl className={styles.summary}>
      {Object.entries(rows).map(([name, value]) => (
        <div key={name}>
          <Text as="dt" style="bodyR14" color="textSoft">
            {tr(`${POP_UP}.INFO.${name}`)}
          </Text>
          <Text as="dd" style="bodyS16">
            {value}
          </Text>
        </div>
      ))}
    </dl>
  );
}
