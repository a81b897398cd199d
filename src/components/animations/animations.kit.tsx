/*
 * Samples of the animation components to try by hand. Most keep one piece of state that a button
 * changes and pass it on as a prop, so each tap shows the way from one state to the next. The
 * loader takes nothing but its text.
 */
import { useState } from 'react';
import { NorvoButton } from '../buttons/norvo_button';
import { Text } from '../text/text';
import { AnimatedFlipCounter } from './animated_flip_counter';
import styles from './animations.kit.module.css';
import { CustomAnimatedClipRect } from './custom_animated_clip_rect';
import { CustomAnimatedContainer } from './custom_animated_container';
import { CustomAnimatedSwitcher } from './custom_animated_switcher';
import { EventBorder } from './event_border';
import { GradientLoader } from './gradient_loader';

/**
 * Starts open, so the first tap folds the text away. The paragraph stays mounted while it is
 * folded.
 */
export function Unfold() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <NorvoButton text="Details" style="secondary" onTap={() => setOpen(!isOpen)} />
      <CustomAnimatedClipRect isOpen={isOpen}>
        <Text as="p" style="bodyR14">
          Each selection wins by itself.
        </Text>
      </CustomAnimatedClipRect>
    </>
  );
}

export function OneAfterTheOther() {
  // The position of the block on show: 1 - 0 gives 1 and 1 - 1 gives 0. With a third block this
  // sum would never reach it.
  const [index, setIndex] = useState(0);
  return (
    <>
      <NorvoButton text="Next" style="secondary" onTap={() => setIndex(1 - index)} />
      <CustomAnimatedContainer index={index}>
        <Text style="bodyR14">Switch it on</Text>
        <Text style="bodyR14">Switch it off</Text>
      </CustomAnimatedContainer>
    </>
  );
}

export function Fade() {
  // The count serves as the switcher's name too. Under a name that stays the same, the text would
  // change at once, without a fade.
  const [count, setCount] = useState(1);
  return (
    <>
      <NorvoButton text="Next" style="secondary" onTap={() => setCount(count + 1)} />
      <CustomAnimatedSwitcher name={count}>
        <Text style="bodyR14">Page {count}</Text>
      </CustomAnimatedSwitcher>
    </>
  );
}

export function Counter() {
  // The two buttons show both directions. Taking 999 from 12,345.67 leaves 11,346.67: the cell of
  // the thousands goes from 12 to 11 and falls, while the cents stay at rest. Thirteen such taps
  // in a row lead below zero, where the sign appears.
  const [value, setValue] = useState(12_345.67);
  return (
    <>
      <Text style="headingS24">
        <AnimatedFlipCounter value={value} suffix="€" />
      </Text>{' '}
      <NorvoButton text="+ 10" onTap={() => setValue(value + 10)} />{' '}
      <NorvoButton text="– 999" style="secondary" onTap={() => setValue(value - 999)} />
    </>
  );
}

export function AroundAPrice() {
  // Goes from 1 to 2, then to 0 and back to 1: loading, selected, neither.
  const [step, setStep] = useState(1);
  return (
    <>
      <EventBorder isLoading={step === 1} isSelected={step === 2} className={styles.price}>
        <Text style="bodyS14">2.50</Text>
      </EventBorder>
      <NorvoButton text="Next" style="secondary" onTap={() => setStep((step + 1) % 3)} />
    </>
  );
}

export const Waiting = () => <GradientLoader text="Looking for bets that suit you…" />;
