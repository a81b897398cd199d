/** The one code that this back-end sends, so that nobody has to look it up. */
export const CODE = '123456';

const plain = (name: unknown) => String(name).toLowerCase().replace(/[\s+]/g, '');

/** Mails and text messages. Nothing leaves: they stand at /messages, the newest first. */
export class Messages {
  readonly sent: { to: string; text: string; at: Date }[] = [];
  private readonly asking = new Set<string>();

  send(to: string, text: string): void {
    this.sent.unshift({ to, text, at: new Date() });
  }

  /** `names`: what else the receiver goes by. */
  sendCode(to: string, ...names: unknown[]): void {
    this.send(to, `Your code is ${CODE}.`);
    for (const name of [to, ...names]) if (name) this.asking.add(plain(name));
  }

  /** A code is good only for who has been sent one. */
  isCodeOf = (code: unknown, ...names: unknown[]): boolean =>
    code === CODE && names.some((name) => name && this.asking.has(plain(name)));
}
