import { useEffect } from 'react';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { keepPictures } from '@/platform/kept_pictures';
import { useNotifier } from '../use_provider';

/** The partner's logo, once the content service has named it. */
export function ImageLogo({ height, className }: { height: number; className?: string }) {
  const src = useNotifier(CMSLogosConfig.changes, () => CMSLogosConfig.logo);
  useEffect(() => void keepPictures('logo', [src]), [src]);
  return src && <img src={src} alt={CMSConfig.siteName} height={height} className={className} />;
}
