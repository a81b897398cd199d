import type { LinkOpeners } from './links';

const features = import.meta.glob<LinkOpeners>('../../features/*/links.ts', { eager: true, import: 'links' });

export const links: LinkOpeners = Object.assign({}, ...Object.values(features));
