// @vitest-environment jsdom
import { afterEach, expect, it } from 'vitest';
import { Config } from '@/core/config/config';
import { beginFlow, endFlow, serviceAddress } from './identity_flow';

// The partner's hosts and a begun flow would otherwise last into the next test.
afterEach(() => {
  Config.updateConfig({});
  localStorage.clear();
});

// The whole host has to match, port included. "id.example" is also the start of one refused host,
// and "ample" is the end of it, so comparing by a part would let either through.
it.each([
  ['https://id.example/start?case=7', true],
  ['https://id.example:8443/start', false],
  ['https://id.example.evil.example/start', false],
  ['https://ample/start', false],
  ['ftp://id.example/start', false],
  ['javascript:alert(1)', false],
  ['', false],
])('goes on at %s: %s', (address, isKnown) => {
  Config.updateConfig({ features: { identity_flow: { hosts: ['id.example'] } } });
  expect(serviceAddress(address) !== null).toBe(isKnown);
});

it('takes a login once, and only with the proof that it has sent along', () => {
  const address = new URL(beginFlow(new URL('https://id.example/start?case=7')));
  expect(address.searchParams.get('case')).toBe('7');
  const back = new URL(address.searchParams.get('returnUrl') ?? '');
  expect(back.origin).toBe(location.origin);
  const proof = back.searchParams.get('flowProof') ?? '';
  // The order matters: wrong proofs leave the flow as it was, the right one ends it, and the same
  // one then finds nothing.
  expect([endFlow(''), endFlow('guessed'), endFlow(proof), endFlow(proof)]).toEqual([
    null,
    null,
    'https://id.example/start?case=7',
    null,
  ]);
});
