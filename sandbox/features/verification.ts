/*
 * Takes in documents of players and plays the part of an outside identity service on a host of its
 * own. Uploads are kept for each player and tokens by their text, all in memory. Ordinary
 * documents wait for `reviewDocument`, which can mark the account as verified. The national check
 * and the outside service instead move an account to the waiting state, and only if it stands at
 * the step that belongs to them.
 */
import { randomUUID } from 'node:crypto';
import { identityServicePage } from '../content/identity_service_page';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import { readJson, webPage } from '../core/http';
import { Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { isMap } from '../line/model';

/**
 * The highest type taken, itself included: types run from 0 to 16.
 */
const TYPES = 16;
/** The longest data URL of a document that is taken. */
const MOST_CHARACTERS = 14 * 1024 * 1024;
/** Of a document. */
const VERIFIED = 1;
/**
 * Ten minutes.
 */
const TOKEN_MS = 10 * 60_000;
/** Steps that an account can stand at. In the state `PROVIDER` it waits for the service's decision. */
const [OUTSIDE_SERVICE, NATIONAL_SERVICE] = [37, 27];
const PROVIDER = 7;

interface Upload {
  id: number;
  type: number;
  name: string;
  at: Date;
  /** 0 new, 1 verified, 2 rejected, 3 in review. */
  status: number;
}

/** What files begin with, in Base64. Phones name pictures of other kinds ".jpg", too. */
const BEGINNINGS: Record<string, string> = {
  'image/jpg': '/9j/',
  'image/jpeg': '/9j/',
  'image/png': 'iVBORw0KGgo',
  'application/pdf': 'JVBERi0',
};

/**
 * Wants a Base64 data URL whose declared type is in the table and whose content begins as that
 * type does: a PNG type with content that starts like a JPEG fails, and so does empty content. The
 * limit counts characters of the whole URL; as Base64 needs four for three bytes, it allows files
 * of about 10.5 MiB. Sixteen characters of content are enough for the longest beginning.
 */
function isDocument(data: unknown): boolean {
  if (typeof data !== 'string' || data.length > MOST_CHARACTERS) return false;
  const [, type = '', content = ''] = /^data:([a-z/]+);base64,(.{0,16})/.exec(data) ?? [];
  const beginning = BEGINNINGS[type];
  return beginning !== undefined && content.startsWith(beginning);
}

/** How players prove who they are: by documents, or at a service of others. */
export function enter(sandbox: Sandbox): void {
  const { orbel, accounts, control, hosts, documents, server } = sandbox;
  const uploads = new WeakMap<Player, readonly Upload[]>();
  let nextId = 40_000;
  // Puts the new upload at the end of a fresh array. The order matters, since `reviewDocument`
  // takes the last one as the latest.
  const add = (player: Player, type: number, name: string, at = new Date(), status = 0) => {
    const upload = { id: nextId++, type, name, at, status };
    uploads.set(player, [...(uploads.get(player) ?? []), upload]);
  };
  const demonstration = accounts.find('player');
  if (demonstration) {
    // Listed from the oldest to the newest, so the one in review comes last and is the first that
    // `reviewDocument` decides on.
    for (const [type, days, status] of [
      [2, 17, 1],
      [15, 17, 1],
      [13, 10, 2],
      [13, 3, 3],
    ] as const)
      add(
        demonstration,
        type,
        `document-${days}-${type}.jpg`,
        new Date(Date.now() - days * 86_400_000),
        status,
      );
  }

  orbel.commands.set('get_images', (_, client) =>
    (uploads.get(accounts.requirePlayer(client)) ?? []).map(({ id, type, name, at, status }) => ({
      Id: id,
      TypeId: type,
      Name: name,
      CreatedDate: at.toISOString(),
      Status: status,
    })),
  );

  orbel.commands.set('add_or_update_client_image_v2', ({ image_objects }, client) => {
    const player = accounts.requirePlayer(client);
    const [image, ...others] = Array.isArray(image_objects) ? image_objects : [];
    // Exactly one image is taken at a time: none or several are refused.
    if (!isMap(image) || others.length) throw new Refusal(WRONG_INPUT);
    const { image_data, image_type, name } = image;
    const isType = Number.isInteger(image_type) && Number(image_type) >= 0 && Number(image_type) <= TYPES;
    if (!isDocument(image_data) || !isType || !name || typeof name !== 'string')
      throw new Refusal(WRONG_INPUT);
    // A name that the player has already used is no refusal: the result is still 0, nothing is
    // stored, and `Status` tells of the duplicate.
    const isTaken = uploads.get(player)?.some((upload) => upload.name === name);
    if (!isTaken) add(player, Number(image_type), name);
    return { result: 0, details: [{ Status: isTaken ? 'DublicateDocumentName' : '0', Name: name }] };
  });

  /** What the partner's people say of the player's latest document. */
  control.set('reviewDocument', ({ username, status }) => {
    const player = accounts.named(username);
    const upload = uploads.get(player)?.at(-1);
    if (!upload) return;
    upload.status = Number(status);
    // Only status 1 touches the account. Any other decision leaves `is_verified` as it was.
    if (upload.status === VERIFIED) accounts.change(player, { is_verified: true });
  });

  /** The national check that some accounts have to pass first. */
  orbel.commands.set('add_tru_narrative_client_docs', ({ doc_country, doc_tag, image_info }, client) => {
    const player = accounts.requirePlayer(client);
    // Anything but a map becomes an empty object, so its fields are undefined and the check below
    // refuses it like an incomplete one.
    const { image_data, image_type, name } = isMap(image_info) ? image_info : {};
    const isWhole =
      /^[A-Z]{2}$/.test(String(doc_country)) &&
      doc_tag === 'FRONT' &&
      [2, 3, 4].includes(Number(image_type)) &&
      Boolean(name);
    if (!isWhole || !isDocument(image_data)) throw new Refusal(WRONG_INPUT);
    add(player, Number(image_type), String(name));
    // The document is stored at any step, but only an account at the national step starts to wait
    // for a decision.
    if (player.profile.active_step === NATIONAL_SERVICE)
      accounts.change(player, { active_step_state: PROVIDER });
    return { result: 0 };
  });

  const tokens = new Map<string, { player: Player; end: number }>();
  orbel.commands.set('get_sum_sub_access_token', (_, client) => {
    const token = `_act-sandbox-${randomUUID()}`;
    // The player is required before the token is stored, so a refused request leaves none behind.
    // Reading a token doesn't use it up: it works until its end or until `endIdentityTokens`.
    tokens.set(token, { player: accounts.requirePlayer(client), end: Date.now() + TOKEN_MS });
    return { details: { AccessToken: token } };
  });
  control.set('endIdentityTokens', () => tokens.clear());

  server.once('listening', () => {
    // Puts `identity.` between the scheme and the host, which leads requests to the handler set
    // under that name below.
    const url = sandbox.origin.replace('://', '://identity.');
    merge(documents.edition, { features: { sum_sub: { url } } });
  });
  hosts.set('identity', async ([path], request) => {
    if (path === 'websdk') return webPage(identityServicePage);
    const { token, isDone } = await readJson(request);
    // An unknown token gives no player and an end of 0, and gets the same answer as an expired
    // one. Without `isDone` the request only asks whether the token is known and changes nothing.
    const { player, end = 0 } = tokens.get(String(token)) ?? {};
    if (!player || end < Date.now()) return { isKnown: false };
    if (isDone && player.profile.active_step === OUTSIDE_SERVICE)
      accounts.change(player, { active_step_state: PROVIDER });
    return { isKnown: true };
  });
}
