/**
 * Brings the player to the first field of `form` that is wrong, once the errors are drawn. Screen readers tell its error
 * with it, and no other.
 */
export function focusFirstInvalid(form: Element | null | undefined): void {
  requestAnimationFrame(() => {
    const wrong = form?.querySelector<HTMLElement>('[aria-invalid="true"]');
    const field = wrong?.matches('[role="radiogroup"]') ? wrong.querySelector('input') : wrong;
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ block: 'center' });
  });
}
