import type { PageEntries } from '@/navigation/pages';
import type { CasinoFrameProps } from './shared/open_casino_game';

declare module '@/navigation/pages' {
  interface Pages {
    CasinoFramePage: (args: CasinoFrameProps) => void;
  }
}

export const pages: PageEntries = {};
