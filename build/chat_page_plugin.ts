import { loadEnv, type Plugin } from 'vite';

const originOf = (address = '') => (/^https?:/.test(address) ? new URL(address).origin : '');

/** `chat.js` fills in "{service}" and "{id}". */
const SCRIPT = '/chat_scripts/{service}.js?id={id}';

/**
 * Scripts that `chat.js` loads may run, and those that they load in turn. `chat.js` itself is let in by a nonce,
 * not by its host: in a frame without an origin Safari knows no 'self', and would run nothing. The nonce is no
 * secret, since nobody else writes into this page.
 */
const POLICY = [
  "default-src 'none'",
  // The hosts count only on phones that don't know 'strict-dynamic'.
  "script-src 'nonce-chat' 'strict-dynamic' http: https:",
  "style-src 'unsafe-inline' http: https:",
  'img-src http: https: data: blob:',
  'media-src http: https: data: blob:',
  'font-src http: https: data:',
  'connect-src http: https: ws: wss:',
  'frame-src http: https: blob:',
  "base-uri 'none'",
].join('; ');

/** Turns until the service's script has put something into the page. */
const SPINNER = `body:not(:has(*))::before { content: ''; position: fixed; inset: 0; width: 34px; height: 34px; margin: auto;
      border: 3px solid #8886; border-top-color: #888; border-radius: 50%; animation: turn 1s linear infinite }
      @keyframes turn { to { transform: rotate(360deg) } }`;

/** The page in which a chat service's script runs. */
const page = ({ VITE_CHAT_SCRIPT, VITE_CHAT_PAGE }: Record<string, string>) => `<!doctype html>
<html data-host="${originOf(VITE_CHAT_PAGE)}" data-script="${VITE_CHAT_SCRIPT || SCRIPT}">
  <head>
    <meta charset="utf-8" />
    <meta http-equiv="Content-Security-Policy" content="${POLICY}" />
    <meta name="viewport" content="width=device-width, viewport-fit=cover" />
    <title>Chat</title>
    <style>html, body { height: 100%; margin: 0; overflow: hidden }
      ${SPINNER}</style>
    <script src="/chat.js" nonce="chat" defer></script>
  </head>
  <body></body>
</html>
`;

/** `chat.html`, for help chats that are nothing but a script. */
export function chatPage(): Plugin {
  let html = '';
  return {
    name: 'chat-page',
    configResolved({ mode, envDir }) {
      html = page(loadEnv(mode, envDir || '.'));
    },
    configureServer({ middlewares }) {
      middlewares.use('/chat.html', (_, response) => {
        response.setHeader('content-type', 'text/html').end(html);
      });
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'chat.html', source: html });
    },
  };
}
