import { asMap } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { toNumbers } from '../domain/to_numbers';
import type { FavoritesProvider } from './favorites_provider';

const IDS = { game: 'sportGameIds', competition: 'competitionIds' } as const;

/**
 * Which of the starred matches or competitions the line still has. Asked when the stars change, and when somebody wants
 * to know: to follow them all would go on for the whole visit.
 */
export class StarredOnLine extends KeptAnswer<ReadonlySet<string>> {
  constructor(
    orbel: Orbel,
    private readonly favorites: FavoritesProvider,
    private readonly level: keyof typeof IDS,
  ) {
    const ids = () => [...favorites[IDS[level]]];
    const what = { [level]: ['id'], ...(level === 'competition' && { game: '@count' }) };
    const request = () => ({
      command: 'get',
      params: {
        source: 'betting',
        what,
        where: { [level]: { id: { '@in': toNumbers(ids()) } } },
        subscribe: false,
      },
      rid: 'STARRED_ON_LINE',
    });
    super(
      orbel,
      () => (ids().length ? request() : null),
      ({ data }) => new Set(Object.keys(asMap(asMap(data)[level]))),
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
