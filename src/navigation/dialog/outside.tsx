import { useState } from 'react';

/** The second of two quick taps was meant for what has opened the dialog. */
const TWO_TAPS_MS = 300;

/** What can be tapped beside a dialog or a sheet. */
export function Outside({ className, onTap }: { className?: string; onTap?: () => unknown }) {
  const [openedAt] = useState(() => performance.now());
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same
    <div className={className} onClick={({ timeStamp }) => timeStamp > openedAt + TWO_TAPS_MS && onTap?.()} />
  );
}
