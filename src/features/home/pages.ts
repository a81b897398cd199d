import type { PageEntries } from '@/navigation/pages';
import type { StoryDialogProps } from './stories/story_dialog';

declare module '@/navigation/pages' {
  interface Pages {
    StoryDialog: (args: StoryDialogProps) => void;
  }
}

export const pages: PageEntries = {
  HomePage: () => import('./presentation/home_page'),
  StoryDialog: () => import('./stories/story_dialog'),
};
