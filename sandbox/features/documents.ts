import { translateTitles } from '../content/translate_titles';
import { EDITION, withOrigin } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { texts } from '../core/texts';

/** Configuration, content documents, texts and currencies. */
export function enter(sandbox: Sandbox): void {
  const { documents, routes, content, orbel } = sandbox;
  const partner = `partners/${EDITION.siteId}`;

  routes.set('v2', (path, _, origin) =>
    path.join('/') === `mp/prod/${EDITION.siteId}/config.txt`
      ? withOrigin(documents.edition, origin)
      : undefined,
  );
  routes.set('geo', () => documents.geo);
  routes.set('translations', ([, file]) => {
    const languages = (documents.settings.app as Json).availableLanguages as Record<
      string,
      { short: string }
    >;
    const language = languages[file?.replace('.json', '') ?? ''];
    return language && { ...texts('en'), ...texts(language.short) };
  });

  const fixed: Record<string, Json> = {
    [`eng/${partner}/projects/1/settings`]: documents.settings,
    [`eng/${partner}/platforms/1/layouts/pageBuilderCssConfig`]: documents.pageStyles,
    [`${partner}/logos`]: documents.logos,
  };
  routes.set('cms', async ([, , , ...path], request, origin) => {
    // The casino stands before the partner, in one of its two spellings.
    if (path[1] === 'casino') path.splice(1, 3, 'partners', path[3] ?? '', 'casino');
    const [language = '', , , name = '', ...rest] = path;
    const document = fixed[path.join('/')];
    if (document) return withOrigin(document, origin);
    return translateTitles(await content.get(name)?.(rest, request, origin), language);
  });

  const currencies = [
    { id: 1, name: 'EUR', iso_long: 'EUR', rounding: 2, rate: 1 },
    { id: 2, name: 'USD', iso_long: 'USD', rounding: 2, rate: 0.92 },
    { id: 3, name: 'GBP', iso_long: 'GBP', rounding: 2, rate: 1.17 },
    { id: 4, name: 'NVT', iso_long: 'NVT', rounding: 2, rate: 0.5 },
    { id: 5, name: 'JPY', iso_long: 'JPY', rounding: 0, rate: 0.006 },
  ];
  orbel.sources.set('config.currency', () => ({
    data: { currency: Object.fromEntries(currencies.map((currency) => [currency.id, currency])) },
  }));
}
