import { randomUUID } from 'node:crypto';
import { isMap } from '../line/model';
import { Books, bonusSums, type Wallet } from './books';
import type { Documents } from './documents';
import { type Closed, Exclusions, type WeeklyWindow } from './exclusions';
import { Limits, type Product } from './limits';
import { type Client, type Json, type Push, Refusal } from './orbel';
import { isSameText } from './own_fields';

/** The record as the client reads it; an update names only what changed. */
export type Profile = Json & { id: number; username: string; currency: string } & Record<Wallet, number>;

export interface Player {
  readonly id: number;
  password: string;
  readonly profile: Profile;
  /** What a login asks for beside the password. */
  asks?: 'smsCode' | 'secondFactor' | 'newPassword' | undefined;
  /** The purposes for which the player wants to be asked for a code. */
  confirms?: readonly number[];
}

/** One login, over all its connections. Its times are in milliseconds. */
export interface Login {
  readonly id: number;
  readonly player: Player;
  from: number;
  to: number | null;
  readonly source: string;
}

export type NewPlayer = { username: string } & Partial<Pick<Player, 'password' | 'asks'>> & Json;

const TOO_MANY_TRIES = 3000;
const MOST_TRIES = 10;
const PAUSE_MS = 15 * 60_000;
const PROOF_WANTED = 27;
const TOKEN_GONE = 1002;
const NOT_AUTHORIZED = 2047;
const EXCLUDED = 2008;
const NO_BETS = 2413;
const NOT_VERIFIED = 2517;
const LIMIT_REACHED = 2053;

/** The players of this back-end. Each test creates its own, so that no two tests share a balance. */
export class Accounts extends Books {
  readonly players = new Set<Player>();
  readonly limits = new Limits(this.movementsOf, (player) => this.family(player));
  private readonly exclusions = new Exclusions<Player>();
  private readonly tokens = new Map<string, Player>();
  private readonly logins = new Map<string, Login>();
  /** Tokens of players who have given their password, and still owe a code or a new password. */
  private readonly owing = new Set<string>();
  private readonly sessions = new WeakMap<Client, string>();
  private readonly watchers = new Map<Player, Set<Push>>();
  private nextId = 1000;
  private nextLogin = 5_200_000;
  /** Wrong passwords in a row. */
  private readonly tries = new WeakMap<Player, { count: number; last: number }>();
  /** The devices on which a player owes no second step, by their names, and until when. */
  private readonly trusted = new WeakMap<Player, Map<string, number>>();

  constructor(private readonly documents?: Pick<Documents, 'edition'>) {
    super();
    this.create({ username: 'player', balance: 250, casino_balance: 100 });
    this.create({ username: 'empty', balance: 0 });
    this.create({ username: 'code', asks: 'smsCode' });
    this.create({ username: 'second', asks: 'secondFactor' });
    this.create({ username: 'renew', asks: 'newPassword' });
    this.create({ username: 'abroad', is_resident: false });
  }

  /** All other fields go into the player's record. A player of the same name gives way to the new one. */
  create({ username, password = 'sandbox', asks, ...record }: NewPlayer): Player {
    const old = [...this.players].find(({ profile }) => isSameText(profile.username, username));
    if (old) this.players.delete(old);
    const id = this.nextId++;
    const profile = { ...newProfile(username), ...record, id, username };
    const player: Player = {
      id,
      password,
      ...(asks && { asks }),
      // Set last: `record` may be copied from another wallet, with that wallet's `id`.
      profile: { ...profile, ...bonusSums(profile), ...record, id },
    };
    this.players.add(player);
    return player;
  }

  /** By user name, e-mail or phone. */
  find(name: string): Player | undefined {
    // Who has joined in one click has no address: an empty name is nobody's.
    const same = (value: unknown) => name !== '' && isSameText(value, name);
    return [...this.players].find(
      ({ profile }) => same(profile.username) || same(profile.email) || same(profile.phone),
    );
  }

  /** For control operations, which name a player: throws where there is none. */
  named(username: unknown): Player {
    const player = this.find(String(username));
    if (!player) throw new Error(`There is no player ${username}.`);
    return player;
  }

  /** Who is logged in on this connection. */
  playerOf(client: Client): Player | undefined {
    return this.isOwing(client) ? undefined : this.comerOf(client);
  }

