/*
 * Folds a block under its header and remembers for each page, by name, whether it is open. A tap
 * writes to that memory and to the state; the memory is read again when the block is next mounted.
 * The children are built on opening and dropped a moment after folding.
 */
import { type ReactNode, useEffect, useId, useState } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useRoute } from '@/navigation/route_context';
import styles from './expansion_item.module.css';

/**
 * The children stay this long after folding, so that the closing animation still has something to
 * clip.
 */
const FOLD_MS = 300;

/** What the player has opened and closed on each page, since a long list forgets what scrolls out of sight. */
const memories = new WeakMap<object, Map<string, boolean>>();
/**
 * Stands in as the key where there is no route, so blocks outside a route share one memory and
 * need distinct names.
 */
const mainTabs = {};

function useMemory(): Map<string, boolean> {
  const page = useRoute() ?? mainTabs;
  const memory = memories.get(page) ?? new Map<string, boolean>();
  // Stores a map made just now; for a known page it puts the same one back. The weak key lets a
  // memory go together with its page.
  memories.set(page, memory);
  return memory;
}

interface ExpansionItemProps {
  /** Tells the blocks of one page apart. */
  name: string;
  header: ReactNode;
  expandedHeader?: ReactNode;
  initiallyExpanded?: boolean;
  children: ReactNode;
}

/** A block that folds away under its header. Folded, it costs nothing. */
export function ExpansionItem({
  name,
  header,
  expandedHeader = header,
  initiallyExpanded = false,
  children,
}: ExpansionItemProps) {
  const id = useId();
  const memory = useMemory();
  // A remembered false wins over initiallyExpanded, since ?? passes on only null and undefined.
  // The name is read at mount alone.
  const [isExpanded, setExpanded] = useState(memory.get(name) ?? initiallyExpanded);
  const [isBuilt, setBuilt] = useState(isExpanded);
  // Opening again before the time is up clears the timer, else the children would vanish from an
  // open block.
  useEffect(() => {
    if (isExpanded) return;
    const timer = setTimeout(() => setBuilt(false), FOLD_MS);
    return () => clearTimeout(timer);
  }, [isExpanded]);

  const toggle = () => {
    memory.set(name, !isExpanded);
    setExpanded(!isExpanded);
    // Set together with the open state, so the first open draw already has the children in it.
    setBuilt(true);
  };
  return (
    <section>
      <h3 className={styles.header}>
        <BlinkWell className={styles.toggle} aria-expanded={isExpanded} aria-controls={id} onTap={toggle}>
          <span className={styles.title}>{isExpanded ? expandedHeader : header}</span>
          <Icon name="chevronDown" size={20} className={styles.chevron} />
        </BlinkWell>
      </h3>
      <div id={id}>
        <CustomAnimatedClipRect isOpen={isExpanded}>{isBuilt && children}</CustomAnimatedClipRect>
      </div>
    </section>
  );
}
