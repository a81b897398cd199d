import { type KeyboardEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { Keyboard } from './keyboard';
import styles from './passcode.module.css';

const PASSCODE_LENGTH = 4;
const SHAKE_MS = 500;
const DOTS = Array.from({ length: PASSCODE_LENGTH }, (_, i) => i);

interface PasscodeProps {
  title: string;
  /** Judges four digits. After false the dots shake and are emptied, for "next" they are emptied; else they stay. */
  onEntered: (code: string) => Promise<boolean | 'next' | undefined>;
  onBiometric?: (() => unknown) | undefined;
  /** Called by the Backspace key when there is nothing left to delete. */
  onCancel?: () => unknown;
  children?: ReactNode;
}

/** Four dots, and the keys that fill them. */
export function Passcode({ title, onEntered, onBiometric, onCancel, children }: PasscodeProps) {
  const tr = useTr();
  const [code, setCode] = useState('');
  const [isWrong, setWrong] = useState(false);
  const view = useRef<HTMLDivElement>(null);
  useEffect(() => view.current?.focus({ preventScroll: true }), []);

  const type = async (digit: string) => {
    if (code.length === PASSCODE_LENGTH) return;
    const entered = code + digit;
    setCode(entered);
    if (entered.length < PASSCODE_LENGTH) return;
    const verdict = await onEntered(entered);
    if (verdict === 'next') setCode('');
    if (verdict !== false) return;
    setWrong(true);
    setTimeout(() => {
      setWrong(false);
      setCode('');
    }, SHAKE_MS);
  };
  const erase = () => (code ? setCode(code.slice(0, -1)) : onCancel?.());
  const onKeyUp = ({ key }: KeyboardEvent) => {
    if (/^\d$/.test(key)) void type(key);
    else if (key === 'Backspace' || key === 'Delete') erase();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys of a keyboard stand for those on the screen
    <div ref={view} className={styles.view} tabIndex={-1} onKeyUp={onKeyUp}>
      <div className={styles.middle}>
        <Text as="h1" style="headingB18">
          {title}
        </Text>
        <div
          className={styles.dots}
          // The dots fill from the left in all languages, as the digits are typed.
          dir="ltr"
          data-wrong={isWrong}
          role="img"
          aria-label={tr('SECURITY.PASSCODE_PAGE.DIGITS', { count: code.length })}
        >
          {DOTS.map((i) => (
            <i key={i} data-on={i < code.length} />
          ))}
        </div>
        <Keyboard onDigit={type} onErase={code ? erase : undefined} onBiometric={onBiometric} />
      </div>
      {children}
    </div>
  );
}
