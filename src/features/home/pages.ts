import type { PageEntries } from '@/navigation/pages';
import type { StoryDialogProps } from './stories/story_dialog';

declare module '@/navigation/pages' {
  interface Pages {
    StoryDialog: (args: StoryDialogProps) => void;
  }
}

export const pages: PageEntries = { StoryDialog: () => import('./stories/story_dialog') };
