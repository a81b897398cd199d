/*
 * Draws one step of a bonus journey as a list item: its heading, a chip with its status and the
 * list of its parts. The status isn't in the model: statusOf derives it on each render, and the
 * result feeds both the chip and the data-status attribute. A part that is done gets a success
 * icon and an enabled button that opens an alert; one that isn't gets a plain ring and a disabled
 * button. The components hold no state of their own.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon, type IconName } from '@/components/icons/icon';
import { NVIcons } from '@/components/icons/nv_icons';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BonusJourneyStepModel, type StepStatusType, statusOf } from './bonus_journeys';
import styles from './journeys.module.css';

/**
 * Titles are the last piece of a translation key, not words to show: 'inProgress' leads to
 * BONUS_JOURNEY.STATUS.STEP.IN_PROGRESS. The Record type makes a new status fail to compile until
 * it has an entry here. An entry without an icon shows words only.
 */
const STATUS: Readonly<Record<StepStatusType, { title: string; icon?: IconName }>> = {
  complete: { title: 'COMPLETE', icon: 'check' },
  inProgress: { title: 'IN_PROGRESS', icon: 'inProgress' },
  inactive: { title: 'INACTIVE' },
};

function StepStatusWidget({ status }: { status: StepStatusType }) {
  const tr = useTr();
  const { title, icon } = STATUS[status];
  return (
    <span className={styles.chip}>
      {icon && <Icon name={icon} size={14} />}
      <Text style="bodyS11">{tr(`BONUS_JOURNEY.STATUS.STEP.${title}`)}</Text>
    </span>
  );
}

/** A step: what it is about, how far the player is, and its parts. */
export function BonusJourneyStep({ step }: { step: BonusJourneyStepModel }) {
  const tr = useTr();
  // An empty subject makes the body the heading, and the paragraph below is then left out, so that
  // the same words don't appear twice.
  const { subject, body, icon, isPassed, stepSubSteps } = step;
  const status = statusOf(step);
  // When no glyph is found for the key, an empty span takes its place, so the heading stays the
  // second child of its row.
  const glyph = NVIcons.getByHexKey(icon);
  return (
    <li className={styles.step} data-status={status}>
      <div className={styles.head}>
        <div className={styles.title}>
          {glyph ? <GlyphIcon {...glyph} size={20} /> : <span />}
          <Text as="h3" style="headingS16_20" dir="auto">
            {subject || body}
          </Text>
          {isPassed && <Icon name="success" size={20} className={styles.done} />}
        </div>
        {subject && (
          <Text as="p" style="bodyR13_16" color="textSoft" dir="auto">
            {body}
          </Text>
        )}
        <div className={styles.status}>
          <Text style="bodyR13_16" color="textSoft">
            {tr('BONUS_JOURNEY.STATUS.TITLE')}
          </Text>
          <StepStatusWidget status={status} />
        </div>
      </div>
      <ul className={styles.parts}>
        {stepSubSteps.map((part, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a part is its place
          <BonusJourneySubStep key={i} part={part} />
        ))}
      </ul>
    </li>
  );
}

/** A part of a step. Once it is done, its button shows a few more words. */
function BonusJourneySubStep({ part }: { part: BonusJourneyStepModel['stepSubSteps'][number] }) {
  const tr = useTr();
  const { subject, body, isPassed } = part;
  // An empty body falls back to the subject. The isEnabled of the button below ties this alert to
  // a part that is done.
  const tell = () =>
    MainNavigator.showAlert(body || subject, {
      confirmButton: { title: tr('BONUS_JOURNEY.MODAL_BUTTON.OK'), style: 'ok' },
    });
  return (
    <li>
      {isPassed ? (
        <Icon
          name="success"
          size={20}
          className={styles.done}
          label={tr('BONUS_JOURNEY.STATUS.STEP.COMPLETE')}
        />
      ) : (
        <span className={styles.ring} />
      )}
      <Text style="bodyR14" dir="auto">
        {subject}
      </Text>
      <BlinkWell isSmall label={subject} isEnabled={isPassed} onTap={tell}>
        <Icon name="info" size={20} />
      </BlinkWell>
    </li>
  );
}
