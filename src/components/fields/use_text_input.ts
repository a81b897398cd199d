import { type ChangeEvent, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';

/** Fields for e-mail addresses know no cursor, and fail when they are given one. */
function setCursor(input: HTMLInputElement, place: number): void {
  if (input.selectionStart !== null) input.setSelectionRange(place, place);
}

/** Turns what was typed into what may stand there, as "1,5" into "1.5". */
export type Format = (text: string, isDeleting: boolean) => string;

/** An input whose cursor stays where it is when the text changes, by `format` or from outside. */
export function useTextInput(
  text: string,
  onChanged: (text: string) => void,
  format: Format | undefined,
  outerRef?: Ref<HTMLInputElement>,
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
      const formatted = format?.(target.value, isDeleting) ?? target.value;
      if (formatted !== target.value) {
        // Written here and now, since a text that changes by itself sends the cursor to its end.
        const before = target.value.slice(0, target.selectionStart ?? undefined);
        const place = format?.(before, isDeleting).length ?? 0;
        target.value = formatted;
        setCursor(target, place);
      }
      typed.current = formatted;
      onChanged(formatted);
    },
  };
}
