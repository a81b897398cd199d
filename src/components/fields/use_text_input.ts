import { type ChangeEvent, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';

/** Fields for e-mail addresses know no cursor, and fail when they are given one. */
function setCursor(input: HTMLInputElement, place: number): void {
  if (input.selectionStart !== null) input.setSelectionRange(place, place);
}

/** Turns what was typed into what may stand there, as "1,5" into "1.5". */
export type Format = (text: string, isDeleting: boolean) => string;

interface TextInputOptions {
  format?: Format;
  maxLength?: number;
  ref?: Ref<HTMLInputElement>;
}

/** An input whose cursor stays where it is when the text changes, by `format` or from outside. */
export function useTextInput(
  text: string,
  onChanged: (text: string) => void,
  { format = (typed) => typed, maxLength = Infinity, ref: outerRef }: TextInputOptions,
) {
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
    onSelect(): void {
      cursor.current = ref.current?.selectionStart ?? 0;
    },
    onChange({ target }: ChangeEvent<HTMLInputElement>): void {
      const isDeleting = target.value.length < text.length;
      const before = format(target.value.slice(0, target.selectionStart ?? undefined), isDeleting).length;
      let next = format(target.value, isDeleting);
      // Of what has just been typed or pasted, not of what stands behind it.
      const place = Math.max(0, before - Math.max(0, next.length - maxLength));
      if (place < before) next = next.slice(0, place) + next.slice(before);
      next = next.slice(0, maxLength);
      if (next !== target.value) {
        // Written here and now, since a text that changes by itself sends the cursor to its end.
        target.value = next;
        setCursor(target, place);
      }
      typed.current = next;
      onChanged(next);
    },
  };
}
