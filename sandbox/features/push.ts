import { generateKeyPairSync } from 'node:crypto';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** Gone for good: the browser has dropped the subscription. */
const GONE = [404, 410];

const bytes = (text = '') => Buffer.from(text, 'base64url');

/** Messages to players who have the client closed. They travel by the push service of each browser. */
export function enter({ orbel, accounts, documents, control }: Sandbox): void {
  const {
    x,
    y,
    d: privateKey = '',
  } = generateKeyPairSync('ec', { namedCurve: 'P-256' }).privateKey.export({
    format: 'jwk',
  });
  const publicKey = Buffer.concat([Buffer.of(4), bytes(x), bytes(y)]).toString('base64url');
  merge(documents.edition, { fcmNotifications: { android: true, public_key: publicKey } });

  const devices = new Map<string, Player>();
  orbel.commands.set('store_fcm_token', ({ fcm_token }, client) => {
    const player = accounts.requirePlayer(client);
    // A device has one player at a time.
    devices.set(String(fcm_token), player);
  });
  const logOut = orbel.commands.get('logout');
  orbel.commands.set('logout', (params, client) => {
    devices.delete(String(params.fcm_token));
    return logOut?.(params, client);
  });

  control.set('devices', () =>
    [...devices].map(([token, { profile }]) => ({ token, player: profile.username })),
  );
  /** {"username": "player", "title": "Clay week", "body": "32 matches", "data": {"href": "/promotions"}} */
  control.set('sendPush', async ({ username, title, body, data }: Json) => {
    const { default: webPush } = await import('web-push');
    const message = JSON.stringify({ notification: { title, body }, data });
    const vapidDetails = { subject: 'mailto:sandbox@localhost', publicKey, privateKey };
    for (const [token, { profile }] of devices) {
      if (profile.username !== username) continue;
      try {
        await webPush.sendNotification(JSON.parse(token), message, { vapidDetails });
      } catch (error) {
        if (!GONE.includes((error as { statusCode?: number }).statusCode ?? 0)) throw error;
        devices.delete(token);
      }
    }
  });
}
