/** The one code that this back-end sends, so that nobody has to look it up. */
export const CODE = '123456';

/** Mails and text messages. Nothing leaves: they stand at /messages, the newest first. */
export class Messages {
  readonly sent: { to: string; text: string; at: Date }[] = [];

  send(to: string, text: string): void {
    this.sent.unshift({ to, text, at: new Date() });
  }
}
