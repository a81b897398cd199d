/** The one code that this back-end sends, so that nobody has to look it up. */
export const CODE = '123456';
export const CODE_SECONDS = 60;
const WRONG_CODE = 2474;
const CODE_EXPIRED = 2476;

const plain = (name: unknown) => String(name).toLowerCase().replace(/[\s+]/g, '');

/** Mails and text messages. Nothing leaves: they stand at /messages, the newest first. */
export class Messages {
  readonly sent: { to: string; text: string; at: Date }[] = [];
  /** Until when the code of each receiver is good, by its purpose. */
  private readonly ends = new Map<string, number>();

  send(to: string, text: string): void {
    this.sent.unshift({ to, text, at: new Date() });
  }

  /** `names`: what else the receiver goes by. */
  sendCode(purpose: number, to: string, ...names: unknown[]): void {
    this.send(to, `Your code is ${CODE}.`);
    const end = Date.now() + CODE_SECONDS * 1_000;
    for (const name of [to, ...names]) if (name) this.ends.set(`${purpose} ${plain(name)}`, end);
  }

  /** The error code that refuses a confirmation code, or 0. A code is good only for who has been sent one, and for what. */
  codeFault(purpose: number, code: unknown, ...names: unknown[]): number {
    const endOf = (name: unknown) => (name ? (this.ends.get(`${purpose} ${plain(name)}`) ?? 0) : 0);
    const end = Math.max(0, ...names.map(endOf));
    if (code !== CODE || !end) return WRONG_CODE;
    return Date.now() < end ? 0 : CODE_EXPIRED;
  }
}
