/*
 * Serves what the client frames beside a match: an animated pitch, a page of past results and a
 * test stream, and announces which games have a stream. The animation and statistics pages are
 * fixed text whose scripts come back to the server with a game's id for JSON. That JSON is worked
 * out from the game, and for the animation also from the clock, with nothing stored between
 * requests. Stream lists travel through the `notifications` source, which is wrapped here, so a
 * source of that name has to be registered before `enter` runs in order to keep working.
 */
import { merge } from '../core/documents';
import { webPage } from '../core/http';
import type { Sandbox } from '../core/sandbox';
import type { Game } from '../line/model';
import { Random } from '../line/random';

/** Pages of others about a match, which the client shows in frames: an animation, and a stream. */
export function enter(sandbox: Sandbox): void {
  const { server, documents, routes, hosts, world, orbel } = sandbox;
  // The address is written into the settings as a finished string, so it has to wait for the
  // server to listen; built during `enter`, it would keep whatever origin stood then.
  server.once('listening', () => {
    merge(documents.settings, {
      sportsbook: { animations: { main: { apiUrl: `${sandbox.framesOrigin}/animation`, header: true } } },
    });
  });

  // One route gives two answers: the page without an id, the state with one. For an unknown game
  // the empty object has no `home`, which makes the page report `no_data` to its parent.
  routes.set('animation', ([id]) => {
    if (!id) return webPage(ANIMATION);
    const game = world.games.get(Number(id));
    return game ? stateOf(game) : {};
  });
  merge(documents.settings, { enabledProducts: { statistics: true } });
  // Only paths that begin with `game` get JSON; the rest get the page, which reads the match from
  // its own hash. An empty record makes it show its hint to choose a match.
  hosts.set('statistics', ([kind, id]) => {
    const game = world.games.get(Number(id));
    if (kind !== 'game') return webPage(STATISTICS);
    return game ? recordOf(game) : {};
  });
  routes.set('stream', ([id = '']) => {
    const game = world.games.get(Number(id));
    return webPage(streamPage(game ? `${game.data.team1_name} – ${game.data.team2_name}` : ''));
  });

  // Streams go to games in the first competition of a region, for regions up to the fifth, and
  // only where `show_type` is empty.
  const isShown = ({ data, competition }: Game) =>
    competition.data.order === 1 && competition.region.data.order <= 5 && data.show_type === '';
  // Built afresh from the world at each call, so that two results can be compared. Ids divisible
  // by 3 are open to guests: game 12 also gets `allow_zero_balance`, while game 13 has `is_guest:
  // false` and lacks that key.
  const streams = () =>
    Object.fromEntries(
      [...world.games.values()].filter(isShown).map((game) => [
        game.data.id,
        [
          {
            provider_id: 7,
            video_id: String(game.data.id),
            sport_id: game.competition.region.sport.data.id,
            // Some streams are for everybody, also without a login.
            is_guest: game.data.id % 3 === 0,
            ...(game.data.id % 3 === 0 && { allow_zero_balance: true }),
          },
        ],
      ]),
    );
  // Has to be read before the next line replaces the source, or the wrapper would call itself.
  const others = orbel.sources.get('notifications');
  orbel.sources.set('notifications', (query, client) => {
    const { what } = query as { what?: object };
    // Only the presence of the key counts, whatever its value. Other queries go to the earlier
    // source unchanged.
    if (!what || !('partner_streams' in what)) return others?.(query, client);
    return client.subscribe((push) => {
      let known = streams();
      // Each subscription compares with its own last list and sends just the difference, with null
      // for a stream that has ended. If games 1 and 2 were known and now 2 and 3 have streams, it
      // pushes an entry for 3 and null for 1. Nothing is sent when the ids are the same.
      const timer = setInterval(() => {
        const now = streams();
        const changes: Record<string, unknown> = {};
        for (const id in now) if (!(id in known)) changes[id] = now[id];
        for (const id in known) if (!(id in now)) changes[id] = null;
        known = now;
        if (Object.keys(changes).length > 0) push({ stream_configs: changes });
      }, 5_000);
      // The first answer is the very list that the timer compares with, so no change falls in
      // between. `end` has to stop the timer, which would otherwise run on after the subscriber
      // has left.
      return { data: { stream_configs: known, channels: [] }, end: () => clearInterval(timer) };
    });
  });
  orbel.commands.set('video_url_iframe', ({ video_id }) => ({
    data: `${sandbox.framesOrigin}/stream/${video_id}`,
  }));
}

