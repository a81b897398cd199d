import { memo, useEffect, useRef, useState } from 'react';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { scrollParent } from '@/components/common/scroll_parent';
import { useIsInSight } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useBackGuard } from '@/navigation/route_context';
import { useBackSteps } from '@/navigation/route_state';
import { isLeaving } from '@/navigation/use_unsaved';
import { glide } from '@/platform/motion';
import { type FormElementKey, findElement } from '../engine/form_element';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { controls } from './controls';
import styles from './form_builder_widget.module.css';
import { lacksUsername, OwnUsername } from './username_of';

interface FormProps {
  form: FormElementBuilderProvider;
}

/**
 * The current step of a form. Its button stands elsewhere, mostly at the foot of the page: `FormButton`. Going back
 * leads to the step before.
 */
export function FormBuilderWidget({ form }: FormProps) {
  const tr = useTr();
  const status = useNotifier(form, (own) => own.status);
  const step = useNotifier(form, (own) => own.currentStep);
  const count = useNotifier(form, ({ shownSteps }) => shownSteps.length);
  const isNameless = useNotifier(form, ({ items }) => lacksUsername(items));
  const [shown, setShown] = useState({ step, from: '' });
  if (shown.step !== step) setShown({ step, from: step > shown.step ? 'end' : 'start' });
  const isInSight = useIsInSight();
  const wouldLose = () => form.stepsBack > 0 && form.hasUnsent();
  useBackGuard((isAway) => {
    if (isAway) return !wouldLose() || isLeaving();
    // Another tab of the page may have a form as well.
    if (form.stepsBack === 0 || !isInSight()) return true;
    void form.performAction('previous');
    return false;
  }, wouldLose);
  useBackSteps(useNotifier(form, (own) => own.stepsBack));
  const stepRef = useBeginningOf(step);
  const ref = useFocusOnWrong(form);

  if (status === 'error') {
    // The usual text blames the connection, which must work where the back-end has given a reason.
    const title = form.loadingError || tr('FORM.LOADING_ERROR');
    return <ErrorPageStateDisplay title={title} onRetry={() => form.initializeItems()} />;
  }
  if (status === 'loading') return <FormSkeleton />;
  return (
    <form
      ref={ref}
      id={form.id}
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        void form.performAction('next');
      }}
    >
      {isNameless && <OwnUsername />}
      <div
        key={step}
        ref={stepRef}
        // Else all of the next step would be read out as its name.
        {...(count > 1 && { role: 'group', 'aria-label': `${form.stepsBack + 1}/${count}` })}
        tabIndex={-1}
        className={styles.step}
        data-from={shown.from}
      >
        {[...(form.items[step]?.keys() ?? [])].map((key) => (
          <Element key={key} form={form} elementKey={key} />
        ))}
      </div>
    </form>
  );
}

/** Drawn anew only when its own element changes. */
const Element = memo(function Element({ form, elementKey }: FormProps & { elementKey: FormElementKey }) {
  const element = useNotifier(form, ({ items }) => findElement(items, elementKey));
  const Control = element?.item.type && controls[element.item.type];
  if (!Control || element.isHidden) return null;
  return (
    <div data-element={elementKey}>
      <Control form={form} element={element} />
    </div>
  );
});

/** Each step is seen, and read out, from its beginning. */
function useBeginningOf(step: number) {
  const ref = useRef<HTMLDivElement>(null);
  const last = useRef(step);
  useEffect(() => {
    const box = ref.current;
    if (!box || last.current === step) return;
    last.current = step;
    box.focus({ preventScroll: true });
    scrollParent(box)?.scrollTo(0, 0);
  }, [step]);
  return ref;
}

/** Leads to the field that kept the form from going on. Its error is read out with it. */
function useFocusOnWrong(form: FormElementBuilderProvider) {
  const ref = useRef<HTMLFormElement>(null);
  const firstWrong = useNotifier(form, (own) => own.firstWrong);
  useEffect(() => {
    if (!firstWrong) return;
    const field = ref.current?.querySelector(`[data-element="${firstWrong.key}"]`);
    // The wrong part first: beside a phone number stands its calling code.
    const parts = ['[aria-invalid="true"]', 'input, textarea, button'];
    const [wrong] = parts.flatMap((part) => field?.querySelector<HTMLElement>(part) ?? []);
    wrong?.focus({ preventScroll: true });
    field?.scrollIntoView({ block: 'center', behavior: glide() });
  }, [firstWrong]);
  return ref;
}

const FormSkeleton = () => (
  <SkeletonArea className={styles.form}>
    {['a', 'b', 'c', 'd'].map((field) => (
      <SkeletonBlock key={field} height={52} radius={16} className={styles.bone} />
    ))}
  </SkeletonArea>
);
