import { type ReactNode, useRef } from 'react';
import styles from './page.module.css';
import { SkipLink } from './skip_link';

interface PageProps {
  /** `<PrimaryAppBar />` or `<MainAppBar title="…" />`. */
  appBar?: ReactNode;
  children: ReactNode;
  /** Stays below what scrolls, above the on-screen keyboard: "Send". */
  foot?: ReactNode;
  /** Lies over the end of what scrolls: the slip's button. */
  floating?: ReactNode;
  /** What stands in the page scrolls, not the page. */
  isFilled?: boolean;
  /** Content and foot stand out from the bar as one panel. */
  isPanel?: boolean;
}

/** The frame of every page. */
export function Page({ appBar, children, foot, floating, isFilled = false, isPanel = false }: PageProps) {
  // With a foot the content scrolls above it, so that the foot never covers the field in use.
  const scrolls = isFilled ? 'inside' : foot ? 'content' : 'page';
  const float = useRef<HTMLDivElement>(null);
  return (
    <div className={styles.page} data-scrolls={scrolls} data-panel={isPanel}>
      {floating && <SkipLink to={float} />}
      {appBar}
      <div className={styles.content} data-room={Boolean(floating) && !isFilled}>
        {children}
      </div>
      {floating && (
        <div ref={float} className={styles.floating}>
          {floating}
        </div>
      )}
      {foot && <div className={styles.foot}>{foot}</div>}
    </div>
  );
}
