/**
 * The version of this page, and so of the files that it asks for. What a reload finds again only as it was written
 * stands under a name with the version in it: another one may not understand it.
 */
export const version = globalThis.document?.querySelector<HTMLMetaElement>('meta[name=version]')?.content;
