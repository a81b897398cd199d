import { useEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { useCarousel } from '@/components/carousel/use_carousel';
import { FadingDivider } from '@/components/common/divider_widget';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { scrollParent } from '@/components/common/scroll_parent';
import { Icon } from '@/components/icons/icon';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import { Shown } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { firstPriceStands } from '@/core/first_price';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { JackpotModel } from '../data/jackpot_model';
import { JackpotsProvider } from '../domain/jackpots_provider';
import { JackpotGamesGrid } from './jackpot_games_grid';
import styles from './jackpots_page.module.css';
import { Pools } from './pools';
import { useJackpots, useSteadyOrder } from './use_jackpots';

interface JackpotsPageProps {
  jackpot?: string;
  isOfSport?: boolean;
}

/** One jackpot after another, each with its pools and the games that feed it. Sports have theirs also without a casino. */
export function JackpotsPage({ jackpot: wanted = '', isOfSport: isAskedFor = false }: JackpotsPageProps) {
  const tr = useTr();
  const [inView, setInView] = useReloaded('jackpots.shown', wanted);
  const [jackpot] = useState(inView);
  const isOfSport = isAskedFor || !Config.isCasinoEnabled;
  const { keys, status, provider } = useJackpots(isOfSport ? ['sport'] : ['external', 'betting']);
  const isKnown = useProvider(JackpotsProvider, (own) => own.find(jackpot) !== undefined);
  // The jackpot that was tapped is shown, whatever list it comes from.
  const all = isKnown && !keys.includes(jackpot) ? [jackpot, ...keys] : keys;
  const first = Math.max(0, all.indexOf(jackpot));
  // Others would stand in its place until it comes.
  const isAwaited = jackpot !== '' && !all.includes(jackpot) && status === 'loading';
  const shown = useSteadyOrder(isAwaited ? [] : [...all.slice(first), ...all.slice(0, first)]);
  return (
    <div className={styles.red}>
      <Page
        appBar={
          <MainAppBar
            showBalance
            appBarBalanceType="casino"
            title={tr('JACKPOTS.JACKPOTS_PAGE_TITLE.JACKPOTS')}
          />
        }
      >
        <div className={styles.ground}>
          {shown.length > 0 ? (
            <Carousel keys={shown} hasGames={!isOfSport} onShown={setInView} />
          ) : status === 'loading' ? (
            <JackpotsSkeleton />
          ) : status === 'error' ? (
            <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={() => provider.retry()} />
          ) : (
            <EmptySection title={tr('JACKPOTS.NONE')} picture="no_results" />
          )}
        </div>
      </Page>
    </div>
  );
}

const JackpotsSkeleton = () => (
  <SkeletonArea className={styles.pools}>
    <SkeletonBlock height={32} radius={8} />
    <SkeletonBlock height={124} radius={16} />
    {[1, 2, 3].map((i) => (
      <SkeletonBlock key={i} height={56} radius={16} />
    ))}
  </SkeletonArea>
);

interface CarouselProps {
  keys: readonly string[];
  hasGames: boolean;
  /** Called with the jackpot in view. */
  onShown: (key: string) => void;
}

/** The jackpots side by side, in a box as high as the one in view, since the page scrolls as a whole. */
function Carousel({ keys, hasGames, onShown }: CarouselProps) {
  const tr = useTr();
  const hasMore = keys.length > 1;
  const { viewport, carousel, index, direction } = useCarousel({
    loop: hasMore,
    align: 'start',
    duration: 25,
  });
  // What moves the slides would else wait for a price, and there is none here.
  useEffect(firstPriceStands, []);
  const inView = keys[index] ?? '';
  useEffect(() => onShown(inView), [onShown, inView]);
  // What moves the slides comes after the page: a tap on an arrow waits for it.
  const [steps, setSteps] = useState(0);
  useEffect(() => {
    if (!carousel || !steps) return;
    for (let step = Math.abs(steps); step > 0; step--) {
      if (steps > 0) carousel.scrollNext();
      else carousel.scrollPrev();
    }
    setSteps(0);
  }, [carousel, steps]);
  const arrow = (label: string, icon: 'back' | 'next', by: 1 | -1) => (
    <BlinkWell
      isSmall
      className={styles.arrow}
      label={tr(label)}
      onTap={() => setSteps((before) => before + by)}
    >
      <Icon name={icon} size={24} />
    </BlinkWell>
  );
  const [height, setHeight] = useState<number>();
  const slide = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each slide is measured while it is in view
  useEffect(() => {
    const { current } = slide;
    if (!current) return;
    scrollParent(current)?.scrollTo({ top: 0, behavior: 'instant' });
    const observer = new ResizeObserver(() => setHeight(current.offsetHeight));
    observer.observe(current);
    return () => observer.disconnect();
  }, [inView]);
  return (
    <div className={styles.box}>
      {/* They stand still while the slides move: a second tap hits them, too. */}
      {hasMore && (
        <div className={styles.arrows}>
          {arrow('JACKPOTS.PREVIOUS', 'back', -1)}
          {arrow('JACKPOTS.NEXT', 'next', 1)}
        </div>
      )}
      <div ref={viewport} className={styles.viewport} dir={direction} style={{ height }}>
        <div className={styles.slides}>
          {keys.map((key, i) => (
            <div key={key} ref={i === index ? slide : undefined} className={styles.slide} inert={i !== index}>
              <Shown isShown={i === index}>
                <JackpotPage jackpotKey={key} hasGames={hasGames && i === index} />
              </Shown>
            </div>
          ))}
        </div>
      </div>
    </div>
  );
}

interface JackpotPageProps {
  jackpotKey: string;
  hasGames: boolean;
}

function JackpotPage({ jackpotKey, hasGames }: JackpotPageProps) {
  const jackpot = useProvider(JackpotsProvider, (own) => own.find(jackpotKey));
  if (!jackpot) return null;
  return (
    <>
      <div className={styles.pools}>
        <div className={styles.maker}>
          <Maker jackpot={jackpot} />
        </div>
        <Pools jackpot={jackpot} />
      </div>
      {hasGames && (
        <>
          <FadingDivider />
          <JackpotGamesGrid jackpot={jackpot} />
        </>
      )}
    </>
  );
}

/** Whose jackpot it is: the provider's sign, where there is one, or else the name. */
function Maker({ jackpot: { kind, name } }: { jackpot: JackpotModel }) {
  const title = (
    <Text as="h2" style="bodyS13" maxLines={1} className={styles.name}>
      <bdi>{name}</bdi>
    </Text>
  );
  if (!kind) return title;
  return (
    <h2 className={styles.logo} aria-label={name}>
      <IconFromJsonWidget icon={`CasinoProvider${kind.toUpperCase()}`} size={78} fallback={title} />
    </h2>
  );
}
