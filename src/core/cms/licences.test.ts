/*
 * Tests how seals are read from a script, and how the provider publishes licences in two steps.
 * `RequestSystem.get` is replaced by a spy, so the answers come from the test.
 */
import { expect, it, vi } from 'vitest';
import { CMSConfig } from '../config/cms_config';
import { Failure, Success } from '../http/api_result';
import { RequestSystem } from '../http/request_system';
import { cmsLicences, readSeal } from './licences';

const SCRIPT = `a("https://verification.seals.org/validate?domain=" + d + "&seal_id=12ab" + "&stamp=34cd");
b(".snippet.seals.org/sealassets/9f-" + d + "-name.svg?status=valid")`;

it('takes from a script where a seal and its confirmation lie, and nothing from half of one', () => {
  expect(readSeal(SCRIPT, '77', 'seal', 'team.example')).toEqual({
    pdf: 'https://verification.seals.org/validate?domain=team.example&seal_id=12ab&stamp=34cd',
    asset: 'https://77.snippet.seals.org/sealassets/9f-team.example-name.svg?status=valid',
  });
  // Without "&stamp" one of the five patterns finds nothing, and a single gap makes the whole seal
  // null.
  expect(readSeal(SCRIPT.replace('&stamp', ''), '77', 'seal', 'team.example')).toBeNull();
});

it('shows the marks at once, and a seal when its authority has named it', async () => {
  const get = vi.spyOn(RequestSystem, 'get');
  const seal = (id: string) => ({
    type: 'curacao',
    config: { id, provider: 'seal', showOnAuthPopup: 'True' },
  });
  const image = { type: 'image', config: { src: 'a.png' } };
  CMSConfig.setFromMap({
    app: { licences: [[image, seal('1'), seal('../2'), seal('3')], [{ type: 'text' }]] },
  });
  get.mockImplementation(async (address) =>
    address.includes('/1/') ? new Success(SCRIPT) : (new Failure(new Error('no such seal')) as never),
  );
  // Not awaited yet: `load` shows the rows without seals before its first await, so the next line
  // can already see the image.
  const loading = cmsLicences.load();
  expect(cmsLicences.licences.map((row) => row.map(({ type }) => type))).toEqual([['image']]);
  await loading;
  // Seal "3" has failed and is left out; the text has no config, so its row is gone.
  expect(cmsLicences.licences.map((row) => row.map(({ type }) => type))).toEqual([['image', 'curacao']]);
  expect(cmsLicences.authPopupLicences).toHaveLength(1);
  // Seal "../2" is never asked for: its number would lead to another address.
  expect(get.mock.calls.flat().join()).not.toContain('..');
});
