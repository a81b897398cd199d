import { scoreFromHome } from '@/core/language/sides';
import { signedLine } from '@/line/event_model';

/** Writes "Over (2.5)" for the player. Selections are kept and sent with "Over(2.5)". */
export const spacedTitle = (title: string): string =>
  scoreFromHome(
    title.replace(
      /(\S)\(([-+]?[\d.:-]+)\)$/,
      (_, last: string, line: string) => `${last} (${signedLine(line)})`,
    ),
  );

/** "Half Time Result: Lions": outcomes of several markets can have the same name. */
export const titleInMarket = (market: string | null, title: string): string =>
  [market, spacedTitle(title)].filter(Boolean).join(': ');
