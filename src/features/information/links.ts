import { asText } from '@/core/json';
import { asWords } from '@/core/words';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

/** Without a title the page has that of the partner's document. */
function open(id: unknown, title = ''): unknown {
  const pageId = Number(id);
  if (pageId > 0) return MainNavigator.push('InformationDetailPage', { pageId, title });
  const slug = asText(id);
  return /^[a-z][\w-]*$/i.test(slug) && MainNavigator.push('InformationDetailPage', { slug, title });
}

const ofPartner: LinkOpeners['page'] = ({ id, name }, { isForeign }) =>
  open(id, isForeign ? '' : asWords(name));

export const links: LinkOpeners = { content: ofPartner, page: ofPartner };

// Without the title from the address: anybody can put words there, and they would stand above the partner's terms.
const ofAddress: AddressOpeners[string] = ({ id }) => open(id);

export const addresses: AddressOpeners = {
  'information/:id': ofAddress,
  'information/:id/:name': ofAddress,
};
