const areas = import.meta.glob<Record<string, string>>('./english/*.json', {
  eager: true,
  import: 'default',
});

/** For when no others are to be had. Heavy: import this file only on demand. */
export const englishTexts: Readonly<Record<string, string>> = Object.assign({}, ...Object.values(areas));
