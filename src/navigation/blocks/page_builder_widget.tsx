import { Component, type ComponentType, lazy, type ReactNode, Suspense, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { keysOf } from '@/components/common/keys_of';
import { WhenNear } from '@/components/common/when_near';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useNotifier, useProvider } from '@/components/use_provider';
import { reportFailure } from '@/core/analytic/report_failure';
import type { BlockEntries, BlockEntry, BlockProps } from './blocks';
import { keepInSight } from './keep_in_sight';
import type { PageBuilderProvider } from './page_builder_provider';
import styles from './page_builder_widget.module.css';
import { useBlocks } from './use_blocks';

const views = new Map<string, ComponentType<BlockProps>>();

/** How many blocks are built at once: no screen shows more. Those further down wait until they come near. */
const FIRST = 3;

function blockView(name: string, load: BlockEntry): ComponentType<BlockProps> {
  const view = load.view ?? views.get(name) ?? lazy(async () => ({ default: (await load()).Block }));
  views.set(name, view);
  return view;
}

/** One block that fails, or whose code doesn't arrive, leaves its place empty and the others standing. */
class BlockBoundary extends Component<{ name: string; children: ReactNode }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    views.delete(this.props.name);
    reportFailure('PageBuilder', `${this.props.name} failed`, error);
  }

  override render(): ReactNode {
    return !this.state.hasFailed && this.props.children;
  }
}

const BlockSkeleton = ({ height }: { height: number }) => (
  <SkeletonArea className={styles.waiting}>
    <SkeletonBlock height={height} radius={16} />
  </SkeletonArea>
);

const UnknownPage = () => (
  <SkeletonArea className={styles.unknown}>
    {[96, 220, 220, 220].map((height, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change
      <SkeletonBlock key={i} height={height} radius={16} />
    ))}
  </SkeletonArea>
);

interface OfferedProps extends BlockProps {
  name: string;
  load: BlockEntry;
  isFirst: boolean;
}

/** A block, if it is meant for this player. */
function Offered({ name, load, isFirst, settings }: OfferedProps) {
  const isOffered = useProvider(UserProvider, (user) => load.isOffered?.(user) ?? true);
  return isOffered && <Placed name={name} load={load} isFirst={isFirst} settings={settings} />;
}

function Placed({ name, load, isFirst, settings }: OfferedProps) {
  const [height] = useState(() => (typeof load.height === 'function' ? load.height() : (load.height ?? 0)));
  const Block = blockView(name, load);
  const wait = height ? <BlockSkeleton height={height} /> : null;
  return (
    <BlockBoundary name={name}>
      <WhenNear height={height} isNear={isFirst || !height}>
        <Suspense fallback={wait}>
          <Block settings={settings} wait={wait} />
        </Suspense>
      </WhenNear>
    </BlockBoundary>
  );
}

interface PageBuilderWidgetProps {
  provider: PageBuilderProvider;
  /** Blocks that came with the first file. */
  first?: BlockEntries;
  /** Stands above the blocks, if anything does. */
  top?: ReactNode;
  /** Shown until a block can be drawn. It fills the screen, or what follows the blocks would come up too early. */
  skeleton?: ReactNode;
  /** Shown when the page can't be had and there is no copy of it. */
  failed?: ReactNode;
}

const NONE: BlockEntries = {};

/** The components of a landing page, one under the other. */
export function PageBuilderWidget({
  provider,
  first = NONE,
  top,
  skeleton = <UnknownPage />,
  failed,
}: PageBuilderWidgetProps) {
  const items = useNotifier(provider, ({ data }) => data);
  const hasFailed = useNotifier(provider, ({ status }) => status === 'error');
  const entries = useBlocks(items?.slice(0, FIRST).map(({ name }) => name) ?? [], first);
  if (!items) return hasFailed ? failed : skeleton;
  const late = entries ? -1 : items.findIndex(({ name }) => !Object.hasOwn(first, name));
  if (late === 0) return skeleton;
  const all = entries ?? first;
  // Blocks below a late one wait for it: drawn now, they would slide down when it comes.
  const known = (late < 0 ? items : items.slice(0, late)).flatMap((item) => {
    const load = Object.hasOwn(all, item.name) ? all[item.name] : undefined;
    return load ? [{ ...item, load }] : [];
  });
  // A block that moves within the page keeps its state. One with other settings is another.
  const keys = keysOf(known, ({ name, settings }) => `${name} ${JSON.stringify(settings)}`);
  return (
    <div ref={keepInSight} className={styles.blocks}>
      <div className={styles.block}>{top}</div>
      {known.map(({ name, settings, load }, i) => {
        return (
          <div key={keys[i]} className={styles.block}>
            <Offered name={name} settings={settings} load={load} isFirst={i < FIRST} />
          </div>
        );
      })}
      {late > 0 && <UnknownPage />}
    </div>
  );
}
