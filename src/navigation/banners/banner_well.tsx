import type { CSSProperties, ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import type { CMSBannerModel } from '@/core/cms/banners';
import { openAddress } from '../links/open_address';

export const hasLink = ({ deepLinks, href }: Pick<CMSBannerModel, 'deepLinks' | 'href'>): boolean =>
  Boolean(deepLinks?.href.type) || href !== '';

interface BannerWellProps {
  banner: CMSBannerModel;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}

/** A banner that leads to its link when it is tapped. One without a link is only looked at. */
export function BannerWell({ banner, ...box }: BannerWellProps) {
  if (hasLink(banner)) return <BlinkWell {...box} label={banner.title} onTap={() => openAddress(banner)} />;
  return <div {...box} role="img" aria-label={banner.title} />;
}
