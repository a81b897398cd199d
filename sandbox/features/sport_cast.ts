/*
 * Serves a small page for combining outcomes of one match, and the JSON that the page reads, both
 * under the route `sportcast`. The page takes the game's id from `fixtureid` in its own address,
 * fetches the markets by it, and posts the finished selection to its parent window as
 * `addToBetslip`. The settings tell the client where the page is once the server listens.
 */
import { withTeams } from '../bets/bet_details';
import { merge } from '../core/documents';
import { webPage } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** The partner's bet builder: a page of others in which outcomes of one match are put together. */
export function enter(sandbox: Sandbox): void {
  const { server, documents, routes, world } = sandbox;
  merge(documents.session, { partner_config: { bet_builder_enabled: true } });
  // `framesOrigin` is read when the event comes, not while the features are entered. Until then
  // these settings aren't there.
  server.once('listening', () => {
    const apiUrl = `${sandbox.framesOrigin}/sportcast`;
    merge(documents.settings, { sportsbook: { betBuilder: { enabled: true, apiUrl, apiKey: 'sandbox' } } });
  });

  routes.set('sportcast', ([id]) => {
    // Without an id the answer is the page itself. With the id of a game that isn't in `world` it
    // is an empty list, so the page stays without markets instead of failing.
    if (!id) return webPage(PAGE);
    const game = world.games.get(Number(id));
    const named = (name: string) => withTeams(name, game?.data.team1_name, game?.data.team2_name);
    // The limit of twelve comes after the filter, so closed markets don't use up places. Outcomes
    // at a price of 1 or less are dropped later, which can leave a market with a heading and no
    // buttons.
    return (game?.markets ?? [])
      .filter(({ open, data }) => open && data.available_for_betbuilder)
      .slice(0, 12)
      .map(({ data, events }) => ({
        name: data.name,
        events: events
          .filter(({ price }) => price > 1)
          .map(({ id: event, name, base, price }) => ({
            id: event,
            name: base === undefined ? named(name) : `${named(name)} (${base})`,
            price,
          })),
      }));
  });
}

/**
 * `chosen` is keyed by the market's name: a second choice in a market replaces the first, and
 * pressing the same button again takes it out. The button for adding shows from two choices on.
 * The price is the product of all prices, cut by 7% for each outcome after the first, but at least
 * the highest single price: 2 and 1.5 give 3 × 0.93 = 2.79, while 3 and 1.05 would give 2.93 and
 * so stay at 3.
 */
const PAGE = `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; padding: 8px 12px 72px; background: #0e1013; color: #fff; font: 14px/20px system-ui, sans-serif }
  h2 { margin: 12px 0 4px; font-size: 14px } section { display: flex; flex-wrap: wrap; gap: 8px }
  button { flex: 1 1 30%; padding: 8px; border: 1px solid #555; border-radius: 6px; background: #1c1f24; color: inherit; font: inherit }
  button[aria-pressed=true] { border-color: #c6f135 }
  #add { position: fixed; inset: auto 12px 12px; height: 44px; background: #c6f135; color: #111; font-weight: 600 }
</style><main></main><button id="add" hidden></button><script>
  const id = new URLSearchParams(location.search).get('fixtureid');
  const chosen = new Map();
  const add = document.getElementById('add');
  const price = () => {
    const prices = [...chosen.values()].map((event) => event.price);
    return Math.round(Math.max(...prices, prices.reduce((all, one) => all * one, 1) * 0.93 ** (prices.length - 1)) * 100) / 100;
  };
  const draw = () => { add.hidden = chosen.size < 2; add.textContent = 'Add to bet slip: ' + price().toFixed(2); };
  add.onclick = () => parent.postMessage(JSON.stringify({
    command: 'addToBetslip',
    betslipUid: id + ':' + [...chosen.values()].map((event) => event.id).join() + ':' + price(),
    betBuilderData: {
      Selection: [...chosen].map(([market, { name }]) => market + ': ' + name),
      PriceDetails: { DecimalPrice: price(), FractionalPrice: '', AmericanPrice: '' },
    },
  }), '*');
  fetch('/sportcast/' + id).then((answer) => answer.json()).then((markets) => {
    for (const { name, events } of markets) {
      const main = document.querySelector('main');
      main.appendChild(document.createElement('h2')).textContent = name;
      const row = main.appendChild(document.createElement('section'));
      for (const event of events) {
        const button = row.appendChild(document.createElement('button'));
        button.textContent = event.name + ' ' + event.price.toFixed(2);
        button.onclick = () => {
          const isOn = chosen.get(name) === event;
          for (const other of row.children) other.ariaPressed = 'false';
          if (isOn) chosen.delete(name); else chosen.set(name, event);
          button.ariaPressed = String(!isOn);
          draw();
        };
      }
    }
  });
</script>`;
