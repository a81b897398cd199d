/*
 * Keeps the groups behind the strip and remembers on the device which stories were seen. Each
 * change of the content calls `filterStories`, which reads the stored map again, drops empty
 * groups, puts the unseen ones first and wakes the listeners. The dialog writes to storage through
 * `StoryStateManager`, so the provider's own copy of the map is behind until `filterStories` runs.
 */
import { KeptContent } from '@/core/cms/kept_content';
import { asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { HiveService } from '@/core/storage/hive_service';
import { keepPictures } from '@/platform/kept_pictures';
import { readStories, type StoriesModel, storiesUrl } from '../data/stories';

const KEY = 'watched_stories_map';

/** Which stories have been seen on this device, by their group. */
export const StoryStateManager = {
  getWatchedStoriesMap: (): Map<string, readonly string[]> =>
    new Map(
      Object.entries(asMap(HiveService.getFromMain(KEY, {}))).map(([group, ids]) => [
        group,
        asList(ids).map(String),
      ]),
    ),

  // Reads the whole map, adds one id and writes everything back. Ids are kept as text: with {"3":
  // ["7"]} stored, saving story 8 of group 3 gives {"3": ["7", "8"]}. A story already noted causes
  // no write.
  saveWatchedStory(groupId: number, storyId: number): void {
    const watched = StoryStateManager.getWatchedStoriesMap();
    const ids = watched.get(String(groupId)) ?? [];
    if (ids.includes(String(storyId))) return;
    watched.set(String(groupId), [...ids, String(storyId)]);
    void HiveService.putToMain(KEY, Object.fromEntries(watched));
  },
};

/** The strip of stories: those that the player has seen to their end stand last. */
export class StoriesProvider extends ChangeNotifier {
  stories: readonly StoriesModel[] = [];
  private watched = StoryStateManager.getWatchedStoriesMap();
  private readonly content: KeptContent<StoriesModel[]>;

  constructor(orbel: Orbel) {
    super();
    this.content = this.own(new KeptContent(orbel, storiesUrl, readStories, { storedAs: 'stories' }));
    // Listens before `load` is called, so that no change announced during the load is missed.
    this.own(this.content.addListener(() => this.filterStories()));
    void this.content.load();
  }

  get isLoading(): boolean {
    return this.content.status === 'loading';
  }

  /** Reads again what has been seen, once the stories are closed. */
  readonly filterStories = (): void => {
    this.watched = StoryStateManager.getWatchedStoriesMap();
    // A group without stories has nothing to open.
    const groups = (this.content.data ?? []).filter(({ stories }) => stories.length > 0);
    // Both halves keep the order of the content: A seen, B, C seen, D becomes B, D, A, C.
    this.stories = [...groups.filter((group) => !this.isWatched(group)), ...groups.filter(this.isWatched)];
    void keepPictures(
      'stories',
      groups.map(({ src }) => src),
    );
    this.notifyListeners();
  };

  /**
   * Only the last story counts. A group of 7, 8, 9 is watched once 9 is stored, and a story 10
   * added at the end makes it unseen again.
   */
  readonly isWatched = ({ id, stories }: StoriesModel): boolean =>
    this.watched.get(String(id))?.includes(String(stories.at(-1)?.id)) ?? false;
}

locator.register(StoriesProvider, () => new StoriesProvider(OrbelSocket), 'page');
