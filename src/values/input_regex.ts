export const RegexHelper = {
  /** The numbered placeholders of translated texts: {0}. */
  curlyBracketsWithNumber: /\{(\d+)\}/g,
};
