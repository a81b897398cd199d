import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

function open({ id, name }: { id?: unknown; name?: unknown }): unknown {
  const pageId = Number(id);
  return pageId > 0 && MainNavigator.push('InformationDetailPage', { pageId, title: String(name ?? '') });
}

export const links: LinkOpeners = { content: open, page: open };

export const addresses: AddressOpeners = { 'information/:id': open, 'information/:id/:name': open };
