// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { ImageLogo } from './image_logo';

it('shows a partner’s name until there is a logo', () => {
  CMSConfig.setFromMap({ app: { siteName: 'Nimbra' } });
  // Even an empty config makes the logo known. Before that `ImageLogo` renders nothing, not even
  // the name.
  CMSLogosConfig.setCMSLogosConfig({});
  render(<ImageLogo height={56} />);
  expect(screen.getByText('Nimbra')).toBeTruthy();
  // The config changes outside React, so `act` has the mounted logo rendered again before the
  // picture is looked up.
  act(() => CMSLogosConfig.setCMSLogosConfig({ data: { logo: { src: '/logo.svg' } } }));
  expect(screen.getByAltText('Nimbra').getAttribute('src')).toBe('/logo.svg');
});
