import { createContext, type ReactNode, useContext, useState } from 'react';
import { createPortal } from 'react-dom';

const Dock = createContext<HTMLElement | null>(null);

interface QuickAmountsDockProps {
  children: ReactNode;
  className?: string;
}

/** Has a place at its foot, right above the on-screen keyboard, for the quick amounts of the field in use. */
export function QuickAmountsDock({ children, className }: QuickAmountsDockProps) {
  const [dock, setDock] = useState<HTMLElement | null>(null);
  return (
    <div className={className}>
      <Dock value={dock}>{children}</Dock>
      <div ref={setDock} />
    </div>
  );
}

/** Shows its content in the dock around it, if there is one. */
export function InDock({ children }: { children: ReactNode }) {
  const dock = useContext(Dock);
  return dock && createPortal(children, dock);
}
