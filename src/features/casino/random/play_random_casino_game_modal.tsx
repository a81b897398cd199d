/*
 * Rolls a strip of games upwards until it stops at one, which the player can then open. `Modal`
 * waits for the games and hands them to `Drum`. There `position` is the place at rest and
 * `turning` the number of steps still to go: setting `turning` lengthens the strip and starts the
 * motion, and its end moves `position` on and sets `turning` back to 0. Places grow without limit,
 * and `around` maps them to games.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { hasReducedMotion } from '@/platform/motion';
import { GamePicture } from '../games/game_picture';
import type { CasinoGameModel } from '../shared/game_model';
import { openGameDetails } from '../shared/open_casino_game';
import styles from './random_game.module.css';
import { PlayRandomCasinoGameProvider } from './random_games';
import { around, spinLength, stepTimes } from './reel';

/** A drum of games stops at one of them. */
export const PlayRandomCasinoGameModal = () => (
  <Provide type={PlayRandomCasinoGameProvider}>
    <Modal />
  </Provide>
);

function Modal() {
  const tr = useTr();
  const games = useProviderItself(PlayRandomCasinoGameProvider);
  return (
    <DialogFrame label={tr('CASINO.RANDOM_GAME.PLAY_RANDOM')} className={styles.dialog}>
      <BlinkWell
        isSmall
        className={styles.close}
        label={tr('NAVIGATION.CLOSE')}
        onTap={() => MainNavigator.pop()}
      >
        <Icon name="close" size={22} />
      </BlinkWell>
      <Kept
        answer={games}
        skeleton={
          <div className={styles.waiting}>
            <Spinner size={36} />
          </div>
        }
        empty={<EmptySection title={tr('CASINO.NO_RESULTS_ERROR.TITLE')} picture="no_results" />}
        errorTitle="CASINO.RANDOM_GAME.LOAD_ERROR"
      >
        {(data) => <Drum games={data} />}
      </Kept>
    </DialogFrame>
  );
}

function Drum({ games }: { games: readonly CasinoGameModel[] }) {
  const tr = useTr();
  const strip = useRef<HTMLDivElement>(null);
  // Chance lies in this starting place alone; how far the drum turns is fixed.
  const [position, setPosition] = useState(() => Math.floor(Math.random() * games.length));
  // A ref, as counting the spins needn't redraw anything.
  const spins = useRef(0);
  // Each call counts as a spin, so it belongs in the first state and in the tap, not in rendering:
  // the first spin turns 10 games on, the second 9. A single game has nowhere to turn to and rests
  // at once.
  const nextLength = () => (games.length > 1 ? spinLength(spins.current++) : 0);
  /** How many games the drum is turning on; 0 while it rests. Nothing can be read or played before its first turn. */
  const [turning, setTurning] = useState(nextLength);

  // The motion has to end in the same frame in which the games move up: else the drum would be empty for a moment.
  useLayoutEffect(() => {
    const [first, second] = strip.current?.children ?? [];
    if (!turning || !(first instanceof HTMLElement) || !(second instanceof HTMLElement)) return;
    // Measured from tile to tile, so that the gap between them is included.
    const step = second.offsetTop - first.offsetTop;
    const times = stepTimes(turning);
    // For 10 steps the times add up to 2740 ms.
    const duration = times.reduce((sum, time) => sum + time, 0);
    let passed = 0;
    // The leading 0 adds the frame at rest, so 10 steps make 11 frames. The first step ends at 200
    // / 2740, about 0.07 of the way. `Math.min` catches rounding in the sum, as an offset above 1
    // would be refused by `animate`.
    const frames = [0, ...times].map((time, i) => {
      passed += time;
      return { transform: `translateY(${-i * step}px)`, offset: Math.min(1, passed / duration) };
    });
    // The last frame is held until the cleanup below cancels it. With reduced motion the duration
    // is 0, but `onfinish` still comes, so the drum arrives at the same game.
    const motion = strip.current?.animate(frames, {
      duration: hasReducedMotion() ? 0 : duration,
      fill: 'forwards',
    });
    if (!motion) return;
    // From position 4 with 10 steps the strip holds the places 3 to 15 and ends with 14 in the
    // middle. Afterwards position 14 shows 13 to 15 without a shift, which is the same picture.
    motion.onfinish = () => {
      setPosition((from) => from + turning);
      setTurning(0);
    };
    // Takes away the held shift once `turning` changes. If the dialog closes in the middle of a
    // turn, a cancelled motion doesn't call `onfinish`.
    return () => motion.cancel();
  }, [turning]);

  // During a turn this is still the game from before it, which is why the name is hidden and both
  // buttons are disabled until the drum rests.
  const chosen = around(games, position);
  const isTurning = turning > 0;
  const open = () => {
    if (!chosen) return;
    // The dialog goes first, so that this `pop` can't take away what `openGameDetails` brings up.
    MainNavigator.pop();
    void openGameDetails(chosen);
  };
  // The chosen game, the ones above and below it, which look out, and those that the drum passes.
  const shown = Array.from({ length: turning + 3 }, (_, i) => position - 1 + i);
  return (
    <>
      <div className={styles.drum} aria-hidden="true">
        <div ref={strip} className={styles.strip}>
          {shown.map((place) => {
            const game = around(games, place);
            // Keyed by place and not by game, since a short list comes round more than once in a
            // turn. The three tiles left at the end keep their elements.
            return (
              <div key={place} className={styles.tile} data-aside={!isTurning && place !== position}>
                {game && <GamePicture game={game} />}
              </div>
            );
          })}
        </div>
      </div>
      <div className={styles.name} aria-live="polite">
        {isTurning ? (
          <SkeletonBlock width={160} height={20} />
        ) : (
          <Text as="h2" style="bodyB18" maxLines={2} dir="auto">
            {chosen?.name}
          </Text>
        )}
      </div>
      <div className={styles.actions}>
        <NorvoButton
          isWide
          style="quiet"
          isEnabled={!isTurning}
          text={tr('CASINO.RANDOM_GAME.SPIN_AGAIN')}
          onTap={() => setTurning(nextLength())}
        />
        <NorvoButton
          isWide
          style="secondary"
          isEnabled={!isTurning}
          text={tr('CASINO.RANDOM_GAME.PLAY')}
          onTap={open}
        />
      </div>
    </>
  );
}
