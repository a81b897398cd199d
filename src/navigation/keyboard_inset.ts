/** Keeps `--keyboard` at the height that the on-screen keyboard covers, where the browser doesn't make room itself. */
export function followKeyboard(): void {
  const { visualViewport: viewport } = window;
  if (!viewport) return;
  let last = 0;
  const measure = () => {
    // Zoomed in, the player looks at a part of the page, with or without a keyboard.
    const hidden = viewport.scale > 1 ? 0 : innerHeight - viewport.height - viewport.offsetTop;
    const height = Math.max(0, Math.round(hidden));
    if (height === last) return;
    document.documentElement.style.setProperty('--keyboard', `${height}px`);
    // Everything has become shorter, and the field in use may have been at its end. On a turned phone what is found, or
    // wrong, would stay out of sight below it.
    const block = viewport.height < 300 ? 'center' : 'nearest';
    if (height > last) document.activeElement?.scrollIntoView({ block });
    last = height;
  };
  // Some phones leave the keyboard open until another field is tapped.
  const putAway = ({ target, pointerType }: PointerEvent) => {
    const field = document.activeElement;
    const isBeside =
      target instanceof Element && !target.closest('input, textarea, select, button, label, a, [data-field]');
    if (
      isBeside &&
      pointerType === 'touch' &&
      field instanceof HTMLElement &&
      field.matches('input, textarea')
    )
      field.blur();
  };
  document.addEventListener('pointerup', putAway);
  viewport.addEventListener('resize', measure);
  viewport.addEventListener('scroll', measure);
  // The keyboard may be open already.
  measure();
}
