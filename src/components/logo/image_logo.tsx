import { useEffect } from 'react';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { keepPictures } from '@/platform/kept_pictures';
import { ForeignPicture } from '../data_saver/data_saver';
import { Text } from '../text/text';
import { useNotifier } from '../use_provider';

/** The partner's logo, once the content service has named it. Their name stands in for one that got lost, or isn't there. */
export function ImageLogo({ height }: { height: number }) {
  const src = useNotifier(CMSLogosConfig.changes, () => CMSLogosConfig.logo);
  const isKnown = useNotifier(CMSLogosConfig.changes, () => CMSLogosConfig.isKnown);
  useEffect(() => void keepPictures('logo', [src]), [src]);
  const name = (
    <Text style="headingS16_20" maxLines={2}>
      {CMSConfig.siteName}
    </Text>
  );
  return isKnown && <ForeignPicture src={src} standIn={name} alt={CMSConfig.siteName} height={height} />;
}