  /** Who is logged in on this connection, or has given the password and still owes a code or a new password. */
  requireComer(client: Client): Player {
    return this.comerOf(client) ?? this.requirePlayer(client);
  }

  isOwing = (client: Client): boolean => this.owing.has(this.sessions.get(client) ?? '');

  /** The player has given what the login asked for beside the password. */
  complete = (client: Client): boolean => this.owing.delete(this.sessions.get(client) ?? '');

  /** Who is logged in on this connection. Refuses the command where nobody is, and players who are excluded. */
  requirePlayer(client: Client): Player {
    const player = this.playerOf(client);
    const isGone = this.sessions.has(client) && !this.isOwing(client);
    if (!player) throw new Refusal(isGone ? TOKEN_GONE : NOT_AUTHORIZED);
    if (this.isExcluded(player)) throw new Refusal(EXCLUDED);
    return player;
  }

  /** Also for commands that ask a logged-in player for the password again: their wrong tries count, too. */
  isRight(player: Player, password: unknown): boolean {
    const { count, last } = this.tries.get(player) ?? { count: 0, last: 0 };
    const isOver = Date.now() - last > PAUSE_MS;
    if (count >= MOST_TRIES && !isOver) throw new Refusal(TOO_MANY_TRIES);
    if (player.password === password) return this.tries.delete(player) || true;
    this.tries.set(player, { count: isOver ? 1 : count + 1, last: Date.now() });
    return false;
  }

  /** Wrong tries at the old password say nothing of the new one, and only `device` stays logged in. */
  renewPassword(player: Player, password: unknown, device?: Client): void {
    player.password = String(password);
    this.tries.delete(player);
    this.endSessions(player, device);
  }

  trust(player: Player, { device }: Client, ms: number): void {
    if (device) this.trusted.set(player, new Map(this.trusted.get(player)).set(device, Date.now() + ms));
  }

  isTrusted = (player: Player, { device }: Client): boolean =>
    Date.now() < (this.trusted.get(player)?.get(device) ?? 0);

  /** Holds for the person, in all their accounts. */
  exclude = (player: Player, what: Closed, ms: number): void =>
    this.exclusions.begin(this.family(player)[0], what, ms);

  planWeek = (player: Player, windows: readonly WeeklyWindow[]): void =>
    this.exclusions.planWeek(this.family(player)[0], windows);

  isExcluded = (player: Player, what: Closed = 'account'): boolean =>
    this.exclusions.has(this.family(player)[0], what);

  /** Makes all that has happened to a player older, so that nobody waits days for what takes days. */
  letPass(player: Player, ms: number): void {
    for (const movement of this.movementsOf(player)) movement.at -= Math.floor(ms / 1_000);
    for (const login of this.loginsOf(player)) {
      login.from -= ms;
      login.to &&= login.to - ms;
    }
    for (const [device, end] of this.trusted.get(player) ?? [])
      this.trusted.get(player)?.set(device, end - ms);
    this.limits.letPass(player, ms);
    this.exclusions.letPass(this.family(player)[0], ms);
  }

  /** Some partners let nobody play for money or prizes who isn't verified: for sports, by the national service. */
  isProven({ profile }: Player, product: Product): boolean {
    const features = this.documents?.edition.features;
    const blockers = isMap(features) && features.verification_blockers;
    const isWanted = isMap(blockers) && blockers.enabled === true;
    return !isWanted || profile[product === 'Sport' ? 'is_ekeng_verified' : 'is_verified'] === true;
  }

  /** The code that refuses a player all that is for this product, whatever it costs, or 0. */
  productFault(player: Player, product: Product): number {
    if (this.isExcluded(player, 'bets') || this.isExcluded(player)) return NO_BETS;
    return this.isProven(player, product) ? 0 : NOT_VERIFIED;
  }

  stakeFault(player: Player, product: Product, stakes: readonly number[]): number {
    const fault = this.productFault(player, product);
    if (fault) return fault;
    const isAllowed = (['bet', 'loss'] as const).every((kind) =>
      this.limits.allows(player, `${kind} ${product}`, stakes),
    );
    return isAllowed ? 0 : LIMIT_REACHED;
  }

  /** Throws when a deposit of this sum, in cents, would go above a limit of the player's. */
  requireDeposit(player: Player, sum: number): void {
    if (!this.limits.allows(player, 'deposit', [sum])) throw new Refusal(LIMIT_REACHED);
  }

