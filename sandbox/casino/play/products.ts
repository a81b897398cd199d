/*
 * Answers for the partner's products by place: rates, a reward wheel, missions, achievements, or a
 * game of the catalogue under another name. productPage is the way in; it finds the player by
 * token and picks the branch. The simple pages share one frame with navigation buttons, while
 * games go through findGame and gamePage. An unknown product yields undefined.
 */
import { mdiBullseyeArrow, mdiCheckCircle, mdiGiftOutline, mdiProgressClock } from '@mdi/js';
import type { Player } from '../../core/accounts';
import { type Body, webPage } from '../../core/http';
import type { Sandbox } from '../../core/sandbox';
import { achievementsOf } from '../../loyalty/achievements';
import { isRewardWheel, wheelPage } from '../../loyalty/wheel';
import { type Table, table, tables } from '../pictures/tables';
import { findGame } from './find_game';
import { gamePage } from './page';

/**
 * The cast takes for granted that tables has an entry whose thing is "fortune". Only the first
 * space is replaced, so "Scratch and win" becomes "Scratch|and win".
 */
const wheel = (name: string) => {
  const look = tables.find(({ thing }) => thing === 'fortune') as Table;
  return table({ ...look, title: name.replace(' ', '|') });
};

/** Products that are games, by place and number: the name, and the game of the catalogue behind it. */
const GAMES: Readonly<Record<string, readonly [name: string, gameId: string]>> = {
  'wheel 0': ['Lucky box', '403009'],
  'wheel 1': ['Spindra', '403003'],
  'wheel 4': ['Lucky wheel', '403003'],
  'wheel 5': ['Scratch and win', '403009'],
  'originals 5': ['Vortella', '400027'],
  'products 1': ['Ombrel', '400035'],
};

const STYLE = `
  * { box-sizing: border-box; margin: 0 }
  body { min-height: 100vh; padding: 16px 12px 32px; background: radial-gradient(ellipse at 50% 0, #2a4a9c, #0a1436 70%); color: #fff; font: 15px/22px system-ui, sans-serif }
  h1 { margin: 8px 0 16px; font-size: 26px; line-height: 32px }
  section { margin-bottom: 8px; padding: 14px; border-radius: 12px; background: rgb(255 255 255 / 10%) }
  section b { float: inline-end } progress { width: 100%; accent-color: #ffc94a }
  nav { display: grid; grid-template-columns: 1fr 1fr; gap: 8px; margin-top: 16px }
  button { height: 44px; border: 0; border-radius: 8px; background: rgb(255 255 255 / 18%); color: #fff; font: inherit; font-weight: 600 }`;

const WAYS = { Slots: 'casino/slots', Promotions: 'promotions', Sport: 'sport', Deposit: 'wallet/deposit' };

/**
 * Title and body go into the markup as they are, so callers must pass finished HTML. The script
 * gives every button on the page a click that posts its data-link to the parent window, so a
 * button added to the body needs that attribute too.
 */
