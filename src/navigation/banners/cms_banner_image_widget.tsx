import { DataSaverImagePlaceholder, ForeignPicture } from '@/components/data_saver/data_saver';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import type { CMSBannerModel } from '@/core/cms/banners';

interface CmsBannerImageWidgetProps {
  banner: CMSBannerModel;
  className?: string;
  /** Width by height, once it is known. */
  onSize?: (ratio: number) => void;
}

/** What a banner shows: a picture, or an icon that the partner names. */
export function CmsBannerImageWidget({ banner, className, onSize }: CmsBannerImageWidgetProps) {
  const { src, srcType, title } = banner;
  if (srcType === 'icon') return <IconFromJsonWidget icon={src} size={30} className={className} />;
  return (
    <ForeignPicture
      src={src}
      standIn={<DataSaverImagePlaceholder drawing="banner" title={title} />}
      className={className}
      onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
        naturalHeight > 0 && onSize?.(naturalWidth / naturalHeight)
      }
    />
  );
}
