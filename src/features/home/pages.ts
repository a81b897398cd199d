import type { PageEntries } from '@/navigation/pages';
import { HomePage } from './presentation/home_page';
import type { StoryDialogProps } from './stories/story_dialog';

declare module '@/navigation/pages' {
  interface Pages {
    StoryDialog: (args: StoryDialogProps) => void;
  }
}

// In the first file: a dozen small ones after all documents would cost a first visit more than a second.
export const pages: PageEntries = {
  HomePage: async () => ({ HomePage }),
  StoryDialog: () => import('./stories/story_dialog'),
};