  /** `isOwing`: the password alone isn't enough. */
  login(player: Player, client: Client, isOwing = false): string {
    const token = this.createToken(player);
    if (isOwing) this.owing.add(token);
    this.restore(token, client);
    return token;
  }

  /** For services beside the back-end, which get the client's token. Who still owes a code isn't logged in. */
  ofToken = (token: string): Player | undefined =>
    this.owing.has(token) ? undefined : this.tokens.get(token);

  /** The token that a client restores the login with. */
  createToken(player: Player): string {
    const token = randomUUID();
    this.tokens.set(token, player);
    this.rememberLogin(token, { player, from: Date.now(), to: null, source: 'Mobile web' });
    return token;
  }

  /** Writes a login into the player's history. A token that `createToken` hasn't made lets nobody in. */
  rememberLogin(token: string, login: Omit<Login, 'id'>): void {
    this.logins.set(token, { id: this.nextLogin++, ...login });
  }

  /** The newest first. */
  loginsOf = (player: Player): readonly Login[] =>
    [...this.logins.values()].filter((login) => login.player === player).sort((a, b) => b.from - a.from);

  restore(token: string, client: Client): Player | undefined {
    if (!client.isProven) throw new Refusal(PROOF_WANTED);
    this.sessions.set(client, token);
    return this.tokens.get(token);
  }

  /** When the login of this connection began, over all its sessions. */
  loginTime = (client: Client): number =>
    this.logins.get(this.sessions.get(client) ?? '')?.from ?? Date.now();

  logout(client: Client): void {
    this.end(this.sessions.get(client) ?? '');
    this.sessions.delete(client);
  }

  private end(token: string): void {
    this.tokens.delete(token);
    const login = this.logins.get(token);
    if (login) login.to = Date.now();
  }

  private comerOf = (client: Client): Player | undefined => this.tokens.get(this.sessions.get(client) ?? '');

  /** A person's accounts, one for each currency. The first is the one that the others name as `owner_id`. */
  family(player: Player): [Player, ...Player[]] {
    const owner = [...this.players].find(({ id }) => id === player.profile.owner_id) ?? player;
    return [owner, ...[...this.players].filter(({ profile }) => profile.owner_id === owner.id)];
  }

  /** Ends all logins to the player's accounts, but for the one on `device`. */
  endSessions(player: Player, device?: Client): void {
    const kept = device && this.sessions.get(device);
    for (const [token, owner] of this.tokens) {
      if (token !== kept && this.family(player).includes(owner)) this.end(token);
    }
  }

  /** Changes the record and tells all clients of the player. */
  change(player: Player, changes: Json): void {
    Object.assign(player.profile, changes);
    this.tell(player, changes);
  }

  /** News that doesn't belong to the record: `logout`, `super_bet`, `bet_settlement`. */
  tell(player: Player, news: Json): void {
    for (const push of this.watchers.get(player) ?? []) push({ profile: { [player.id]: news } });
  }

  watch(player: Player, push: Push): () => void {
    const watchers = this.watchers.get(player) ?? new Set();
    this.watchers.set(player, watchers.add(push));
    return () => watchers.delete(push);
  }
}

const newProfile = (username: string) => ({
  currency: 'EUR',
  balance: 100,
  casino_balance: 0,
  frozen_balance: 0,
  bonus_balance: 0,
  bonus_win_balance: 0,
  bonus_money: 0,
  sport_bonus: 0,
  casino_bonus: 0,
  casino_bonus_win: 0,
  counter_offer_min_amount: 10,
  name: 'Alex Winter',
  first_name: 'Alex',
  last_name: 'Winter',
  email: `${username}@example.com`,
  phone: '',
  gender: 'M',
  birth_date: '1990-05-17',
  country_code: 'DE',
  city: 'Berlin',
  address: 'Lindenallee 7',
  reg_date: '2026-01-12T10:00:00',
  terms_and_conditions_version: '1',
  deposit_count: 3,
  is_resident: true,
  is_verified: true,
  is_email_verified: true,
  is_phone_verified: false,
  is_bonus_allowed: true,
  is_super_bet_available: true,
  is_two_factor_authentication_enabled: false,
  active_time_in_casino: 0,
  loyalty_level_id: 1,
  loyalty_level_name: '1',
  loyalty_point: 120,
});
