import { scoreFromHome } from '@/core/language/sides';
import { signedLine } from '@/line/event_model';

/** For the player, "Over (2.5)" of "Over(2.5)", which is how selections are kept and sent. */
export const spacedTitle = (title: string): string =>
  scoreFromHome(
    title.replace(
      /(\S)\(([-+]?[\d.:-]+)\)$/,
      (_, last: string, line: string) => `${last} (${signedLine(line)})`,
    ),
  );
