import { createHash, randomUUID } from 'node:crypto';
import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';

export type Json = Record<string, unknown>;
export type Push = (changes: Json) => void;

/** The code that refuses parameters which make no sense. */
export const WRONG_INPUT = 2099;
/** What pages put around names to keep their order. Here nothing is called so. */
const UNSEEN_MARKS = /[\u200e\u200f\u2066-\u2069]/;

/** Answers with a code other than 0. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    readonly data: Json = {},
  ) {
    super(`refused with ${code}`);
  }
}

/** As some back-ends write: flags as 1 and 0, and a number for each text that looks like one. */
function inNumbers(_: string, value: unknown): unknown {
  const isNumber = typeof value === 'string' && String(Number(value)) === value;
  return typeof value === 'boolean' || isNumber ? Number(value) : value;
}

/** One connected client and its session. */
export class Client {
  readonly sid = randomUUID();
  /** What the features keep for this session: who is logged in, for instance. */
  readonly state = new Map<string, unknown>();
  language = 'eng';
  /** The name by which a device can be known again; empty where it gives none. */
  device = '';
  /** Has shown that it is the partner's own client. Nobody logs in before that. */
  isProven = false;
  /** The line swallows everything both ways, and nobody is told: phones that change networks leave such lines. */
  isCutOff = false;
  private readonly subscriptions = new Map<string, () => void>();

  constructor(
    private readonly socket: WebSocket,
    private readonly lateness: () => number,
    private readonly writesNumbers: () => boolean = () => false,
  ) {
    socket.on('close', () => {
      for (const end of this.subscriptions.values()) end();
      this.subscriptions.clear();
    });
  }

  send(rid: string, data: unknown, code = 0): void {
    if (this.isCutOff) return;
    const text = JSON.stringify({ code, rid, data }, this.writesNumbers() ? inNumbers : undefined);
    const ms = this.lateness();
    if (ms) setTimeout(() => this.socket.send(text), ms);
    else this.socket.send(text);
  }

  /** Starts a subscription; its `subid` and `data` belong into the answer. */
  subscribe<T>(start: (push: Push) => { data: T; end(): void }): { subid: string; data: T } {
    const subid = randomUUID();
    const { data, end } = start((changes) => this.send('0', { [subid]: changes }));
    this.subscriptions.set(subid, end);
    return { subid, data };
  }

  unsubscribe(subid: string): void {
    this.subscriptions.get(subid)?.();
    this.subscriptions.delete(subid);
  }

  drop(): void {
    this.socket.terminate();
  }

  /** While the server reads nothing, what the client sends piles up on the way, as on a slow line. */
  read(isReading: boolean): void {
    if (isReading) this.socket.resume();
    else this.socket.pause();
  }
}

export type Command = (params: Json, client: Client) => unknown;

/** The socket side of the back-end: sessions, commands by name, and the sources that "get" reads from. */
export class OrbelServer {
  readonly clients = new Set<Client>();
  readonly commands = new Map<string, Command>();
  readonly sources = new Map<string, Command>();
  /** Codes that the next requests of a command are refused with; null: they stay without an answer. */
  readonly faults = new Map<string, (number | null)[]>();
  /** Commands that break down the next time, after they have been carried out. */
  readonly breakdowns = new Set<string>();
  /** How many milliseconds late the next answers to a command come. What follows them isn't held up. */
  readonly delays = new Map<string, number[]>();
  /** How many milliseconds late everything comes: a browser that plays a slow network leaves sockets out. */
  roundTrip = 0;
  /** Whether answers are written as by some other back-ends, see `inNumbers`. */
  writesNumbers = false;
  /** While false, connections are closed as they come. */
  accepting = true;

  constructor(
    server: Server,
    private readonly sessionData: () => Json,
    private readonly hashOf: (sid: string) => string,
  ) {
    this.commands.set('get', (params, client) => {
      const source = this.sources.get(String(params.source));
      if (!source) throw new Refusal(16);
      return source(params, client);
    });
    this.commands.set('unsubscribe', ({ subid }, client) => client.unsubscribe(String(subid)));
    this.commands.set('unsubscribe_bulk', ({ subids }, client) => {
      for (const subid of Array.isArray(subids) ? subids : []) client.unsubscribe(String(subid));
    });
    this.commands.set('validate_recaptcha', ({ m_hash }, client) => {
      client.isProven = this.isProof(client, m_hash);
      if (!client.isProven) throw new Refusal(29);
    });
    this.commands.set('store_user_identification_token', () => ({}));

    const sockets = new WebSocketServer({ noServer: true });
    server.on('upgrade', (request: IncomingMessage, socket, head) => {
      if (request.url !== '/orbel') return;
      if (!this.accepting) return socket.destroy();
      sockets.handleUpgrade(request, socket, head, (ws) => this.welcome(ws));
    });
  }

  /** Each session has a check value of its own. */
  isProof = (client: Client, hash: unknown): boolean => hash === this.hashOf(client.sid);

  cutOffAll(): void {
    for (const client of this.clients) client.isCutOff = true;
  }

  readAll(isReading: boolean): void {
    for (const client of this.clients) client.read(isReading);
  }

  dropAll(): void {
    for (const client of this.clients) client.drop();
  }

  private welcome(socket: WebSocket): void {
    const client = new Client(
      socket,
      () => this.roundTrip,
      () => this.writesNumbers,
    );
    this.clients.add(client);
    socket.on('close', () => this.clients.delete(client));
    socket.on('error', () => client.drop());
    let open = false;
    let last = Promise.resolve();
    socket.on('message', (text) => {
      if (client.isCutOff) return;
      const request = readRequest(String(text));
      if (!request) return client.drop();
      if (open) {
        // Requests are answered one after another, also where a command waits: a bet must not overtake its login.
        last = last.then(() => this.answer(client, request));
        return;
      }
      // The real back-end, too, takes no other command before a session.
      if (request.command !== 'request_session') return client.drop();
      open = true;
      client.language = String(request.params?.language);
      client.device = String(request.params?.afec ?? '');
      this.openSession(client, String(request.rid));
    });
  }

  private openSession(client: Client, rid: string): void {
    const fault = this.faults.get('request_session')?.shift();
    if (fault === null) return;
    if (fault !== undefined) client.send(rid, {}, fault);
    else client.send(rid, { sid: client.sid, ...this.sessionData() });
  }

  private async answer(client: Client, { command, params, rid }: Request): Promise<void> {
    const fault = this.faults.get(command)?.shift();
    if (fault === null) return;
    const delay = this.delays.get(command)?.shift() ?? 0;
    const say = (data: unknown, code = 0) => {
      if (rid === undefined) return;
      if (delay) setTimeout(() => client.send(rid, data, code), delay);
      else client.send(rid, data, code);
    };
    try {
      if (fault !== undefined) throw new Refusal(fault);
      const run = this.commands.get(command);
      if (!run) throw new Refusal(2);
      if (UNSEEN_MARKS.test(JSON.stringify(params ?? {}))) throw new Refusal(WRONG_INPUT);
      const data = (await run(params ?? {}, client)) ?? {};
      if (this.breakdowns.delete(command)) throw new Refusal(1000);
      say(data);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(command, error);
      const { code, data } = error instanceof Refusal ? error : new Refusal(1000);
      say(data, code);
    }
  }
}

interface Request {
  command: string;
  params?: Json | null;
  rid?: string;
}

function readRequest(text: string): Request | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

export const md5 = (text: string): string => createHash('md5').update(text).digest('hex');
