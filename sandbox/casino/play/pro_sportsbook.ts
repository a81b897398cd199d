/*
 * Renders a plain page of coming matches from the World's games, either esports or everything
 * else. Matches are filtered, cut to 24 and turned into sections with a start time and up to three
 * prices. With no match left, a short notice takes their place.
 */
import { type Body, inMarkup, webPage } from '../../core/http';
import type { World } from '../../line/world';

const STYLE = `
  * { box-sizing: border-box; margin: 0 }
  body { padding: 8px 12px 32px; background: #101418; color: #fff; font: 14px/20px system-ui, sans-serif }
  section { display: flex; flex-wrap: wrap; gap: 4px; margin-bottom: 8px; padding: 12px; border-radius: 8px; background: #1c2229 }
  h2 { flex: 1 0 100%; font-size: 14px } time { flex: 1 0 100%; font-size: 12px; opacity: .7 }
  span { display: flex; flex: 1; justify-content: space-between; gap: 8px; margin-top: 8px; padding: 8px; border-radius: 4px; background: #2a323b }`;

const ESPORTS = /^(Cyber|CounterStrike)/;
/** A sportsbook of somebody else's, with prices of its own for the same matches. */
export function proSportsbook({ games }: World, isEsport: boolean): Body {
  // A match needs a second team and at least one market, and its sport must be on the side asked
  // for.
  const coming = [...games.values()].filter(
    ({ data, markets }) =>
      ESPORTS.test(String(data.sport_alias)) === isEsport && data.team2_name && markets[0],
  );
  const matches = coming.slice(0, 24).map(({ data, markets }) => {
    // Prices of 1 or less drop out before the cut to three, so they take up no place. A price of
    // 2.5 is shown as 2.550.
    const prices = (markets[0]?.events ?? [])
      .filter(({ price }) => price > 1)
      .slice(0, 3)
      .map(({ name, price }) => `<span>${inMarkup(name)}<b>${(price * 1.02).toFixed(3)}</b></span>`);
    // start_ts is in seconds. The cut at 22 characters keeps the weekday, date, hours and minutes,
    // in UTC.
    const start = new Date(Number(data.start_ts) * 1_000).toUTCString().slice(0, 22);
    return `<section><h2>${inMarkup(data.team1_name)} – ${inMarkup(data.team2_name)}</h2><time>${start}</time>${prices.join('')}</section>`;
  });
  return webPage(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Pro sportsbook</title>
    <style>${STYLE}</style>${matches.join('') || 'Nothing is on right now.'}`);
}
