// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { CasinoUrls } from './casino_urls';

it('knows both places of the catalogue', () => {
  CMSConfig.setFromMap({ cms: { enableFastDb: true } });
  // The empty view leaves no `views/` in the path. The partner comes before `casino` here, but
  // after it without the fast database.
  expect(CasinoUrls.providers('', '5')).toMatch(
    /partners\/\d+\/casino\/platforms\/1\/providers\?category=5$/,
  );
  CMSConfig.setFromMap({});
  expect(CasinoUrls.categories('28')).toMatch(/casino\/partners\/\d+\/platforms\/1\/views\/28\/categories$/);
});
