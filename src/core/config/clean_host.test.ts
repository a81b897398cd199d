import { expect, it } from 'vitest';
import { cleanHost } from './clean_host';

it.each([
  ['https://www.team.example/', 'team.example'],
  ['m.team.example', 'team.example'],
  ['http://team.example', 'team.example'],
  ['team.example/m.page/', 'team.example/m.page'],
])('%s is %s', (address, host) => {
  expect(cleanHost(address)).toBe(host);
});
