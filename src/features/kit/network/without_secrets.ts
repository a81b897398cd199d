/** The names whose values are hidden. Rather one too many: nobody misses the code of a country. */
const SECRET = /pass|token|code|secret|auth|key|hash|pin|card|cvv|iban|account|doc|answer|captcha/i;
const MASK = '•••';

/** A message as text, without what would let somebody in or pay. */
export const withoutSecrets = (message: object): string =>
  JSON.stringify(message, (key, value) =>
    SECRET.test(key) && (typeof value === 'string' || typeof value === 'number') ? MASK : value,
  );

export function withoutSecretsInQuery(address: string): string {
  const { origin, pathname, searchParams } = new URL(address);
  const query = [...searchParams].map(([key, value]) => `${key}=${SECRET.test(key) ? MASK : value}`);
  return [origin + pathname, ...query].join(' ');
}
