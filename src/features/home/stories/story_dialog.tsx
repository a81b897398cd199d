import { type MouseEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Spinner } from '@/components/common/spinner';
import { ForeignPicture } from '@/components/data_saver/data_saver';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { hasLink } from '@/navigation/banners/banner_well';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { usePageName } from '@/navigation/page_name';
import { useClose } from '@/navigation/route_context';
import type { StoriesModel, StoryModel } from '../data/stories';
import { StoryStateManager } from './stories_provider';
import styles from './story_dialog.module.css';

const STORY_MS = 5_000;
/** A finger that rests for longer holds the story, and steps nowhere. */
const HOLD_MS = 250;
/** Pulled down so far, the stories close. */
const PULL = 90;

export interface StoryDialogProps {
  groups: readonly StoriesModel[];
  index: number;
  showTitle: boolean;
}

/** Stories one after the other, each for five seconds, group after group. */
export function StoryDialog({ groups, index, showTitle }: StoryDialogProps) {
  const tr = useTr();
  const close = useClose();
  const [place, setPlace] = useState({ group: index, story: 0 });
  /** Keys and screen readers take longer than a clock allows: for them the story stays until they go on. */
  const [isHeld, setHeld] = useState(() => document.activeElement?.matches(':focus-visible') ?? false);
  /** The story whose picture has come. Until then the player hasn't seen the story, and its clock waits. */
  const [seen, setSeen] = useState<StoryModel>();
  const way = useRef<1 | -1>(1);
  const group = groups[place.group];
  const story = group?.stories[place.story];
  usePageName(group?.title ?? '');

  useEffect(() => {
    // The next picture is fetched ahead, and is there when its turn comes.
    const next = group?.stories[place.story + 1] ?? groups[place.group + 1]?.stories[0];
    if (next) new Image().src = next.src;
  }, [group, groups, place]);

  const show = () => {
    if (!group || !story) return;
    setSeen(story);
    StoryStateManager.saveWatchedStory(group.id, story.id);
  };
  const placeAfter = (by: 1 | -1) => {
    if (group?.stories[place.story + by]) return { ...place, story: place.story + by };
    return groups[place.group + by] && { group: place.group + by, story: 0 };
  };
  const step = (by: 1 | -1) => {
    way.current = by;
    const next = placeAfter(by);
    if (next) setPlace(next);
    else if (by === 1) close();
  };
  // Passes over a story without a picture: back, if the player was going back and there is one before, else on.
  const passOver = () => {
    const by = placeAfter(way.current) ? way.current : 1;
    // Without network no picture comes: the stories would open and close without a word.
    if (!seen && !placeAfter(by)) MainNavigator.showToast(tr('DEFUALT_ERRORS.TITLE'), { type: 'error' });
    step(by);
  };
  const follow = (link: StoryModel) => {
    close();
    void openAddress(link);
  };

  const touched = useRef({ at: 0, y: 0 });
  const hold = ({ clientY }: PointerEvent) => {
    touched.current = { at: performance.now(), y: clientY };
    setHeld(true);
  };
  const release = () => setHeld(false);
  const letGo = ({ clientY }: PointerEvent) => {
    release();
    if (clientY - touched.current.y > PULL) close();
  };
  const zone = (by: 1 | -1) => ({
    onPointerDown: hold,
    onPointerUp: letGo,
    onPointerCancel: release,
    // The long press of a phone would open a menu.
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
    onTap: () => {
      const { at } = touched.current;
      touched.current = { at: 0, y: 0 };
      setHeld(!at);
      if (!at || performance.now() - at < HOLD_MS) step(by);
    },
  });

  if (!group || !story) return null;
  return (
    <div className={styles.dialog} data-bleeds>
      <div key={place.group} className={styles.group} aria-live="polite">
        <img src={story.src} alt="" className={styles.backdrop} />
        <img
          key={story.id}
          src={story.src}
          alt={story.title}
          draggable={false}
          className={styles.picture}
          onLoad={show}
          onError={passOver}
        />
        {seen !== story && <Spinner size={40} className={styles.wait} />}
      </div>
      <BlinkWell withBlink={false} className={styles.back} label={tr('STORY.PREVIOUS')} {...zone(-1)} />
      <BlinkWell withBlink={false} className={styles.forward} label={tr('STORY.NEXT')} {...zone(1)} />
      <div className={styles.shade} />
      <div className={styles.segments} aria-hidden>
        {group.stories.map(({ id }, i) => (
          <i key={id}>
            {i < place.story && <b />}
            {i === place.story && seen === story && (
              <StoryClock key={`${group.id} ${id}`} isHeld={isHeld} onEnd={() => step(1)} />
            )}
          </i>
        ))}
      </div>
      <header className={styles.header}>
        <span className={styles.avatar}>
          <ForeignPicture src={group.src} standIn={null} />
        </span>
        {showTitle && (
          <Text as="h1" style="bodyS14" maxLines={1} className={styles.title}>
            {group.title}
          </Text>
        )}
        <BlinkWell isSmall className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
          <Icon name="close" size={24} />
        </BlinkWell>
      </header>
      {hasLink(story) && (
        <div className={styles.action}>
          <NorvoButton text={tr('STORY.SHOW_MORE')} isWide onTap={() => follow(story)} />
        </div>
      )}
    </div>
  );
}

interface StoryClockProps {
  isHeld: boolean;
  onEnd: () => void;
}

/**
 * Fills a story's segment, and calls `onEnd` when it is full. Not left to the style sheet: a player who wants no
 * motion still wants the next story.
 */
function StoryClock({ isHeld, onEnd }: StoryClockProps) {
  const fill = useRef<HTMLElement>(null);
  const clock = useRef<Animation>(undefined);
  const latest = useRef({ isHeld, onEnd });
  latest.current = { isHeld, onEnd };
  useEffect(() => {
    const animation = fill.current?.animate(
      { transform: ['scaleX(0)', 'scaleX(1)'] },
      { duration: STORY_MS },
    );
    clock.current = animation;
    if (animation) animation.onfinish = () => latest.current.onEnd();
    // Nobody sees a story behind another tab.
    const rest = () => (document.hidden || latest.current.isHeld ? animation?.pause() : animation?.play());
    document.addEventListener('visibilitychange', rest);
    return () => {
      document.removeEventListener('visibilitychange', rest);
      animation?.cancel();
    };
  }, []);
  useEffect(() => {
    if (isHeld) clock.current?.pause();
    else if (clock.current?.playState === 'paused') clock.current.play();
  }, [isHeld]);
  return <b ref={fill} />;
}
