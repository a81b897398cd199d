import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';

type OnShown = (isShown: boolean) => void;

const Dock = createContext<{ place: HTMLElement | null; onShown?: OnShown | undefined }>({ place: null });

interface QuickAmountsDockProps {
  children: ReactNode;
  className?: string;
  /** Called when the quick amounts come and go: what floats over them makes room. Must keep its identity. */
  onShown?: OnShown;
}

/** Has a place at its foot, right above the on-screen keyboard, for the quick amounts of the field in use. */
export function QuickAmountsDock({ children, className, onShown }: QuickAmountsDockProps) {
  const [place, setPlace] = useState<HTMLElement | null>(null);
  const dock = useMemo(() => ({ place, onShown }), [place, onShown]);
  return (
    <div className={className}>
      <Dock value={dock}>{children}</Dock>
      <div ref={setPlace} />
    </div>
  );
}

/** Shows its content in the dock around it, if there is one. */
export function InDock({ children }: { children: ReactNode }) {
  const { place, onShown } = useContext(Dock);
  useEffect(() => {
    onShown?.(true);
    return () => onShown?.(false);
  }, [onShown]);
  return place && createPortal(children, place);
}
