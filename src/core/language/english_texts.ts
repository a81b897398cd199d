const areas = import.meta.glob<Record<string, string>>('./english/*.json', {
  eager: true,
  import: 'default',
});

/** English texts, for when no others are to be had. They are heavy: import this file only on demand. */
export const englishTexts: Readonly<Record<string, string>> = Object.assign({}, ...Object.values(areas));
