/** As a `ref`: screen readers tell of a dialog when the focus comes into it. A field inside may have it already. */
export function takeFocus(dialog: HTMLElement | null): void {
  if (dialog && !dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true });
}
