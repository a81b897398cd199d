/** HomeTeamID → HOME_TEAM_ID, IBANCheckError → IBAN_CHECK_ERROR: how the keys of texts write a name. */
export const toTextKey = (name: string): string =>
  name.replace(/[a-z\d](?=[A-Z])|[A-Z](?=[A-Z][a-z])/g, '$&_').toUpperCase();

/** homeTeamId → home_team_id. A text with an underscore counts as converted. */
export const toSnakeCase = (text: string): string =>
  text.includes('_') ? text : text.replace(/[a-z\d](?=[A-Z])/g, '$&_').toLowerCase();

export const capitalize = (text: string): string =>
  text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** Fills the matches of `pattern` with `values` in turn; those without a value stay. */
export function replacePlaceholders(text: string, values: readonly string[], pattern: RegExp): string {
  const rest = values.values();
  return text.replace(pattern, (placeholder) => rest.next().value ?? placeholder);
}

/** More lines than anybody can pay for: a hundred selections make numbers of twenty digits. */
const MOST_COUNTED = 99_999;

/** How often: "x6". */
export const toTimes = (count: number): string => (count > MOST_COUNTED ? `x${MOST_COUNTED}+` : `x${count}`);

/** Decodes a piece of an address. One that is badly written, as with a bare "%", stays as it is. */
export function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}

export const toHex = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
