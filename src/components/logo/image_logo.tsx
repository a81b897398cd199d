import { useEffect } from 'react';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { keepPictures } from '@/platform/kept_pictures';
import { ForeignPicture } from '../data_saver/data_saver';
import { Text } from '../text/text';
import { useNotifier } from '../use_provider';

/** The partner's logo, once the content service has named it. Their name stands in for a logo that got lost. */
export function ImageLogo({ height, className }: { height: number; className?: string }) {
  const src = useNotifier(CMSLogosConfig.changes, () => CMSLogosConfig.logo);
  useEffect(() => void keepPictures('logo', [src]), [src]);
  const name = <Text style="headingS16_20">{CMSConfig.siteName}</Text>;
  return (
    src && (
      <ForeignPicture
        src={src}
        standIn={name}
        alt={CMSConfig.siteName}
        height={height}
        className={className}
      />
    )
  );
}