/** How both sides did in their last games: the same whenever it is asked for. */
function recordOf({ data, competition }: Game) {
  // The game's id is the seed, so the same game gives the same record without storing it.
  const random = new Random(data.id);
  const side = (name: unknown) => ({
    name,
    form: Array.from({ length: 6 }, () => random.pick(['W', 'D', 'L'])),
  });
  // These are drawn before the two forms, because `side` draws only when it is called in the
  // return below. All draws share one sequence, so another order would give each game a different
  // record.
  const meetings = Array.from({ length: 5 }, () => `${random.whole(0, 4)}:${random.whole(0, 3)}`);
  return { league: competition.data.name, sides: [side(data.team1_name), side(data.team2_name)], meetings };
}

/** Who is on the attack, by the second, so that all who watch see the same. */
function stateOf({ data }: Game) {
  const events = (data.live_events ?? []) as { type_id: string; side: string; current_minute: string }[];
  // Moves on every four seconds. Adding the id keeps games from all being in the same phase at one
  // moment.
  const phase = Math.floor(Date.now() / 4000) + data.id;
  // The large factors make the sines jump from one phase to the next, so they look random yet are
  // equal for all viewers.
  const side = Math.sin(phase * 12.9898) > 0 ? 1 : 2;
  // Lies between 0.2 and 0.8, with 0.5 where the sine is zero. Above 0.5 the page speaks of a
  // dangerous attack.
  const depth = 0.2 + 0.3 * (1 + Math.sin(phase * 78.233));
  return {
    home: data.team1_name,
    away: data.team2_name,
    info: data.info,
    side,
    depth,
    isFootball: data.sport_alias === 'Soccer',
    last: events.at(-1) ?? null,
  };
}

/**
 * The page reports `widget_ready`, waits for its parent to send a match, then asks for the state
 * every two seconds. The first draw only remembers the last event, so an old goal is not announced
 * on opening; a new event shows for one draw. The ball's place follows from `depth`: for the home
 * side at 0.5, x is 195 + 82.5 = 277.5 and y is 40 + 102.5 = 142.5. The script joins strings with
 * `+`, because a backtick or a placeholder would be taken by the surrounding template.
 */
const ANIMATION = `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; overflow: hidden; font: 600 12px/16px system-ui, sans-serif; color: #fff; background: #15402f }
  body[data-theme=light] .head { background: #fff; color: #111 }
  .head { display: flex; justify-content: space-between; align-items: center; height: 30px; padding: 0 12px; background: #1a1c20 }
  .head[hidden] { display: none }
  .head i { display: inline-block; width: 8px; height: 8px; margin: 0 6px; border-radius: 50%; background: #c66be0 }
  .head span:last-child i { background: #5aa9e6 }
  svg { display: block; width: 100% } #say { position: absolute; top: 46px; left: 24px; font-size: 14px }
  #ball, #shade { transition: transform 1.8s ease-in-out, opacity .6s }
</style><div class="head" hidden><span><i></i><b id="home"></b></span><span><b id="away"></b><i></i></span></div>
<svg viewBox="0 0 390 195"><defs><linearGradient id="a"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#fff" stop-opacity=".26"/></linearGradient></defs>
  <path d="M15 8h360v179H15zM195 8v179" fill="none" stroke="#fff" stroke-opacity=".38"/>
  <path id="boxes" d="M15 47h56v101H15M375 47h-56v101h56M15 73h19v49H15M375 73h-19v49h19M71 82a22 22 0 0 1 0 31M319 82a22 22 0 0 0 0 31" fill="none" stroke="#fff" stroke-opacity=".38"/>
  <circle cx="195" cy="97.5" r="26" fill="none" stroke="#fff" stroke-opacity=".38"/>
  <g id="shade" style="transform-origin: 195px 97px"><path d="M215 8h160v179H215z" fill="url(#a)"/></g>
  <g id="ball"><circle r="10" fill="#fff" opacity=".22"/><circle r="5" fill="#fff"/></g></svg><div id="say"></div>
<script>
  const find = (id) => document.getElementById(id);
  const WORDS = { 1: 'Goal', 2: 'Red card', 3: 'Yellow card', 4: 'Corner', 5: 'Penalty', 6: 'Substitution' };
  let lastKey;
  async function draw(id) {
    const state = await (await fetch('/animation/' + id)).json().catch(() => ({}));
    if (!state.home) return parent.postMessage({ message: 'no_data' }, '*');
    find('home').textContent = state.home;
    find('away').textContent = state.away;
    find('boxes').style.display = state.isFootball ? '' : 'none';
    const isHome = state.side === 1;
    find('shade').style.transform = isHome ? '' : 'scaleX(-1)';
    const x = 195 + (isHome ? 1 : -1) * state.depth * 165;
    find('ball').style.transform = 'translate(' + x + 'px,' + (40 + ((x * 7) % 115)) + 'px)';
    const key = JSON.stringify(state.last);
    const isNews = lastKey !== undefined && key !== lastKey;
    lastKey = key;
    find('say').textContent = isNews ? WORDS[state.last.type_id] : state.depth > 0.5 ? 'Dangerous attack' : 'Attack';
  }
  addEventListener('message', ({ data, source }) => {
    if (source !== parent || !data.matchID) return;
    document.body.dataset.theme = data.themeID;
    document.querySelector('.head').hidden = !data.header;
    draw(data.matchID);
    setInterval(draw, 2000, data.matchID);
  });
  parent.postMessage({ message: 'widget_ready' }, '*');
</script>`;

