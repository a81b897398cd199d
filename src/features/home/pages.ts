/*
 * Enters the home page and the story dialog in the navigation, each with a dynamic import that
 * fetches its code on demand.
 */
import { type PageEntries, withPopups } from '@/navigation/pages';
import type { StoryDialogProps } from './stories/story_dialog';

/**
 * Merging into `Pages` gives the dialog's arguments their type.
 */
declare module '@/navigation/pages' {
  interface Pages {
    StoryDialog: (args: StoryDialogProps) => void;
  }
}

export const pages: PageEntries = {
  HomePage: withPopups(() => import('./presentation/home_page'), 'home'),
  StoryDialog: () => import('./stories/story_dialog'),
};
