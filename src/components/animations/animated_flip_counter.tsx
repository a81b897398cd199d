import { type CSSProperties, useState } from 'react';
import { toMoney } from '@/values/money';
import styles from './animated_flip_counter.module.css';
import { passedDigits } from './passed_digits';

let sight: IntersectionObserver | undefined;

/** In a function of its own: an observer made beside a counter would keep the page of that counter in memory. */
const newObserver = () =>
  new IntersectionObserver((entries) => {
    for (const { target, isIntersecting } of entries) {
      target.toggleAttribute('data-unseen', !isIntersecting);
      if (isIntersecting) endRolls(target);
    }
  });

/** What comes back into sight would else roll again, from a sum that is long gone. A digit that changes is a new element. */
function endRolls(counter: Element): void {
  for (const strip of counter.querySelectorAll<HTMLElement>(`.${styles.cell} > *`)) {
    strip.style.animation = 'none';
  }
}

/** Out of sight the digits change without a roll: a page can have fifty counters, and each roll costs frames. */
function restOutOfSight(counter: HTMLElement | null) {
  if (!counter || !globalThis.IntersectionObserver) return;
  sight ??= newObserver();
  sight.observe(counter);
  return () => sight?.unobserve(counter);
}

interface AnimatedFlipCounterProps {
  value: number;
  /** A currency, for example. */
  suffix?: string;
  /** Two by default. */
  decimals?: number | undefined;
  hideDecimals?: boolean;
}

/** An amount whose digits roll when it changes. It takes the text style of what it stands in. */
export function AnimatedFlipCounter({
  value,
  suffix = '',
  decimals,
  hideDecimals = false,
}: AnimatedFlipCounterProps) {
  const amount = toMoney(value, decimals);
  const sign = amount.startsWith('-') ? '-' : '';
  const [whole = '', cents = ''] = amount.slice(sign.length).split('.');
  const digits = whole + cents;
  const shown = hideDecimals ? whole : digits;
  const text = `${sign}${whole}${hideDecimals || !cents ? '' : `.${cents}`} ${suffix}`.trim();
  return (
    <span ref={restOutOfSight} className={styles.counter} role="img" aria-label={text} dir="ltr">
      {sign && <span>{sign}</span>}
      {Array.from(shown, (_, i) => {
        const place = digits.length - i;
        const isGroupStart = i > 0 && i < whole.length && (whole.length - i) % 3 === 0;
        return (
          <span key={place} className={isGroupStart ? styles.group : undefined}>
            {i === whole.length && '.'}
            <Cell value={Number(digits.slice(0, i + 1))} />
          </span>
        );
      })}
      {suffix && <span>{`\u00a0${suffix}`}</span>}
    </span>
  );
}

/** `value`: the number that this digit and all before it make. */
function Cell({ value }: { value: number }) {
  const [way, setWay] = useState({ from: value, to: value });
  if (way.to !== value) setWay({ from: way.to, to: value });
  const digits = passedDigits(way.from, way.to);
  const isFalling = way.to < way.from;
  return (
    <span className={styles.cell}>
      <span
        key={value}
        className={isFalling ? styles.falling : styles.rising}
        style={{ '--steps': digits.length - 1 } as CSSProperties}
      >
        {(isFalling ? [...digits].reverse() : digits).join('\n')}
      </span>
    </span>
  );
}
