/** One line in the developer's log. Give no secrets, no whole addresses: a query can carry a token. */
export function log(name: string, message: string, error?: unknown): void {
  // biome-ignore lint/suspicious/noConsole: this is the one place that writes to the console
  console.warn(`[${name}] ${message}`, ...(error === undefined ? [] : [error]));
}
