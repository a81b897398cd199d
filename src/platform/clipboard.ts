/** Pages without https, and some browsers inside apps, have no other way to copy. */
function copySelected(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  // Beneath an open dialog nothing can be selected.
  const { activeElement, body } = document;
  (activeElement?.closest('dialog') ?? body).append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (activeElement instanceof HTMLElement) activeElement.focus();
  if (!isCopied) throw new Error('This browser copies nothing.');
}

/** Puts a text where the player can paste it from. Fails where the browser has no way to do it. */
export async function copyText(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copySelected(text);
  }
}
