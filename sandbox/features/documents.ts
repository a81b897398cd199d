/*
 * Answers requests for configuration, content, texts and currencies. Documents shared by the
 * sandbox are read when asked for, so what other features merge into them shows up. Content
 * requests try the fixed documents first and then the handler entered under the page's name, whose
 * titles are translated.
 */
import { translateTitles } from '../content/translate_titles';
import { EDITION, withOrigin } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { CURRENCIES } from '../core/sums';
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
    // English lies underneath, so a text missing in the chosen language still appears.
    return language && { ...texts('en'), ...texts(language.short) };
  });

  const fixed: Record<string, Json> = {
    [`eng/${partner}/projects/1/settings`]: documents.settings,
    [`eng/${partner}/platforms/1/layouts/pageBuilderCssConfig`]: documents.pageStyles,
    [`${partner}/logos`]: documents.logos,
  };
  routes.set('cms', async ([, , , ...path], request, origin) => {
    // In one of their two spellings, the casino's addresses name "casino" before the partner.
    if (path[1] === 'casino') path.splice(1, 3, 'partners', path[3] ?? '', 'casino');
    // The handler's name is the fourth segment. `eng/casino/x/7/games` has by now become
    // `eng/partners/7/casino/games`, which gives `casino` and leaves `games` for the handler.
    const [language = '', , , name = '', ...rest] = path;
    const document = fixed[path.join('/')];
    if (document) return withOrigin(document, origin);
    return translateTitles(await content.get(name)?.(rest, request, origin), language);
  });

  orbel.sources.set('config.currency', ({ where }) => {
    const { currency } = where as { currency: { iso_long: { '@in': string[] } } };
    const all = Object.entries(CURRENCIES).map(([name, own], i) => {
      return { id: i + 1, name, iso_long: name, ...own };
    });
    // Filtering comes after numbering, so the third currency keeps id 3 even when it is asked for
    // alone.
    const asked = all.filter(({ name }) => currency.iso_long['@in'].includes(name));
    return { data: { currency: Object.fromEntries(asked.map((one) => [one.id, one])) } };
  });
}
