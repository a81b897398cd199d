import { aList, asList, asMap, asText, type JsonMap } from '../json';

/** One component of a landing page, by the name under which a feature enters its view. */
export interface PageBuilderItem {
  name: string;
  /** The component's own reader gives each key its default. */
  settings: JsonMap;
}

/**
 * How deep rows and columns are followed, which is deeper than any page of a partner: a document that goes on
 * for ever must not end the client.
 */
const MOST_LEVELS = 20;

/** Rows and columns only group: on a phone every component takes the whole width, in the order of the document. */
function flatten(items: unknown, level = 0): PageBuilderItem[] {
  if (level > MOST_LEVELS) return [];
  return asList(items)
    .map(asMap)
    .flatMap(({ type, name, settings, content }) =>
      type === 'ROW' || type === 'COLUMN'
        ? flatten(content, level + 1)
        : [{ name: asText(name), settings: asMap(settings) }],
    );
}

/** Throws for a page without a list. An editor has saved it half written, which doesn't mean that it is empty. */
export function readPageLayout(document: unknown): PageBuilderItem[] {
  const { layout } = asMap(document);
  if (!aList(layout)) throw new TypeError('a page without a list of blocks');
  return flatten(layout);
}
