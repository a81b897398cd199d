/*
 * Puts together the HTML page of a single game and hands out the scripts and styles that it loads.
 * The server's rules reach the browser as JSON in the #facts element, which game.js parses when it
 * starts. Whether the game has a table decides the board's class and which of the two scripts,
 * table.js or reels.js, runs beside the shared code. Pictures are embedded as data addresses.
 */
import { readFileSync } from 'node:fs';
import { Body, inMarkup, webPage } from '../../core/http';
import { decimalsOf } from '../../core/sums';
import { groundOf, symbolsOf, titleOf } from './art';
import type { PlayedGame } from './find_game';
import { stakesIn } from './rounds';
import { PAYS, REELS, ROWS, TABLES } from './rules';
import texts from './words.json' with { type: 'json' };

const TYPES = { css: 'text/css', js: 'text/javascript' };

/** What the pages of all games load. */
export function gameFile(name: string): Body | undefined {
  // Only these three base names with a css or js ending match, so any other name returns undefined
  // before the disk is read. "reels.js" gives the ending "js", which also picks the content type.
  const [, ending] = /^(?:game|reels|table)\.(css|js)$/.exec(name) ?? [];
  if (!ending) return undefined;
  return new Body(readFileSync(new URL(name, import.meta.url), 'utf8'), TYPES[ending as keyof typeof TYPES]);
}

const asData = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;
/**
 * The ids here are the ones that game.js looks up as it loads; a renamed one breaks the script.
 */
const FOOT = `
  <p id="prize" role="status"><b></b><i></i></p>
  <div id="panel">
    <span><i data-text="stake"></i><b id="stake"></b></span>
    <button class="step" data-label="less" id="less">−</button>
    <button class="step main" data-label="play" id="play"><svg viewBox="0 0 24 24" width="44"><path fill="currentColor" d="M8 5v14l11-7z"/></svg></button>
    <button class="step" data-label="more" id="more">+</button>
    <span><i data-text="lastWin"></i><b id="won">–</b></span>
  </div>`;

/** A whole game. It knows the client only by the addresses that it was opened with. */
export function gamePage(
  { name, table, look, svg }: PlayedGame,
  language: string,
  game: string,
  currency = 'EUR',
  /** How many free spins the player has for the game. */
  spins = 0,
): Body {
  const known = language in texts ? (language as keyof typeof texts) : 'en';
  const kind = table ? 'table' : 'reels';
  // Stays undefined for reels, and JSON.stringify then leaves the key out of the facts.
  const pays = table && TABLES[table];
  const facts = {
    game,
    words: texts[known],
    stakes: stakesIn(currency),
    currency: currency === 'EUR' ? '€' : currency,
    decimals: decimalsOf(currency),
    spins,
    reels: REELS,
    rows: ROWS,
    symbols: PAYS.length,
    pays,
  };
  // The place in this list becomes the class number, symbol0 onwards, that reels.js gives its
  // cells. Without a look there are no symbol rules, and svg() serves as both background and
  // title.
  const symbols = look ? symbolsOf(look) : [];
  // In the facts, "<" is written as an escape so that no text can close the script element early;
  // JSON.parse turns it back.
  return webPage(`<!doctype html><html lang="${known}" dir="${known === 'ar' ? 'rtl' : 'ltr'}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, viewport-fit=cover"><title>${inMarkup(name)}</title>
<link rel="stylesheet" href="/casino_game/game.css">
<style>${symbols.map((symbol, i) => `.symbol${i}{background-image:url("${asData(symbol)}")}`).join('')}</style>
<body data-game="${kind}">
  <img id="ground" alt="" src="${asData(look ? groundOf(look) : svg())}">
  <header><button class="way" data-label="leave" id="leave"><svg viewBox="0 0 24 24" width="22"><path fill="currentColor" d="M10 20v-6h4v6h5v-8h3L12 3 2 12h3v8z"/></svg></button><button class="way" data-text="real" id="real" hidden></button></header>
  <main><img id="title" alt="${inMarkup(name)}" src="${asData(look ? titleOf(look) : svg())}"><div id="board" class="${kind}"></div></main>
  <footer>${FOOT}</footer>
  <script type="application/json" id="facts">${JSON.stringify(facts).replaceAll('<', '\\u003c')}</script>
  <script type="module" src="/casino_game/${kind}.js"></script>`);
}
