export const UrlValidator = {
  /** An address that names something: a host alone shows no picture. */
  isUrlValid: (text: string): boolean =>
    text.replace(/^([a-z][a-z\d+.-]*:)?(\/\/[^/?#]*)?/i, '').startsWith('/'),
};
