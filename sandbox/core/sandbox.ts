import { readdirSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { BonusBook } from '../bonuses/bonus_book';
import { createQueryEngine, type QueryEngine } from '../line/query';
import { createWorld, type World, type WorldOptions } from '../line/world';
import { Accounts } from './accounts';
import { createDocuments, type Documents, proofOf } from './documents';
import { type Body, notFound, refuse, sendAnswer } from './http';
import { Messages } from './messages';
import { type Json, OrbelServer } from './orbel';

type Handler = (request: IncomingMessage, response: ServerResponse) => unknown;

/** Gives a `Body`, or what is sent as JSON; undefined is "not found". */
export type Route = (path: string[], request: IncomingMessage, origin: string) => unknown;

export interface SandboxOptions {
  world?: Partial<WorldOptions>;
  /** Serves the client's own files. */
  client?: Handler;
}

/** Behind a proxy the sandbox must be told its addresses: ORIGIN=https://bet.example, FRAMES_ORIGIN for frames. */
const { ORIGIN = '', FRAMES_ORIGIN = '' } = process.env;
const OUTSIDE = { client: ORIGIN.replace(/\/$/, ''), frames: FRAMES_ORIGIN.replace(/\/$/, '') };
if (OUTSIDE.client && !OUTSIDE.frames) {
  throw new Error(
    'With ORIGIN, FRAMES_ORIGIN has to name another host that leads here: pages in frames need it.',
  );
}

const TICK_MS = 250;
const MOST_MS = 5_000;

/**
 * The stand-in back-end. Each file of `sandbox/features` exports a function `enter` that takes the sandbox and adds
 * a feature's commands, sources, routes, parts of documents and control operations.
 */
export class Sandbox {
  readonly server: Server = createServer((request, response) =>
    // A request that fails must not end the back-end for everybody.
    this.handle(request, response).catch((error) => refuse(response, error)),
  );
  readonly world: World;
  readonly engine: QueryEngine;
  readonly documents: Documents = createDocuments();
  readonly accounts = new Accounts(this.documents);
  readonly bonuses = new BonusBook(this.accounts);
  readonly messages = new Messages();
  readonly orbel = new OrbelServer(this.server, () => this.documents.session, proofOf);
  /** By the first piece of the path. */
  readonly routes = new Map<string, Route>();
  /** By the name before the server's own: "statistics" for http://statistics.localhost. */
  readonly hosts = new Map<string, Route>();
  /** The partner's pictures, as SVG, by the path under which documents name them. */
  readonly pictures = new Map<string, string>();
  /** Groups of banners, by the names under which pages ask for them. */
  readonly banners = new Map<string, () => unknown>();
  /** The icons of the partner's icon service, by name. */
  readonly icons = new Map<string, { paths: readonly string[]; viewBox: string }>();
  /** Pictures that are drawn when first asked for, by the first piece of their path. */
  readonly painters = new Map<string, (name: string) => Promise<Body | undefined>>();
  /** What the content service has in each language, by the piece of the path that follows the partner: "forms". */
  readonly content = new Map<string, Route>();
  /** What tests and developers may do here, by name. Also at POST /control/<name> with the parameters as JSON. */
  readonly control = new Map<string, (params: Json) => unknown>();
  /** Routes whose answers fail with this status, or never come with 0. */
  readonly httpFaults = new Map<string, number>();
  /** Closes what features have open beside the server's own connections. */
  readonly atEnd: (() => void)[] = [];
  private timer: NodeJS.Timeout | undefined;

  constructor(private readonly options: SandboxOptions = {}) {
    this.world = createWorld({ seed: 1, full: 2, ...options.world });
    this.engine = createQueryEngine(this.world);
  }

  static async start(port: number, options?: SandboxOptions): Promise<Sandbox> {
    const sandbox = new Sandbox(options);
    const folder = new URL('../features/', import.meta.url);
    // Tests and folders may lie beside the features.
    const files = readdirSync(folder).filter((file) => /^\w+\.ts$/.test(file));
    for (const file of files) {
      const feature: { enter(sandbox: Sandbox): void } = await import(new URL(file, folder).href);
      feature.enter(sandbox);
    }
    for (const complete of sandbox.documents.atLast) complete();
    await new Promise<void>((resolve, reject) => {
      sandbox.server.once('error', reject).listen(port, resolve);
    });
    let last = Date.now();
    sandbox.timer = setInterval(() => {
      const now = Date.now();
      // After a night's sleep of the machine, the world doesn't play the whole night at once.
      sandbox.world.advance(Math.min(now - last, MOST_MS));
      last = now;
    }, TICK_MS);
    return sandbox;
  }

  private get port(): number {
    return (this.server.address() as AddressInfo).port;
  }

  get origin(): string {
    return OUTSIDE.client || `http://localhost:${this.port}`;
  }

  /** The same server by another name, so that pages in frames can't reach into the client. */
  get framesOrigin(): string {
    return OUTSIDE.frames || `http://127.0.0.1:${this.port}`;
  }

  async stop(): Promise<void> {
    clearInterval(this.timer);
    this.orbel.dropAll();
    for (const end of this.atEnd) end();
    this.server.closeAllConnections();
    await new Promise((resolve) => this.server.close(resolve));
  }

  private async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const [first = '', ...path] = new URL(`http://sandbox${request.url}`).pathname.split('/').slice(1);
    const host = this.hosts.get(request.headers.host?.split('.')[0] ?? '');
    if (host) return void sendAnswer(response, await host([first, ...path], request, ''));
    const fault = this.httpFaults.get(first);
    if (fault === 0) return;
    if (fault) return void response.writeHead(fault).end();
    const route = this.routes.get(first);
    if (!route) {
      this.options.client ? await this.options.client(request, response) : notFound(response);
      return;
    }
    const answer = await route(path, request, OUTSIDE.client || `http://${request.headers.host}`);
    if (answer === undefined) notFound(response);
    else await sendAnswer(response, answer);
  }
}
