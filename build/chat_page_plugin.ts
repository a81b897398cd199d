import { loadEnv, type Plugin } from 'vite';

const originOf = (address = '') => (/^https?:/.test(address) ? new URL(address).origin : '');

/** The page in which a chat service's script runs, with the hosts that it may load more from. */
function page({ VITE_CHAT_SCRIPT, VITE_CHAT_HOSTS = '', VITE_CHAT_PAGE }: Record<string, string>): string {
  const hosts = ["'self'", originOf(VITE_CHAT_SCRIPT), VITE_CHAT_HOSTS].filter(Boolean).join(' ');
  const policy = [
    "default-src 'none'",
    `script-src ${hosts}`,
    `style-src 'unsafe-inline' ${hosts}`,
    'img-src http: https: data: blob:',
    'media-src http: https: data: blob:',
    'font-src http: https: data:',
    'connect-src http: https: ws: wss:',
    'frame-src http: https: blob:',
    "base-uri 'none'",
  ].join('; ');
  return `<!doctype html>
<html data-host="${originOf(VITE_CHAT_PAGE)}">
  <head>
    <meta charset="utf-8" />
    <meta http-equiv="Content-Security-Policy" content="${policy}" />
    <meta name="viewport" content="width=device-width, viewport-fit=cover" />
    <title>Chat</title>
    <style>html, body { height: 100%; margin: 0; overflow: hidden }</style>
    <script src="/chat.js" defer></script>
  </head>
  <body></body>
</html>
`;
}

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
