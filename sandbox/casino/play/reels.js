/*
 * Builds the reels in #board and animates them for each round. The play button runs play from
 * game.js, which fetches the answer and passes it to the callback here; the line returned is shown
 * beside the prize. The symbols at rest are kept in shown, from which the next turn starts.
 */
import { facts, fill, onPlay, play, words } from './game.js';

// Each reel is a strip of symbols that is pulled down: the new ones stand above the old.
const FILLERS = 12;
const box = document.getElementById('board');
const any = (count) => Array.from({ length: count }, () => Math.floor(Math.random() * facts.symbols));
const cell = (symbol) => Object.assign(document.createElement('i'), { className: `symbol symbol${symbol}` });

const strips = Array.from({ length: facts.reels }, () => {
  const reel = box.appendChild(document.createElement('div'));
  reel.className = 'reel';
  return reel.appendChild(document.createElement('div'));
});
let shown = strips.map(() => any(facts.rows));
const rest = () => {
  for (const [i, strip] of strips.entries()) strip.replaceChildren(...shown[i].map(cell));
};
rest();

function turn(strip, symbols, old, duration) {
  const all = [...symbols, ...any(FILLERS), ...old];
  strip.replaceChildren(...all.map(cell));
  // The percentage is of the strip's own height. With 3 rows there are 18 cells, so it starts
  // 15/18 up, at -83.3%, with the old symbols in view, and ends on the new.
  const away = `translateY(${(-100 * (all.length - facts.rows)) / all.length}%)`;
  const frames = [{ transform: away }, { transform: 'none' }];
  return strip.animate(frames, { duration, easing: 'cubic-bezier(.3, 0, .2, 1.04)' }).finished;
}

onPlay(() =>
  play('', async ({ reels, runs }) => {
    box.dataset.won = 'false';
    // Each reel stops 180 ms after the one before; a fifth would take 1620 ms, within the 1700 ms
    // after which wins are paid.
    await Promise.all(strips.map((strip, i) => turn(strip, reels[i], shown[i], 900 + i * 180)));
    shown = reels;
    // Cells are rebuilt before the winning ones are marked, as replacing them later would drop the
    // marks.
    rest();
    for (const { row, from, count } of runs) {
      for (const strip of strips.slice(from, from + count)) strip.children[row].dataset.runs = '';
    }
    box.dataset.won = String(runs.length > 0);
    return runs.map((run) => fill(words.inARow, run)).join(', ');
  }),
);
