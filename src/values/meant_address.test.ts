/*
 * Runs addresses through `meantAddress` as mails and campaigns leave them, and compares the whole
 * result with what was meant. Each pair holds just what follows the host.
 */
import { expect, it } from 'vitest';
import { meantAddress } from './meant_address';

const HOST = 'https://partner.example';

// In "/promotions&utm_source=mail&btag=12" the first "&" becomes "?", as no query has begun before
// it. A closing bracket at the end goes, unless the address also has an opening one, as with
// "(Live)".
it.each([
  // The sentence around it.
  ['/booking/7).', '/booking/7'],
  ['/?bookingId=7%22%3E', '/?bookingId=7'],
  ['/provider/7/Norvale%20(Live)', '/provider/7/Norvale%20(Live)'],
  // Mails.
  ['/?utm_source=mail&amp;btag=12&amp;page=deposit', '/?utm_source=mail&btag=12&page=deposit'],
  ['/%23/Game?gameId=7', '/#/Game?gameId=7'],
  ['/%2523%252FGame%253FgameId%253D7', '/#/Game?gameId=7'],
  // Campaigns.
  ['/?page=deposit?utm_source=mail&btag=12', '/?page=deposit&utm_source=mail&btag=12'],
  ['/promotions&utm_source=mail&btag=12', '/promotions?utm_source=mail&btag=12'],
  ['/?fbclid=1#/LivePage&utm_source=mail', '/?fbclid=1#/LivePage?utm_source=mail'],
  ['/#/Game/?gameId=7/', '/#/Game?gameId=7'],
  // What another site hands over stays as it is.
  [
    '/?flowUri=https%3A%2F%2Fid.example%2F%23%2FA%3Fb%3D1&x=1',
    '/?flowUri=https%3A%2F%2Fid.example%2F%23%2FA%3Fb%3D1&x=1',
  ],
  ['/sport/live/Soccer/Trinidad%20&%20Tobago/18', '/sport/live/Soccer/Trinidad%20&%20Tobago/18'],
])('%s means %s', (written, meant) => expect(meantAddress(new URL(HOST + written)).href).toBe(HOST + meant));
