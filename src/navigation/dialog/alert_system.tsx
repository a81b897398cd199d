import { Fragment, type ReactNode, useCallback, useEffect, useId, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { ColorRole } from '@/theme/custom_colors';
import { useClose } from '../route_context';
import styles from './alert_system.module.css';
import { DialogFrame } from './dialog_frame';

export interface AlertSystemAction {
  /** Shown as it is. */
  title: string;
  style: 'cancel' | 'constructive' | 'destructive' | 'ok';
  /** Runs once the alert is closing. Without one the action only closes. */
  onTap?: () => unknown;
  /** The id of a form in the alert. Enter there does what a tap does. */
  form?: string;
}

export interface AlertSystemProps {
  title: string;
  subTitle?: string;
  subTitleWidget?: ReactNode;
  confirmButton: AlertSystemAction;
  otherButtons?: readonly (AlertSystemAction | null)[];
  cancelButton?: AlertSystemAction;
  /** Colours the title. */
  style?: 'constructive' | 'destructive';
  /** `vertical` draws lines between the actions. */
  alertSystemActionsPosition?: 'horizontal' | 'vertical';
  /** Seconds until the alert closes by itself. */
  timer?: number;
  /** When the countdown began, by `performance.now()`, if that was before the alert: it may have waited for others. */
  timerSince?: number;
  /** Key of a text with `{seconds}`, which counts down. */
  timerTrKey?: string;
  /** The alert comes up by itself, perhaps in the moment of a tap on something else. */
  isUnasked?: boolean;
  /** Aborted when what the alert says no longer holds: it closes without an answer, or doesn't come up at all. */
  lapsed?: AbortSignal;
}

const ACTION_COLORS: Record<AlertSystemAction['style'], ColorRole> = {
  cancel: 'textFaint',
  constructive: 'oc1Text',
  destructive: 'danger',
  ok: 'onBackground',
};

/** The one alert of the client. Open it by `MainNavigator.showAlert`, which shows alerts one after the other. */
export function AlertSystem({
  title,
  subTitle,
  subTitleWidget,
  confirmButton,
  otherButtons = [],
  cancelButton,
  style,
  alertSystemActionsPosition = 'horizontal',
  timer,
  timerSince,
  timerTrKey,
  isUnasked,
  lapsed,
}: AlertSystemProps) {
  const tr = useTr();
  const about = useId();
  const close = useClose();
  const isClosing = useRef(false);
  const end = useCallback(() => {
    // The alert can still be tapped while it moves away.
    isClosing.current = true;
    close();
  }, [close]);
  const secondsLeft = useCountdown(timer, end, timerSince);

  useEffect(() => {
    if (lapsed?.aborted) end();
    lapsed?.addEventListener('abort', end);
    return () => lapsed?.removeEventListener('abort', end);
  }, [lapsed, end]);

  const tap = (action: AlertSystemAction) => {
    if (isClosing.current) return;
    isClosing.current = true;
    close();
    return action.onTap?.();
  };
  const button = (action: AlertSystemAction) => (
    <BlinkWell
      className={styles.action}
      onTap={() => tap(action)}
      {...(action.form && { form: action.form, type: 'submit' })}
      data-testid={`AlertSystem_Button_${action.title}`}
    >
      <Text style="btnS16" color={ACTION_COLORS[action.style]}>
        {action.title}
      </Text>
    </BlinkWell>
  );

  return (
    <DialogFrame role="alertdialog" label={title} aria-describedby={about} isUnasked={isUnasked}>
      <div className={styles.content}>
        <Text
          as="h2"
          style="headingS16_24"
          color={style && ACTION_COLORS[style]}
          data-testid={`AlertSystem_Title_${title}`}
        >
          {title}
        </Text>
        <div id={about} className={styles.about}>
          {subTitle && (
            <Text as="p" style="bodyR13" color="textSoft" data-testid={`AlertSystem_SubTitle_${subTitle}`}>
              {subTitle}
            </Text>
          )}
          {timerTrKey && <Text style="bodyR14">{tr(timerTrKey, { seconds: secondsLeft })}</Text>}
          {subTitleWidget}
        </div>
      </div>
      <hr className={styles.line} />
      <div className={styles.actions}>
        {[confirmButton, ...otherButtons, cancelButton]
          .filter((action) => action != null)
          .map((action, i) => (
            <Fragment key={action.title}>
              {i > 0 && alertSystemActionsPosition === 'vertical' && <hr className={styles.line} />}
              {button(action)}
            </Fragment>
          ))}
      </div>
    </DialogFrame>
  );
}

/** Counts down to 0, and a second later calls `onEnd`. Timers of pages out of sight are late, and device clocks jump. */
function useCountdown(from: number | undefined, onEnd: () => void, since?: number): number {
  const [startedAt] = useState(() => since ?? performance.now());
  const read = useCallback(
    () => (from ?? 0) - Math.round((performance.now() - startedAt) / 1_000),
    [from, startedAt],
  );
  const [left, setLeft] = useState(read);
  useEffect(() => {
    if (from === undefined) return;
    const timer = setInterval(() => setLeft(read()), 1_000);
    return () => clearInterval(timer);
  }, [from, read]);
  useEffect(() => {
    if (left < 0) onEnd();
  }, [left, onEnd]);
  return Math.max(left, 0);
}
