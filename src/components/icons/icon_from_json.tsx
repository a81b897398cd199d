import { type ReactNode, useEffect } from 'react';
import { cmsIcons, iconAddress } from '@/core/cms/cms_icons';
import { SkeletonBlock } from '../skeleton/skeleton';
import { useNotifier } from '../use_provider';
import styles from './icon.module.css';

/** The service of the icons in menus, banners and tabs: the page's own host, unless the build says otherwise. */
const ICONS = import.meta.env.VITE_ICONS || '/partner_icons';

interface IconFromJsonWidgetProps {
  /** Its name at the icon service. */
  icon: string;
  size: number;
  folder?: string;
  /** In place of an icon that can't be had. */
  fallback?: ReactNode;
  className?: string;
}

/** An icon that a partner names, in the colour of the text around it. */
export function IconFromJsonWidget({
  icon,
  size,
  folder = ICONS,
  fallback = null,
  className = '',
}: IconFromJsonWidgetProps) {
  const address = iconAddress(icon, folder);
  useEffect(() => {
    if (address) void cmsIcons.loadIcon(address);
  }, [address]);
  const drawing = useNotifier(cmsIcons, ({ getIcon }) => getIcon(address));
  const hasFailed = useNotifier(cmsIcons, (icons) => icons.hasFailed(address));
  if (!drawing)
    return address && !hasFailed ? <SkeletonBlock width={size} height={size} radius={4} /> : fallback;
  return (
    <svg
      viewBox={drawing.viewBox}
      width={size}
      height={size}
      className={`${styles.icon} ${className}`}
      aria-hidden="true"
    >
      {drawing.paths.map((path) => (
        <path key={path} d={path} />
      ))}
    </svg>
  );
}
