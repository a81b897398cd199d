import { DataSaverImagePlaceholder, ForeignPicture } from '@/components/data_saver/data_saver';
import { lazyModule } from '@/components/icons/lazy_module';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import type { CMSBannerModel } from '@/core/cms/banners';

/** Few banners are icons. */
const useIcons = lazyModule(() => import('@/components/icons/icon_from_json'));

const ICON_SIZE = 30;

/** Until the code is there, the icon looks as it does while its drawing is on the way. */
function BannerIcon(look: { icon: string; className?: string }) {
  const Icon = useIcons()?.IconFromJsonWidget;
  if (!Icon) return <SkeletonBlock width={ICON_SIZE} height={ICON_SIZE} radius={4} />;
  return <Icon size={ICON_SIZE} {...look} />;
}

interface CmsBannerImageWidgetProps {
  banner: CMSBannerModel;
  className?: string;
  /** Width by height, once it is known. */
  onSize?: (ratio: number) => void;
}

/** What a banner shows: a picture, or an icon that the partner names. */
export function CmsBannerImageWidget({ banner, className, onSize }: CmsBannerImageWidgetProps) {
  const { src, srcType, title } = banner;
  if (srcType === 'icon') return <BannerIcon icon={src} className={className} />;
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
