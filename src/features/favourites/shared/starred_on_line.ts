import { asMap, type JsonMap } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { toNumbers } from '../domain/to_numbers';
import type { FavoritesProvider } from './favorites_provider';

const IDS = { game: 'sportGameIds', competition: 'competitionIds' } as const;
type Level = keyof typeof IDS;

/** Asks which of these matches or competitions the line still has. */
export const onLineQuery = (level: Level, ids: readonly string[]): OrbelRequest => ({
  command: 'get',
  params: {
    source: 'betting',
    what: { [level]: ['id'], ...(level === 'competition' && { game: '@count' }) },
    where: { [level]: { id: { '@in': toNumbers(ids) } } },
    subscribe: false,
  },
  rid: 'STARRED_ON_LINE',
});

export const readOnLine = (level: Level, { data }: JsonMap): ReadonlySet<string> =>
  new Set(Object.keys(asMap(asMap(data)[level])));

/**
 * Which of the starred matches or competitions the line still has. Asked when the stars change, and when somebody wants
 * to know: to follow them all would go on for the whole visit.
 */
export class StarredOnLine extends KeptAnswer<ReadonlySet<string>> {
  constructor(
    orbel: Orbel,
    private readonly favorites: FavoritesProvider,
    private readonly level: Level,
  ) {
    const ids = () => [...favorites[IDS[level]]];
    super(
      orbel,
      () => (ids().length ? onLineQuery(level, ids()) : null),
      (data) => readOnLine(level, data),
    );
    let asked = '';
    const follow = () => {
      if (String(ids()) === asked) return;
      asked = String(ids());
      void this.load();
    };
    this.own(favorites.addListener(follow));
    follow();
  }

  get known(): number {
    return [...this.favorites[IDS[this.level]]].filter((id) => this.data?.has(id)).length;
  }
}
