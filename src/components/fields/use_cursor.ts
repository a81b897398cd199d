import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';

/** Fields for e-mail addresses know no cursor, and fail when they are given one. */
export function setCursor(input: HTMLInputElement, place: number): void {
  if (input.selectionStart !== null) input.setSelectionRange(place, place);
}

/** Leaves the cursor where it is when the text changes from outside. A browser sends it to the end. */
export function useCursor(text: string, outerRef?: Ref<HTMLInputElement>) {
  const ref = useRef<HTMLInputElement>(null);
  useImperativeHandle(outerRef, () => ref.current as HTMLInputElement);
  const typed = useRef(text);
  const cursor = useRef(0);

  useLayoutEffect(() => {
    if (typed.current === text) return;
    typed.current = text;
    if (ref.current && ref.current === document.activeElement) setCursor(ref.current, cursor.current);
  }, [text]);

  return {
    ref,
    typed,
    onSelect(): void {
      cursor.current = ref.current?.selectionStart ?? 0;
    },
  };
}
