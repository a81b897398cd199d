import type { Page } from '@playwright/test';
import { Body } from '../sandbox/core/http';
import { startWithClient } from '../sandbox/core/start';
import { type MainThread, mainThreadDuring, openBrowser, openPhone, slowDown } from './browser';

const GAMES = 200;
const CHANGES_A_SECOND = 250;
const MS = 20_000;
const REST_MS = 9_000;

/** The same prices in the same number of cells, with nothing between the socket and the text. */
const barePage = (style: string) => `<!doctype html><meta name="viewport" content="width=device-width">
<style>li { height: 120px; ${style} }</style><ul></ul>
<script>
const cells = new Map();
const write = (tree) => {
  for (const [key, value] of Object.entries(tree ?? {})) {
    if (key === 'event') {
      for (const [id, { price }] of Object.entries(value)) {
        const cell = cells.get(id);
        if (cell && price) cell.textContent = price.toFixed(2);
      }
    } else if (typeof value === 'object') write(value);
  }
};
const socket = new WebSocket(location.origin.replace('http', 'ws') + '/orbel');
const send = (command, params, rid) => socket.send(JSON.stringify({ command, params, rid }));
socket.onopen = () => send('request_session', {}, 'session');
socket.onmessage = ({ data: text }) => {
  const { rid, data } = JSON.parse(text);
  if (rid === 'session') {
    send('get', {
      source: 'betting', subscribe: true,
      what: { game: ['id', 'team1_name', 'team2_name'], market: ['id'], event: ['id', 'price'] },
      where: { game: { type: 1 }, market: { display_key: 'WINNER', display_sub_key: 'MATCH' } },
    }, 'games');
  } else if (rid === 'games') {
    for (const game of Object.values(data.data.game)) {
      const row = document.querySelector('ul').appendChild(document.createElement('li'));
      row.append(game.team1_name + ' – ' + game.team2_name);
      for (const market of Object.values(game.market)) for (const id of Object.keys(market.event)) {
        cells.set(id, row.appendChild(document.createElement('button')));
      }
      write(game);
    }
  } else for (const changes of Object.values(data)) write(changes);
};
</script>`;

/** A live list while its prices move, beside a bare page that writes the same changes. */
export async function measureLiveList() {
  const sandbox = await startWithClient(0, {
    // One market each, so that every change is one of a price in the list.
    world: { sports: 1, live: GAMES, coming: 10, markets: [1, 1], full: 0, changes: CHANGES_A_SECOND },
  });
  const browser = await openBrowser();
  const measure = async (open: (page: Page) => Promise<unknown>): Promise<MainThread> => {
    const { page, cdp } = await openPhone(browser);
    await open(page);
    // What a start brings after the first prices has come to rest.
    await page.waitForTimeout(REST_MS);
    await slowDown(cdp);
    const spent = await mainThreadDuring(cdp, () => page.waitForTimeout(MS));
    await page.context().close();
    return spent;
  };

  const measureBare = (style: string) => {
    sandbox.routes.set('bare', () => new Body(barePage(style), 'text/html'));
    return measure((page) => page.goto(`${sandbox.origin}/bare`));
  };
  const bare = await measureBare('');
  const skipping = await measureBare('content-visibility: auto; contain-intrinsic-size: auto 120px;');
  const client = await measure(async (page) => {
    await page.goto(sandbox.origin);
    // By touch: after each change of the page, browsers look again for what lies under a mouse that is left there.
    await page.getByRole('button', { name: 'Live', exact: true }).tap();
  });
  await browser.close();
  await sandbox.stop();
  const row = (page: string, { script, whole }: MainThread) => ({
    [`${GAMES} games, ${CHANGES_A_SECOND} changes a second, ${MS / 1000} s`]: page,
    'script, s': Number(script.toFixed(2)),
    'whole main thread, s': Number(whole.toFixed(2)),
  });
  return [
    row('live list', client),
    row('bare page', bare),
    row('bare page that skips what is off the screen', skipping),
  ];
}
