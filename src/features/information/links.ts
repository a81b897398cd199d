import type { JsonMap } from '@/core/json';
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

function openPage({ id, name }: JsonMap): void {
  const pageId = Number(id);
  if (pageId) void MainNavigator.push('InformationDetailPage', { pageId, title: String(name ?? '') });
}

export const links: LinkOpeners = { content: openPage, page: openPage };
