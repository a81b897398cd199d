import type { JsonMap } from '../json';
import { Subject } from '../subject';
import { loadErrorKeys } from './error_keys';
import { type CustomOrbelAnswer, emptyAnswer, handlingError, madeUpError } from './orbel_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

await loadErrorKeys();

type Reply = JsonMap | ((request: OrbelRequest) => JsonMap);

const isNamed = ({ command, rid }: OrbelRequest, name: string): boolean =>
  command === name || rid === name || rid?.startsWith(`${name}#`) === true;

/**
 * A back-end for tests. It answers as told, by hand or by itself, and remembers what was sent. Tests name a request
 * by its command, or by its rid as the feature writes it.
 */
export class ScriptedOrbel implements Orbel {
  readonly channelStream = new Subject<CustomOrbelAnswer>();
  readonly sinkSendCommand = { next: (request: OrbelRequest): void => this.receive(request) };
  inSession = true;
  readonly sent: OrbelRequest[] = [];
  /** The subscriptions that are held at the moment: a request's name by its subid. */
  readonly held = new Map<string, string>();
  private readonly unanswered = new Set<string>();
  private count = 0;

  /** `replies`: the data of answers that come by themselves, a moment after the request. */
  constructor(private readonly replies: Record<string, Reply> = {}) {}

  asked(name: string): OrbelRequest[] {
    return this.sent.filter((request) => isNamed(request, name));
  }

  /** Answers the latest request of this name. Any code but 0 refuses it. */
  answer(name: string, data: JsonMap = {}, code = 0): void {
    const request = this.asked(name).at(-1);
    if (!request?.rid) throw new Error(`Nobody waits for ${name}`);
    this.say(request.rid, data, code);
  }

  /** Answers a subscription with all that there is. */
  feed(name: string, tree: JsonMap): void {
    const subid = this.hold(name);
    this.answer(name, { subid, data: tree });
  }

  /** Sends changes to whoever holds a subscription of this name. */
  push(name: string, changes: JsonMap): void {
    for (const [subid, held] of this.held) if (held === name) this.say('0', { [subid]: changes });
  }

  /** The subid of a new subscription, for answers that a test makes itself. */
  hold(name: string): string {
    const subid = `subid ${++this.count}`;
    this.held.set(subid, name);
    return subid;
  }

  /** A new session after a lost one. */
  reconnect(): void {
    this.held.clear();
    for (const rid of this.unanswered) this.channelStream.next(madeUpError(rid, 'noAnswer'));
    this.unanswered.clear();
    this.channelStream.next(emptyAnswer('RECONNECT'));
  }

  private receive(request: OrbelRequest): void {
    this.sent.push(request);
    const { rid, params } = request;
    if (request.command === 'unsubscribe') this.held.delete(String(params.subid));
    // Without a session the request waits, and leaves with the next one.
    if (rid && this.inSession) this.unanswered.add(rid);
    const [, reply] = Object.entries(this.replies).find(([name]) => isNamed(request, name)) ?? [];
    if (!reply || !rid) return;
    queueMicrotask(() => this.say(rid, typeof reply === 'function' ? reply(request) : reply));
  }

  /**
   * Sends any answer, also one that nobody has asked for. It goes over text, as on the line: whoever
   * stores an answer may change it.
   */
  say(rid: string, data: JsonMap, code = 0): void {
    this.unanswered.delete(rid);
    this.channelStream.next(handlingError(JSON.parse(JSON.stringify({ code, rid, data }))));
  }
}
