import { useEffect, useRef, useState } from 'react';

/**
 * Whether a field is in use. It still counts as such while the pointer that takes its focus away is pressed: what goes
 * with the focus would otherwise move the pressed button from under the finger, and the tap would be lost.
 */
export function useSteadyFocus() {
  const [isInUse, setInUse] = useState(false);
  const isPressed = useRef(false);
  const hasFocus = useRef(false);
  useEffect(() => {
    if (!isInUse) return;
    const stop = new AbortController();
    const options = { capture: true, signal: stop.signal };
    const press = () => {
      isPressed.current = true;
    };
    addEventListener('mousedown', press, options);
    addEventListener(
      'mouseup',
      () => {
        isPressed.current = false;
        // The button gets its click before anything moves.
        setTimeout(() => setInUse(hasFocus.current));
      },
      options,
    );
    return () => stop.abort();
  }, [isInUse]);
  return {
    isInUse,
    onFocus(): void {
      hasFocus.current = true;
      setInUse(true);
    },
    onBlur(): void {
      hasFocus.current = false;
      if (!isPressed.current) setInUse(false);
    },
  };
}
