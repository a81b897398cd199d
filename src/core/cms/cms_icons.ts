import { RequestSystem } from '../http/request_system';
import { asList, asMap, asText } from '../json';
import { ChangeNotifier } from '../notifier';

/** A drawing of an icon service: a view box, and the paths in it. */
export interface CmsIcon {
  viewBox: string;
  paths: readonly string[];
}

/** After how long an icon that couldn't be had is asked for again. */
const RETRY_MS = 60_000;

function readIcon(body: unknown): CmsIcon {
  const { paths, viewBox, 'view-box': otherViewBox } = asMap(body);
  const drawn = asList(paths).filter((path) => typeof path === 'string');
  if (!drawn.length) throw new TypeError('an icon without paths');
  return { paths: drawn, viewBox: asText(viewBox) || asText(otherViewBox) || '0 0 1024 1024' };
}

/** Icons that partners name: each is fetched once, whoever shows it. */
class CmsIconProvider extends ChangeNotifier {
  /** By address. Null while an icon is under way. */
  private readonly icons = new Map<string, CmsIcon | null>();
  /** From when on an icon that has failed is asked for again, by `performance.now()`. */
  private readonly retryAt = new Map<string, number>();

  getIcon = (address: string): CmsIcon | null => this.icons.get(address) ?? null;

  hasFailed = (address: string): boolean => this.retryAt.has(address);

  async loadIcon(address: string): Promise<void> {
    if (this.icons.has(address) || performance.now() < (this.retryAt.get(address) ?? 0)) return;
    this.icons.set(address, null);
    const { data, error } = await RequestSystem.get(address, { decoder: readIcon });
    if (error) {
      this.icons.delete(address);
      this.retryAt.set(address, performance.now() + RETRY_MS);
    } else {
      this.icons.set(address, data);
      this.retryAt.delete(address);
    }
    this.notifyListeners();
  }
}

export const cmsIcons = new CmsIconProvider();

/** The address of an icon, in a `folder` with or without a "/" at its end. Empty for no icon. */
export const iconAddress = (icon: string, folder: string): string =>
  icon.trim() && `${folder.trim().replace(/\/+$/, '')}/${encodeURIComponent(icon.trim())}.json`;
