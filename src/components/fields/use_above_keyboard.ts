import { type FocusEvent, useEffect, useRef } from 'react';

/**
 * For a form: all of it stands above the phone's keyboard, with its button, as far as there is room beside the field in
 * use.
 */
export function useAboveKeyboard() {
  const following = useRef<AbortController>(undefined);
  const onBlur = () => following.current?.abort();
  useEffect(() => () => following.current?.abort(), []);
  const onFocus = ({ target, currentTarget: form }: FocusEvent<HTMLElement>) => {
    onBlur();
    const { visualViewport: viewport } = window;
    if (!viewport || !target.matches('input, textarea')) return;
    const { height } = viewport;
    const show = () => {
      form.scrollIntoView({ block: 'end' });
      target.scrollIntoView({ block: 'nearest' });
    };
    following.current = new AbortController();
    const { signal } = following.current;
    // The on-screen keyboard comes up, and shrinks the page, only a moment after the tap. Who zooms in shrinks it, too.
    const follow = () => viewport.scale <= 1 && viewport.height < height && requestAnimationFrame(show);
    viewport.addEventListener('resize', follow, { signal });
  };
  return { onFocus, onBlur };
}
