/*
 * Builds the stories, offers and product links of the home page and serves them as content.
 * Stories and the fixed offers are made once, when `enter` runs, but the match offer is made anew
 * at each request from the games then in the world. Drawings go through `show`, which stores them
 * and returns the path used as `src`. Lists in `banners` reach clients through the `components`
 * content, which looks them up by slug and checks the platform in the URL.
 */
import { banner, cover, story } from '../content/pictures';
import { isOrvane } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

type Story = Parameters<typeof story>[0];

const SPORTS: Partial<Record<Story['scene'], string>> = {
  football: 'Soccer',
  tennis: 'Tennis',
  basketball: 'Basketball',
  hockey: 'IceHockey',
};

/** Clients without the product that a story leads to leave it out. */
const linkOf = ({ scene }: Story): Json => {
  // A scene without an entry in `SPORTS`, such as `casino`, leads to the live casino instead.
  const sport = SPORTS[scene];
  return sport ? { type: 'live', params: { sport } } : { type: 'live_casino', params: {} };
};

const STORIES: { title: string; stories: Story[] }[] = [
  {
    title: 'Cup night',
    stories: [
      {
        scene: 'football',
        above: ['Two sides that', 'can’t do dull.'],
        figure: '17',
        below: ['goals in their last', 'four meetings'],
      },
      { scene: 'football', above: ['Under the lights,', 'at home'], figure: '9', below: ['wins in a row'] },
    ],
  },
  {
    title: 'Clay week',
    stories: [
      { scene: 'tennis', above: ['The longest rally', 'of the week'], figure: '41', below: ['shots'] },
    ],
  },
  {
    title: 'Playoffs',
    stories: [
      {
        scene: 'basketball',
        above: ['From behind', 'the line'],
        figure: '22',
        below: ['threes in one game'],
      },
    ],
  },
  {
    title: 'Face-off',
    stories: [
      { scene: 'hockey', above: ['Between', 'the posts'], figure: '58', below: ['saves in one night'] },
    ],
  },
  {
    title: 'New tables',
    stories: [{ scene: 'casino', above: ['Open', 'around the clock'], figure: '24', below: ['live tables'] }],
  },
];

/** "FC Rocherive" is Rocherive to its friends. */
const shortName = (name: unknown): string =>
  String(name)
    .split(' ')
    .reduce((longest, word) => (word.length > longest.length ? word : longest));

/** What the example partner shows on its home page: stories and offers. `setBanners` puts other offers in place. */
export function enter({ banners, content, control, pictures, world }: Sandbox): void {
  // Storing and naming happen in one step, so a `src` built with this has its picture in place.
  // The same name used again replaces the drawing.
  const show = (name: string, svg: string) => {
    pictures.set(`home/${name}`, svg);
    return `home/${name}`;
  };

  // Story ids are built from both indexes: the second story of the first group gets 100 * 1 + 1 =
  // 101. They stay unique as long as no group has more than 100 stories.
  const stories = STORIES.map((group, i) => ({
    id: i + 1,
    title: group.title,
    src: show(`cover-${i}`, cover(group.stories[0]?.scene ?? 'football')),
    stories: group.stories.map((tale, j) => ({
      id: 100 * (i + 1) + j,
      title: [...tale.above, tale.figure, ...tale.below].join(' '),
      src: show(`story-${i}-${j}`, story(tale)),
      deepLinks: { href: linkOf(tale) },
    })),
  }));
  content.set('stories', () => ({ data: stories }));

  /** The first offer names a match that is on the line at the moment, or its prices would stand under no names. */
  function matchOffer(): Json | null {
    // The match needs an open `P1XP2` market, for the prices under the banner. Teams whose short
    // names are equal are passed over, since the banner would show the same name on both sides.
    const game = [...world.games.values()].find(
      ({ data, markets }) =>
        data.type === 0 &&
        data.sport_alias === 'Soccer' &&
        shortName(data.team1_name) !== shortName(data.team2_name) &&
        markets.some(({ open, data: { type } }) => open && type === 'P1XP2'),
    );
    // With no suitable match there is no offer, and the null is filtered out where the list is
    // served.
    if (!game) return null;
    const { id, team1_name, team2_name, start_ts } = game.data;
    // `start_ts` is in seconds and `Date` takes milliseconds.
    const time = new Date(Number(start_ts) * 1_000).toLocaleString('en-GB', {
      weekday: 'long',
      hour: '2-digit',
      minute: '2-digit',
    });
    // The short name is the longest word, so "FC Rocherive" gives "Rocherive". Of equally long
    // words the first wins, because the comparison is strict.
    const [first, second] = [shortName(team1_name), shortName(team2_name)];
    const svg = banner({
      scene: 'football',
      lead: 'Match of the day',
      title: [`${first} v`, second],
      foot: time,
    });
    return {
      id: 1,
      title: `${team1_name} v ${team2_name}`,
      src: show(`match-${id}`, svg),
      match_id: id,
      deep_links: {
        href: { type: 'live', params: { sport: 'Soccer', region: 1, competition: 1, game: id } },
      },
    };
  }
  const offer = (id: number, text: Parameters<typeof banner>[0], link: Json) => ({
    id,
    title: `${text.lead} ${text.title.join(' ')}`,
    src: show(`offer-${id}`, banner(text)),
    deep_links: { href: link },
  });
  const offers = [
    offer(
      2,
      { scene: 'tennis', lead: 'Clay week', title: ['Every set', 'counts'], foot: 'All matches, live' },
      { type: 'live', params: { sport: 'Tennis' } },
    ),
    offer(
      3,
      { scene: 'basketball', lead: 'Playoffs', title: ['Nights', 'like these'], foot: 'See what is on' },
      { type: 'pre_match', params: {} },
    ),
  ];
  // This offer is only for players for whom the partner's CRM picks it: see `pickFor`.
  const personal = offer(
    50,
    { scene: 'hockey', lead: 'For you', title: ['Your team', 'is back'], foot: 'See the match' },
    { type: 'live', params: {} },
  );
  // The second part of the path is the offer's id, as text. Any id but 50 gives false instead of a
  // document.
  content.set('crm', ([, id]) => id === '50' && { data: personal });

  let changed: unknown;
  control.set('setBanners', (params) => {
    // Calling this without `banners` brings the usual offers back, because `??` below falls
    // through on undefined. An empty array is kept and shows no offers.
    changed = params.banners;
  });
  const products = [
    ['Live', 'live', 'live'],
    ['Sports', 'sport', 'pre_match'],
    ['Casino', 'casino', 'casino'],
    ['Promotions', 'promotions', 'promotions'],
  ].map(([title, src, type], i) => ({
    id: 20 + i,
    title,
    src,
    src_type: 'icon',
    deep_links: { href: { type, params: {} } },
  }));
  // The function runs at each request, so the match offer follows the line and `setBanners` takes
  // effect at once.
  banners.set('home_banners', () => changed ?? [matchOffer(), ...offers].filter(Boolean));
  banners.set('homepage_product_banners', () => products);
  content.set('components', ([slug = ''], { url = '' }) => {
    // Each group is made for one kind of client, and others find it empty.
    const platform = isOrvane() && slug !== 'games_banners' ? 6 : 2;
    // The closing `&` keeps `platform=2` from matching `platform=20`. A slug without banners, or a
    // URL for another platform, gets an empty list.
    return { data: (url.includes(`platform=${platform}&`) && banners.get(slug)?.()) || [] };
  });
}
