import {
  Children,
  isValidElement,
  type ReactNode,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import styles from './custom_dynamic_carousel.module.css';
import pages from './pages.module.css';
import { usePages } from './use_pages';

interface CustomDynamicCarouselProps {
  /** By their keys the page in view is found again when others come and go. */
  children: ReactNode;
  /** The page in view, where something else chooses it too: tabs above. */
  index?: number;
  onPageChanged?: (index: number) => void;
  /** Names the carousel, unless tabs lead to its pages. */
  label?: string;
}

/** Pages of different heights. The carousel is as high as the one in view, so that what follows moves up to it. */
export function CustomDynamicCarousel(props: CustomDynamicCarouselProps) {
  const { children, index: given, onPageChanged, label } = props;
  const views = Children.toArray(children);
  const keys = views.map((view) => isValidElement(view) && view.key);
  const [own, setChosen] = useState(0);
  const chosen = given ?? own;
  const index = Math.max(0, Math.min(chosen, views.length - 1));
  // With fewer pages than before, the chosen place may lie behind the end: the last page is shown then.
  useEffect(() => {
    if (index === chosen) return;
    setChosen(index);
    onPageChanged?.(index);
  }, [index, chosen, onPageChanged]);

  const page = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState<number>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page is measured while it is in view
  useLayoutEffect(() => {
    const box = page.current;
    if (!box) return setHeight(0);
    const measure = () => setHeight(box.offsetHeight);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(box);
    return () => observer.disconnect();
  }, [index, views.length, keys[index]]);

  const turnTo = (next: number) => {
    setChosen(next);
    onPageChanged?.(next);
  };
  const strip = usePages(index, (next) => {
    turnTo(next);
    // A button left behind would bring its page back as soon as it, or the one beside it, gets the focus again.
    const box = strip.ref.current;
    if (box?.contains(document.activeElement)) box.focus({ preventScroll: true });
  });
  const hasTabs = given !== undefined;
  const last = useRef({ keys, key: keys[index] });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { keys, key: keys[index] };
    const isSame = String(before.keys) === String(keys) || before.key === keys[index];
    if (given !== undefined || isSame) return;
    const place = keys.indexOf(before.key ?? false);
    if (place >= 0) setChosen(place);
  });
  return (
    <div
      {...strip}
      className={`${pages.strip} ${styles.strip}`}
      style={{ height }}
      // Arrow keys turn the pages.
      {...(hasTabs ? { tabIndex: -1 } : { tabIndex: 0, role: 'group', 'aria-label': label })}
    >
      {views.map((view, i) => (
        <div
          key={keys[i] || i}
          className={pages.page}
          // Without tabs, keys and screen readers go from page to page.
          inert={hasTabs && i !== index}
          data-aside={i !== index}
          onFocusCapture={() => i !== index && turnTo(i)}
        >
          <div ref={i === index ? page : undefined}>{view}</div>
        </div>
      ))}
    </div>
  );
}
