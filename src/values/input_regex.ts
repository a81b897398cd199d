export const RegexHelper = {
  /** What an amount field lets through: no leading zeros, at most two decimals. */
  money: /^(0|[1-9]\d*)(\.\d{0,2})?/,
  /** The numbered placeholders of translated texts: {0}. */
  curlyBracketsWithNumber: /\{(\d+)\}/g,
};