/**
 * The match id is the last part of the hash, and a change of hash draws the page again. `add`
 * returns the new element, so a box can be filled and a result can get its class: W and L have
 * colors, D keeps the grey of `i`. Names are set as text and never parsed as markup.
 */
const STATISTICS = `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; padding: 16px; background: #0e1013; color: #fff; font: 15px/22px system-ui, sans-serif }
  h1 { margin: 0 0 16px; font-size: 18px } section { margin-bottom: 12px; padding: 12px; border-radius: 8px; background: #1c1f24 }
  i { display: inline-block; width: 24px; margin: 8px 6px 0 0; border-radius: 4px; text-align: center; font-style: normal; font-weight: 600; background: #555 }
  .W { background: #24996e } .L { background: #b3202c }
</style><h1></h1><main></main><script>
  const add = (tag, text, parent) => Object.assign(parent.appendChild(document.createElement(tag)), { textContent: text });
  async function show() {
    const id = location.hash.split('/').pop();
    const record = await (await fetch('/game/' + id)).json();
    document.querySelector('h1').textContent = record.league ?? 'Statistics';
    const main = document.querySelector('main');
    main.textContent = record.league ? '' : 'Choose a match to see how its sides have done.';
    for (const side of record.sides ?? []) {
      const box = add('section', side.name, main);
      add('br', '', box);
      for (const result of side.form) add('i', result, box).className = result;
    }
    if (record.meetings) add('section', 'Last meetings: ' + record.meetings.join(', '), main);
  }
  addEventListener('hashchange', show);
  show();
</script>`;

/**
 * The title enters the script as a JSON string with each `<` escaped, so a team name can neither
 * break the quotes nor close the script element. Seven bars of 46 cover the width of 320 without
 * gaps, as 320 / 7 is about 45.7. The clock moves one unit every 40 ms and starts over after 240,
 * which takes 9.6 seconds.
 */
const streamPage = (
  title: string,
) => `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; height: 100vh; overflow: hidden; display: grid; place-items: center; background: #000; color: #fff; font: 600 14px system-ui, sans-serif }
  canvas { position: absolute; inset: 0; width: 100%; height: 100% } p { position: relative; margin: 0; padding: 6px 12px; border-radius: 6px; background: #0009 }
</style><canvas width="320" height="180"></canvas><p></p><script>
  document.querySelector('p').textContent = ${JSON.stringify(title || 'Test picture').replaceAll('<', '\\u003c')};
  const pen = document.querySelector('canvas').getContext('2d');
  const colors = ['#fff', '#ff0', '#0ff', '#0f0', '#f0f', '#f00', '#00f'];
  setInterval(() => {
    colors.forEach((color, i) => { pen.fillStyle = color; pen.globalAlpha = 0.5; pen.fillRect((i * 320) / 7, 0, 46, 180); });
    pen.globalAlpha = 1; pen.fillStyle = '#000'; pen.fillRect(0, 150, 320, 30);
    pen.fillStyle = '#fff'; pen.fillText(new Date().toLocaleTimeString(), 8 + ((Date.now() / 40) % 240), 168);
  }, 100);
</script>`;
