import { CMSConfig } from '@/core/config/cms_config';

/** The host of the logos: the page's own, unless the build says otherwise. */
const HOST = import.meta.env.VITE_STATISTICS_IMAGES || '/statistics';

const bucket = (id: number, size: number) => Math.floor(id / size);

export const competitionLogoUrl = (id: number): string => `${HOST}/images/c/b/${bucket(id, 2000)}/${id}.png`;

export const teamLogoUrl = (id: number, isAway: boolean): string =>
  CMSConfig.showTeamLogos
    ? `${HOST}/images/e/b/${bucket(id, 2000)}/${id}.png`
    : `${HOST}/images/sh/${bucket(id, 500)}/${isAway ? 2 : 1}-${id}.png`;
