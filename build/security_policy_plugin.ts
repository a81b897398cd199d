import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';

/** Scripts and styles that are written into the page itself, and may run there. */
const INLINE = /<(script|style)>(.*?)<\/\1>/gs;
const CHARSET = '<meta charset="utf-8" />';

/**
 * `http:` and `ws:` are for back-ends on the same machine: a page that came by https can't use them anyway.
 *
 * Nothing is said of frames, nor by `default-src`, which would hold for them: a frame that may not follow a link to an app
 * of the phone loses its page, and a payment would break off at "Open the app". Each bank has a scheme of its own.
 */
const policy = (scripts: string, styles: string) =>
  [
    `script-src 'self'${scripts}`,
    `style-src 'self'${styles}`,
    // Texts of the content service bring colours and sizes of their own.
    "style-src-attr 'unsafe-inline'",
    "img-src 'self' http: https: data: blob:",
    "media-src 'self' http: https: blob:",
    "font-src 'self'",
    "connect-src 'self' http: https: ws: wss:",
    "manifest-src 'self'",
    "worker-src 'self'",
    "object-src 'none'",
    "form-action 'self' http: https:",
    "base-uri 'none'",
  ].join('; ');

/**
 * Writes into the page what it may load and run, so that a fault in it can't be used for more. Who may show the
 * client in a frame can't be said here: that takes a header of its host.
 */
export const securityPolicy = (): Plugin => ({
  name: 'security-policy',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const hashes: Record<string, string> = { script: '', style: '' };
      for (const [, tag = '', text = ''] of html.matchAll(INLINE)) {
        hashes[tag] += ` 'sha256-${createHash('sha256').update(text).digest('base64')}'`;
      }
      if (!html.includes(CHARSET)) throw new Error('The page has no place for its policy.');
      const content = policy(hashes.script ?? '', hashes.style ?? '');
      return html.replace(
        CHARSET,
        () => `${CHARSET}\n    <meta http-equiv="Content-Security-Policy" content="${content}" />`,
      );
    },
  },
});
