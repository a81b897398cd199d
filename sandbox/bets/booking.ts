import { picture, readJson } from '../core/http';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { gameOfSelection } from '../line/model';

const BOOKING_NOT_FOUND = 2016;

const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/** Slips kept under a number, and pictures of bets to share. */
export function enterBooking({ orbel, world, routes, documents }: Sandbox): void {
  const bookings = new Map<number, Json[]>();
  let nextId = 70_001;

  orbel.commands.set('create_bet_book_v2', ({ bets }) => {
    const id = nextId++;
    bookings.set(id, listOf(bets));
    return { details: { Id: id } };
  });

  const selectionOf = ({ SelectionId, BetBuilderMatchId, BetBuilderPrice }: Json): Json => {
    const id = Number(SelectionId);
    const found = world.find(id);
    const match_id = gameOfSelection(id);
    return {
      selection_id: id,
      market_id: found?.market.data.id ?? Math.floor(id / 100),
      match_id,
      sport_id: world.games.get(match_id)?.competition.region.sport.data.id ?? 0,
      ...(BetBuilderMatchId !== undefined && {
        bet_builder_match_id: BetBuilderMatchId,
        bet_builder_price: BetBuilderPrice,
      }),
    };
  };

  orbel.commands.set('get_booking_by_id_v2', ({ booking_id }) => {
    const bets = bookings.get(Number(booking_id))?.map((bet) => ({
      bet_type: bet.BetType,
      amount: bet.Amount,
      ...(bet.SystemMinCount !== undefined && { system_min_count: bet.SystemMinCount }),
      selections: listOf(bet.Selections).map(selectionOf),
    }));
    if (!bets) return { result: BOOKING_NOT_FOUND };
    const games = bets.flatMap(({ selections }) => selections.map(({ match_id }) => match_id));
    return { details: { match_ids: [...new Set(games)], bets } };
  });

  // The share service: it keeps what it gets, and shows it as a picture under a link.
  const shared: { title: string; lines: string[] }[] = [];
  routes.set('image-creator', async ([kind, action], request, origin) => {
    if (action === 'picture') return draw(shared[Number(kind)]);
    const body = await readJson(request);
    const betslip = (body.ticket ?? body.betslip ?? {}) as Json;
    const lines = listOf(betslip.events).map((event) =>
      [event.team1Name, event.team2Name, event.marketName, event.eventName].filter(Boolean).join(' · '),
    );
    const title = kind === 'share-bet' ? `Bet ${betslip.id}` : `Booking ${(body.share as Json)?.bookId}`;
    const link = `${origin}/image-creator/${shared.push({ title, lines }) - 1}/picture`;
    if (kind === 'share-bet') return { link: encodeURIComponent(link) };
    const svg = draw(shared.at(-1))?.text ?? '';
    return { shareTemplateLink: encodeURIComponent(link), imageLink: Buffer.from(svg).toString('base64') };
  });

  const draw = (share: { title: string; lines: string[] } | undefined) => {
    if (!share) return undefined;
    const site = (documents.settings.app as Json).siteName;
    const rows = [String(site), share.title, ...share.lines].map(
      (line, index) =>
        `<text x="24" y="${48 + index * 32}" fill="#fff" font-family="sans-serif" font-size="18">${asText(line)}</text>`,
    );
    const height = 64 + rows.length * 32;
    return picture(
      `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="${height}"><rect width="600" height="${height}" fill="#14323f"/>${rows.join('')}</svg>`,
    );
  };
}

const asText = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
