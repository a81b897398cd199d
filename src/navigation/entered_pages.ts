import { pages as choosers } from './choosers/pages';
import { pages as dialogs } from './dialog/pages';
import type { PageEntries } from './pages';

const features = import.meta.glob<PageEntries>('../features/*/pages.ts', { eager: true, import: 'pages' });

/** Every page that features have entered. The table names most files of the client, so it has a file of its own. */
export const pages: PageEntries = Object.assign({}, dialogs, choosers, ...Object.values(features));
