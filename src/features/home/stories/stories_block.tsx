/*
 * Draws a strip of story groups and opens the full-screen dialog on a tap. `Block` turns loosely
 * spelled settings into two flags and sets up the provider. The widget beneath reads the groups
 * and the loading flag from that provider, and hands the dialog the very list it has drawn
 * together with the tapped index. The dialog stores what was seen by itself, so the provider has
 * to sort again after it closes.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { keysOf } from '@/components/common/keys_of';
import { LateStripEdges } from '@/components/common/late_strip_edges';
import { DataSaverImagePlaceholder, ForeignPicture } from '@/components/data_saver/data_saver';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { asFlag } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './stories_block.module.css';
import { StoriesProvider } from './stories_provider';
import { StoriesSkeleton } from './stories_skeleton';

/**
 * The first of these that is neither null nor undefined decides, even if it holds false; later
 * spellings are then not looked at.
 */
const PORTRAIT_KEYS = [
  'portraitView',
  'portrait_view',
  'isPortraitView',
  'is_portrait_view',
  'isPortrait',
  'is_portrait',
];

export const Block = ({ settings }: BlockProps) => {
  const viewType = settings.viewType ?? settings.view_type;
  // A view type outranks the flags: "Portrait" gives true, and "landscape" gives false even beside
  // a `portraitView` of true.
  const isPortrait = viewType
    ? String(viewType).toLowerCase() === 'portrait'
    : asFlag(settings[PORTRAIT_KEYS.find((key) => settings[key] != null) ?? '']);
  return (
    <Provide type={StoriesProvider}>
      <StoriesWidget showTitle={asFlag(settings.showTitle)} isPortraitView={isPortrait} />
    </Provide>
  );
};

interface StoriesWidgetProps {
  showTitle: boolean;
  isPortraitView: boolean;
}

/** Groups of stories to open, the unseen ones first. */
function StoriesWidget({ showTitle, isPortraitView }: StoriesWidgetProps) {
  const tr = useTr();
  const provider = useProviderItself(StoriesProvider);
  const groups = useProvider(StoriesProvider, ({ stories }) => stories);
  const isLoading = useProvider(StoriesProvider, (own) => own.isLoading);
  const view = { 'data-portrait': isPortraitView, 'data-titled': showTitle };
  // Groups already there stay on screen during a reload, because the length is asked first. With
  // no groups and no load running, nothing is drawn.
  if (groups.length === 0) return isLoading && <StoriesSkeleton {...view} />;

  const keys = keysOf(groups, ({ id }) => id);
  const open = async (index: number) => {
    // `index` counts in `groups` as drawn here. Sorting puts a new array into the provider and
    // leaves this one alone, so the index stays right while the dialog is open.
    await MainNavigator.pushFullscreen('StoryDialog', { groups, index, showTitle });
    provider.filterStories();
  };
  return (
    <ul className={styles.strip} aria-label={tr('STORY.TITLE')} {...view}>
      {groups.map((group, index) => (
        <li key={keys[index]}>
          <BlinkWell
            className={styles.story}
            label={group.title}
            data-watched={provider.isWatched(group)}
            onTap={() => open(index)}
          >
            <span className={styles.ring}>
              <ForeignPicture
                src={group.src}
                standIn={<DataSaverImagePlaceholder drawing="slots" size={32} />}
                className={styles.cover}
              />
            </span>
            {showTitle && (
              <Text style="bodyM12_16" maxLines={1} className={styles.title}>
                {group.title}
              </Text>
            )}
          </BlinkWell>
        </li>
      ))}
      <LateStripEdges as="li" />
    </ul>
  );
}
