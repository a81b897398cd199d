/*
 * Keeps betslips in memory under a number and turns shared bets or bookings into SVG pictures with
 * a page around them. One command stores a slip and another reads it back, with market, game and
 * sport looked up at that moment. The image route first takes a posted bet or booking, reduces it
 * to lines of text and answers with a link. Later requests to that link find the stored lines by
 * their index and get the page or the picture. Bookings and shares live in the closure of one
 * call, so they are gone when the process ends.
 */
import { inMarkup, picture, readJson, webPage } from '../core/http';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { gameOfSelection } from '../line/model';
import { OUTCOMES } from './history';

const BOOKING_NOT_FOUND = 2016;
/** The codes of bets without a result. */
const OPEN = [OUTCOMES.open, OUTCOMES.onHold];

/**
 * Anything but an array counts as an empty list, so a slip without bets, selections or events
 * gives no entries instead of an exception.
 */
const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/** Slips kept under a number, and pictures of bets to share. */
export function enterBooking({ orbel, world, routes, documents }: Sandbox): void {
  const bookings = new Map<number, Json[]>();
  let nextId = 70_001;

  orbel.commands.set('create_bet_book_v2', ({ bets }) => {
    const id = nextId++;
    // Kept as the client sent it. Its selections are looked up when the booking is read, so the
    // answer follows the line of that time.
    bookings.set(id, listOf(bets));
    return { details: { Id: id } };
  });

  // A selection that has left the line still gets an answer: its market id is then cut from its
  // own id (451207 gives 4512), and the sport is 0 if the game is gone too.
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
    // An unknown number ends here; a booking with an empty slip doesn't, as an empty list is
    // truthy.
    if (!bets) return { result: BOOKING_NOT_FOUND };
    const games = bets.flatMap(({ selections }) => selections.map(({ match_id }) => match_id));
    return { details: { match_ids: [...new Set(games)], bets } };
  });

  // The share service: it makes a picture of what it gets, and a page that leads back to the client.
  const shared: { title: string; lines: string[]; isRtl: boolean; back: string }[] = [];
  routes.set('image-creator', async ([kind, action], request, origin) => {
    // The first part of the path is either an index or the name of an action. A name such as
    // "share-bet" becomes NaN, finds no share and goes on to the posted body.
    const share = shared[Number(kind)];
    if (share)
      return action === 'picture' ? draw(share) : page(share, `${origin}/image-creator/${kind}/picture`);
    const body = await readJson(request);
    const own = (body.share ?? {}) as Json;
    const betslip = (body.ticket ?? body.betslip ?? {}) as Json;
    const isRtl = (body.configs as Json | undefined)?.rtl === true;
    // A plain event gives two lines, the teams and then market, pick and odds. One with children
    // shows only its odds in the second line, followed by a line for each child. Empty parts drop
    // out before the joining, so they leave no stray dots.
    const lines = listOf(betslip.events).flatMap((event) => {
      const legs = listOf(event.childrenEvents);
      const pick = legs.length ? [] : [event.marketName, event.eventName];
      const odds = event.price ?? event.coefficient;
      return [
        [event.team1Name, event.team2Name],
        [...pick, odds],
        ...legs.map(({ marketName, eventName }) => [marketName, eventName]),
      ].map((words) =>
        words
          .filter(Boolean)
          .map(isRtl ? inOrder : String)
          .join(' · '),
      );
    });
    const isBet = kind === 'share-bet';
    const title = isBet ? `Bet ${betslip.id}` : `Booking ${own.bookId}`;
    if (isBet) lines.push(...sumsOf(betslip, body));
    const added = { title, lines, isRtl, back: String(isBet ? own.link : own.bookingLink) };
    // The index is the share's address, so entries must keep their places in the array. push
    // returns the new length, hence the minus one: the first share gets 0.
    const link = encodeURIComponent(`${origin}/image-creator/${shared.push(added) - 1}`);
    if (isBet) return { link };
    return { shareTemplateLink: link, imageLink: Buffer.from(draw(added).content).toString('base64') };
  });

  const draw = ({ title, lines, isRtl }: { title: string; lines: string[]; isRtl: boolean }) => {
    const site = (documents.settings.app as Json).siteName;
    // Wide enough for the longest line.
    const width = Math.max(360, 48 + 9 * Math.max(...lines.map((line) => line.length)));
    // With direction rtl the text starts at its right end, so x is measured from the right edge to
    // keep the same margin of 24.
    const start = isRtl ? `x="${width - 24}" direction="rtl"` : 'x="24"';
    const rows = [String(site), title, ...lines].map(
      (line, index) =>
        `<text ${start} y="${48 + index * 32}" fill="#fff" font-family="sans-serif" font-size="18">${inMarkup(line)}</text>`,
    );
    // Seven rows give 288: the last baseline is at 48 + 6 * 32 = 240, which leaves 48 below it.
    const height = 64 + rows.length * 32;
    return picture(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="${width}" height="${height}" fill="#14323f"/>${rows.join('')}</svg>`,
    );
  };
}

/** How a bet stands, in the words that come with it. */
function sumsOf(ticket: Json, { translations, configs }: Json): string[] {
  const words = (translations ?? {}) as Json;
  const { currencyName = '' } = (configs ?? {}) as Json;
  // The name is also the key into the translations that came with the request, so its wording must
  // match theirs.
  const [name, sum] = OPEN.includes(Number(ticket.outcome))
    ? ['Possible win', ticket.possibleWinDisplay]
    : ['Final payout', ticket.payout];
  return [
    String(ticket.outcomeName),
    `${words['Total odds']}: ${ticket.totalOdds}`,
    `${words['Bet amount']}: ${ticket.amount} ${currencyName}`,
    `${words[name]}: ${sum} ${currencyName}`,
  ];
}

/** From right to left each part of a line stays whole, and home goals stand at the right, like the home side. */
const inOrder = (part: unknown): string =>
  `\u2068${String(part).replace(/^(\d+)-(\d+)$/, '\u2067$1\u200f-\u200f$2\u2069')}\u2069`;

/**
 * A share without a link arrives here as the text "undefined" and, like any other text that
 * doesn't start with http: or https:, leads to the root page.
 */
const webAddress = (text: string) => (/^https?:/.test(text) ? text : '/');

const page = ({ title, back }: { title: string; back: string }, image: string) =>
  webPage(`<!doctype html><meta name="viewport" content="width=device-width"><title>${inMarkup(title)}</title>
<a href="${inMarkup(webAddress(back))}"><img src="${image}" alt="${inMarkup(title)}" style="max-width:100%"></a>`);
