const PATIENCE_MS = 60_000;

/** Hands a file to the device: to another application where it can be shared, else to the downloads. */
export async function saveFile(file: File): Promise<void> {
  if (navigator.canShare?.({ files: [file] })) {
    try {
      return await navigator.share({ files: [file] });
    } catch (error) {
      // The player has changed their mind.
      if (error instanceof DOMException && error.name === 'AbortError') return;
    }
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  // Safari asks the player first, and reads the file only then.
  setTimeout(() => URL.revokeObjectURL(link.href), PATIENCE_MS);
}
