/*
 * Adds the footer, the social links, the licence seals and the default minimum age to the shared
 * settings, and stores the seal drawings among the pictures.
 */
import { SEALS } from '../content/seals';
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

const link = (network: string) => ({ network, url: { default: `https://${network}.example/sandbox` } });

/** What stands at the foot of the example partner's home page. */
export function enter({ documents, pictures }: Sandbox): void {
  const licences = SEALS.map((svg, i) => {
    // The index has to agree with `src` below: seal 0 is stored as `home/seal-0.svg` and shown
    // from `/media/home/seal-0.svg`.
    pictures.set(`home/seal-${i}.svg`, svg);
    return { type: 'image', config: { src: `/media/home/seal-${i}.svg`, href: '' } };
  });
  merge(documents.settings, {
    app: {
      footer: { showAgeRestriction: true, showAgeRestrictionMessage: true, copyrightSince: 2019 },
      socialIcons: ['instagram', 'youtube', 'telegram', 'whatsapp', 'tiktok'].map(link),
      licences: [licences],
    },
    userAuthentication: { registration: { minimumAllowedAgeByCountry: { default: '18' } } },
  });
}