const page = (title: string, body: string) =>
  webPage(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
    <style>${STYLE}</style><h1>${title}</h1>${body}
    <nav>${Object.entries(WAYS)
      .map(([name, path]) => `<button data-link="bet://app/${path}/">${name}</button>`)
      .join('')}</nav>
    <script>for (const button of document.querySelectorAll('button')) {
      button.onclick = () => parent.postMessage({ type: 'open', link: button.dataset.link }, '*');
    }</script>`);

/**
 * The text is capped, so 12 of 10 reads "10 / 10"; the bar gets the raw number, which the browser
 * limits to max.
 */
const progress = (text: string, done: number, all: number) =>
  `<section>${text}<b>${Math.min(done, all)} / ${all}</b><progress value="${done}" max="${all}"></progress></section>`;

/** Missions of the day: only rounds that the player has played today count. */
function missions({ accounts }: Sandbox, player: Player | undefined): Body {
  if (!player) return page('Missions', '<section>Log in to see how far you are.</section>');
  // setUTCHours returns milliseconds, so this is the last UTC midnight in seconds, the unit it is
  // compared in below.
  const today = new Date().setUTCHours(0, 0, 0, 0) / 1_000;
  // Movements that name no game are left out. Rounds are counted by their money: a free spin
  // stakes nothing, so it books no "Bet" and doesn't add to the ten rounds, though its win books a
  // "Winning".
  const moves = accounts.movementsOf(player).filter(({ at, game }) => at >= today && game);
  const count = (kind: string) => moves.filter((movement) => movement.kind === kind).length;
  // The set counts a game once however often it was played: bets on A, A and B make two games.
  const games = new Set(moves.map(({ game }) => game)).size;
  return page(
    'Missions',
    progress('Play ten rounds', count('Bet'), 10) +
      progress('Win three times', count('Winning'), 3) +
      progress('Try five games', games, 5),
  );
}

const mark = (path: string, color: string) =>
  `<svg viewBox="0 0 24 24" width="20" style="vertical-align: -4px; margin-inline-end: 8px"><path fill="${color}" d="${path}"/></svg>`;

/** An achievement with the marks that the client explains: done, under way, yet to begin, with a bonus. */
function achievement(text: string, done: number, all: number, hasBonus = false): string {
  // Completion is checked first, and zero progress overrides the choice below: of 5 steps, 0 shows
  // the target, 3 the clock and 5 the tick.
  const state = done >= all ? mark(mdiCheckCircle, '#24996e') : mark(mdiProgressClock, '#f2c551');
  const bonus = hasBonus ? ` ${mark(mdiGiftOutline, '#fff9')}` : '';
  return progress((done ? state : mark(mdiBullseyeArrow, '#fff')) + text + bonus, done, all);
}

function achievements({ accounts }: Sandbox, player: Player | undefined): Body {
  if (!player) return page('Achievements', '<section>Log in to see yours.</section>');
  const all = achievementsOf({ accounts }, player);
  return page(
    'Achievements',
    all.map(({ title, done, goal, hasBonus }) => achievement(title, done, goal, hasBonus)).join(''),
  );
}

const RATES = ['1 NVT = 0.50 €', '1 € = 2.00 NVT'].map((rate) => `<section>${rate}</section>`).join('');

/** The partner's products beside sports and the casino. */
export function productPage(sandbox: Sandbox, place: string, query: URLSearchParams): Body | undefined {
  // The rates are the same for everybody, so they are answered before the token is looked at.
  if (place === 'crypto') return page('Tessaly crypto', RATES);
  const player = sandbox.accounts.ofToken(query.get('token') ?? '');
  // Reward wheels share the place "wheel" with some of the games, so they must be picked out
  // before GAMES is searched.
  if (place === 'wheel' && isRewardWheel(query.get('SourceId')))
    return wheelPage(sandbox.accounts, player, query.get('langId') ?? '');
  if (place === 'missions') return missions(sandbox, player);
  if (place === 'achievements') return achievements(sandbox, player);
  // Place and SourceId together form the key: "wheel" with "1" finds Spindra, played as game
  // 403003. A missing SourceId makes "wheel null", which matches nothing and ends in undefined.
  const [name, gameId] = GAMES[`${place} ${query.get('SourceId')}`] ?? [];
  const game = gameId && findGame(gameId);
  if (!name || !game) return undefined;
  const { look, ...rest } = game;
  // The product's name replaces the title in the picture too. A game without a look gets a drawn
  // wheel instead of its own svg.
  const named = look ? { look: { ...look, title: name } } : { svg: () => wheel(name) };
  // The page is given the catalogue's id, since rounds are asked for by that. Without a player the
  // currency is undefined, and gamePage falls back to euros.
  return gamePage({ ...rest, ...named, name }, query.get('langId') ?? '', gameId, player?.profile.currency);
}
