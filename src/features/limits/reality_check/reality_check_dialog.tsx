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
  /** None where the sums can't be had in time. */
  session: ClientCurrentSessionSlotPl | null;
  onContinue: () => void;
  onQuit: () => void;
}

const POP_UP = 'REALITY_CHECK.POP_UP';
const MINUTE = 60;

export const showRealityCheck = (props: RealityCheckProps): Disposer =>
  showOverEverything(<RealityCheckDialog {...props} />);

/** Two ways on, of which none is the louder. */
function RealityCheckDialog({ interval, session, onContinue, onQuit }: RealityCheckProps) {
  const tr = useTr();
  return (
    <AlertSystem
      title={tr(`${POP_UP}.TITLE`)}
      subTitle={tr(`${POP_UP}.DESCRIPTION`)}
      subTitleWidget={session && <RealityCheckSummary interval={interval} session={session} />}
      alertSystemActionsPosition="vertical"
      confirmButton={{ title: tr(`${POP_UP}.BUTTON.CONTINUE`), style: 'ok', onTap: onContinue }}
      cancelButton={{ title: tr(`${POP_UP}.BUTTON.QUIT`), style: 'ok', onTap: onQuit }}
    />
  );
}

interface RealityCheckSummaryProps {
  interval: number;
  session: ClientCurrentSessionSlotPl;
}

/** In no colour: green and red would judge. */
function RealityCheckSummary({ interval, session }: RealityCheckSummaryProps) {
  const tr = useTr();
  const money = (amount: number) => <Money amount={amount} />;
  const rows = {
    DURATION: TimeModel.text(TimeModel.fromMinutes(Math.ceil(interval / MINUTE))),
    BET: money(session.betTotal),
    WON: money(session.winTotal),
    SESSION_RESULT: money(session.result),
  };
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
