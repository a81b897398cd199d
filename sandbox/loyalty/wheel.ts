/*
 * Gives players from level 4 on three turns of a wheel that pays in loyalty points. The turns left
 * are kept in one map for the whole module, which the list of wheels, the page and the route all
 * read. `wheelsOf` decides who may turn, and the route asks it again at each turn. The server
 * draws the field, and the page merely spins the wheel to the place it is told.
 */
import { translated } from '../content/translate_titles';
import type { Accounts, Player } from '../core/accounts';
import { type Body, readJson, webPage } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** In points, as they stand around the wheel. */
const PRIZES = [10, 50, 20, 100, 10, 250, 20, 50];
/**
 * Goes around twice for the eight fields. With a number of prizes just above a multiple of four,
 * the last field would touch the first in the same tone.
 */
const TONES = ['#7a2230', '#d9a02c', '#1d5f78', '#e9e2d0'];
const SPINS = 3;
const WHEEL = { WheelId: 61, DestinationLevel: 4, SourceId: 6, Name: 'Winter wheel' };

type People = Pick<Accounts, 'family'>;

/** For each person, in all their accounts. */
const left = new WeakMap<Player, number>();
/**
 * The first account of the family stands for the person, so a turn taken in one currency is gone
 * in the others. Whoever has no entry yet has all turns, while a stored 0 stays 0.
 */
const spinsOf = (people: People, player: Player) => left.get(people.family(player)[0]) ?? SPINS;

/** The wheels that the player has climbed to, and may still turn. */
export const wheelsOf = (people: People, player: Player, language = '') => {
  const SpinCount = spinsOf(people, player);
  // A missing level becomes NaN, which reaches nothing.
  const isReached = Number(player.profile.loyalty_level_id) >= WHEEL.DestinationLevel;
  return isReached && SpinCount > 0 ? [{ ...WHEEL, Name: translated(WHEEL.Name, language), SpinCount }] : [];
};

export const isRewardWheel = (sourceId: string | null): boolean => sourceId === String(WHEEL.SourceId);

const STYLE = `
  * { box-sizing: border-box; margin: 0 }
  body { display: grid; place-items: center; align-content: center; gap: 28px; min-height: 100vh; padding: 24px; background: radial-gradient(ellipse at 50% 30%, #21415f, #0a1420 70%); color: #fff; font: 600 16px/22px system-ui, sans-serif }
  main { position: relative; width: min(78vw, 320px) } main::after { content: "▼"; position: absolute; top: -16px; left: 0; width: 100%; text-align: center; font-size: 26px }
  svg { display: block; transition: transform 3s cubic-bezier(.15, .7, .2, 1) } text { font: 700 9px system-ui, sans-serif }
  button { height: 48px; padding: 0 32px; border: 0; border-radius: 10px; background: #ffc94a; color: #201400; font: inherit } button:disabled { opacity: .5 }
  p { min-height: 22px }`;

/**
 * 45 degrees for eight prizes. The page turns the wheel back by `place` steps: for place 3 on the
 * first turn, 4 × 360 − 135 = 1305 degrees, which brings that field under the pointer.
 */
const STEP = 360 / PRIZES.length;
/**
 * Field `i` is centred on `i * STEP`, so the first reaches from −22.5 to 22.5 degrees and lies at
 * the top while the wheel is at rest.
 */
const field = (prize: number, i: number) => {
  const at = (angle: number) => {
    // Angles count clockwise from the top, hence the 90 taken off: 0 gives the point 60 4, and 90
    // gives 116 60.
    const turn = ((angle - 90) * Math.PI) / 180;
    return `${(60 + 56 * Math.cos(turn)).toFixed(2)} ${(60 + 56 * Math.sin(turn)).toFixed(2)}`;
  };
  const tone = TONES[i % TONES.length];
  return `<path fill="${tone}" d="M60 60L${at((i - 0.5) * STEP)}A56 56 0 0 1 ${at((i + 0.5) * STEP)}Z"/>
    <text x="60" y="20" text-anchor="middle" fill="${tone === '#e9e2d0' ? '#201400' : '#fff'}" transform="rotate(${i * STEP} 60 60)">${prize}</text>`;
};

/** The partner's page of the wheel. */
export const wheelPage = (people: People, player: Player | undefined, language: string): Body =>
  webPage(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${translated(WHEEL.Name, language)}</title>
    <style>${STYLE}</style><main><svg viewBox="0 0 120 120"><circle cx="60" cy="60" r="60" fill="#c9962b"/>${PRIZES.map(field).join('')}<circle cx="60" cy="60" r="9" fill="#c9962b"/></svg></main>
    <p role="status"></p><button>${translated('Spin', language)} (<span>${player ? spinsOf(people, player) : 0}</span>)</button>
    <script>
      const [wheel, said, button, count] = ['svg', 'p', 'button', 'span'].map((name) => document.querySelector(name));
      const token = new URLSearchParams(location.search).get('token');
      let turns = 0;
      button.disabled = count.textContent === '0';
      button.onclick = async () => {
        button.disabled = true;
        said.textContent = '';
        const { place, prize, left } = await (await fetch('/reward_wheel', { method: 'POST', body: JSON.stringify({ token }) })).json();
        turns += 4;
        wheel.style.transform = 'rotate(' + (turns * 360 - place * ${STEP}) + 'deg)';
        setTimeout(() => {
          said.textContent = prize + ' ${translated('points are yours', language)}';
          count.textContent = left;
          button.disabled = !left;
        }, 3100);
      };
    </script>`);

/** Turns a wheel for a player, as long as they may. */
export function enterWheel(sandbox: Sandbox): void {
  const { accounts, control, routes } = sandbox;
  routes.set('reward_wheel', async (_path, request) => {
    const { token } = await readJson(request);
    const player = accounts.ofToken(String(token));
    const [wheel] = player ? wheelsOf(accounts, player) : [];
    // Without a known player, a wheel to turn or the proof that the casino needs, nothing is drawn
    // or counted, and the caller gets no result.
    if (!player || !wheel || !accounts.isProven(player, 'Casino')) return undefined;
    // Each field is equally likely, so 10, 20 and 50, which stand there twice, come up twice as
    // often as 100 or 250.
    const place = Math.floor(Math.random() * PRIZES.length);
    // Nothing is awaited between reading the count and lowering it, so two requests at once can't
    // use the same turn.
    left.set(accounts.family(player)[0], wheel.SpinCount - 1);
    // The turn is taken from the whole family, but the points go to the account that turned.
    control.get('givePoints')?.({ username: player.profile.username, points: PRIZES[place] });
    return { place, prize: PRIZES[place], left: wheel.SpinCount - 1 };
  });
}
