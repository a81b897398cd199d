const areas = import.meta.glob<Record<string, string>>('../../../sandbox/texts/en/*.json', {
  eager: true,
  import: 'default',
});

/** For when no others are to be had. Heavy: import this file only on demand. */
export const englishTexts: Readonly<Record<string, string>> = Object.assign({}, ...Object.values(areas));
