/** What can be tapped beside a dialog or a sheet. The second of two quick taps doesn't reach it: see `guardTaps`. */
export const Outside = ({ className, onTap }: { className?: string; onTap?: () => unknown }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same
  // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same
  <div className={className} data-outside onClick={() => void onTap?.()} />
);
