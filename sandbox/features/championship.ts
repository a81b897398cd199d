/*
 * Serves a small league page and writes its address into the edition document once the server
 * listens. The page and the client that frames it talk only through posted messages.
 */
import { merge } from '../core/documents';
import { webPage } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** The partner's site of leagues among players, which the client shows in a frame. */
export function enter(sandbox: Sandbox): void {
  const { server, documents, routes } = sandbox;
  server.once('listening', () => {
    // The origin is read from the sandbox inside the callback and not taken out with the other
    // members above, so the value used is the one in force when the server listens.
    merge(documents.edition, { championship: { url: `${sandbox.framesOrigin}/championship` } });
  });
  routes.set('championship', () => webPage(SITE));
}

/**
 * The handler for messages is set before `appReady` is posted, so an answer to it can't be missed.
 * `initialConfig` fills in the season line and `restore_login` changes the button; pressing the
 * button only asks the client to log in.
 */
const SITE = `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; padding: 16px; background: #0e1013; color: #fff; font: 15px/22px system-ui, sans-serif }
  h1 { margin: 0 0 4px; font-size: 20px } p { margin: 0 0 16px; color: #aaa }
  li { margin-bottom: 8px; padding: 12px; border-radius: 8px; background: #1c1f24 } ol { padding: 0; list-style-position: inside }
  button { height: 48px; width: 100%; border: 0; border-radius: 8px; background: #24996e; color: #fff; font: inherit; font-weight: 600 }
</style><h1>League of forecasts</h1><p></p><ol><li>Mira, 118 points</li><li>Jonas, 112 points</li><li>Amal, 97 points</li></ol>
<button>Take part</button><script>
  const say = (message) => parent.postMessage(message, '*');
  onmessage = ({ data: { action, data } }) => {
    if (action === 'initialConfig') document.querySelector('p').textContent = 'Season 12, partner ' + data.site_id;
    if (action === 'restore_login') document.querySelector('button').textContent = 'You take part';
  };
  document.querySelector('button').onclick = () => say({ type: 'login' });
  say({ action: 'appReady' });
</script>`;
