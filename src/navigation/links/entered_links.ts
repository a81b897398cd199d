/*
 * Merges what the features' `links.ts` export into two tables, one by link type and one by
 * address, when the module loads.
 */
import type { AddressOpeners, LinkOpeners } from './links';

const features = Object.values(
  import.meta.glob<{ links?: LinkOpeners; addresses?: AddressOpeners }>('../../features/*/links.ts', {
    eager: true,
  }),
);

/**
 * Where two features enter the same key, the later one in the glob's order replaces the earlier.
 */
export const links: LinkOpeners = Object.assign({}, ...features.map((feature) => feature.links));

export const addresses: AddressOpeners = Object.assign({}, ...features.map((feature) => feature.addresses));
