import { Component, type ComponentType, lazy, type ReactNode, Suspense } from 'react';
import { useNotifier } from '@/components/use_provider';
import { log } from '@/core/log';
import type { BlockEntries, BlockProps } from './blocks';
import type { PageBuilderProvider } from './page_builder_provider';
import styles from './page_builder_widget.module.css';

const features = import.meta.glob<BlockEntries>('../../*/blocks.ts', { eager: true, import: 'blocks' });
const entries: BlockEntries = Object.assign({}, ...Object.values(features));

const views = new Map<string, ComponentType<BlockProps>>();

function blockView(name: string): ComponentType<BlockProps> | undefined {
  const load = Object.hasOwn(entries, name) ? entries[name] : undefined;
  if (!load) return undefined;
  const view = views.get(name) ?? lazy(async () => ({ default: (await load()).Block }));
  views.set(name, view);
  return view;
}

/** One block that fails, or whose code doesn't arrive, leaves its place empty and the others standing. */
class BlockBoundary extends Component<{ name: string; children: ReactNode }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    views.delete(this.props.name);
    log('PageBuilder', `${this.props.name} failed`, error);
  }

  override render(): ReactNode {
    return !this.state.hasFailed && this.props.children;
  }
}

interface PageBuilderWidgetProps {
  provider: PageBuilderProvider;
  /** While nothing is known of the page. */
  skeleton?: ReactNode;
  /** When the page can't be had and there is no copy of it. */
  failed?: ReactNode;
}

/** The components of a landing page, one under the other. */
export function PageBuilderWidget({ provider, skeleton, failed }: PageBuilderWidgetProps) {
  const items = useNotifier(provider, ({ data }) => data);
  const hasFailed = useNotifier(provider, ({ status }) => status === 'error');
  if (!items) return hasFailed ? failed : skeleton;
  const counts = new Map<string, number>();
  return (
    <div className={styles.blocks}>
      {items.map(({ name, settings }) => {
        const Block = blockView(name);
        if (!Block) return null;
        // A block that moves within the page keeps its state.
        const count = counts.get(name) ?? 0;
        counts.set(name, count + 1);
        return (
          <div key={`${name} ${count}`} className={styles.block}>
            <BlockBoundary name={name}>
              <Suspense>
                <Block settings={settings} />
              </Suspense>
            </BlockBoundary>
          </div>
        );
      })}
    </div>
  );
}
