/*
 * Answers the client's questions about past movements of money, and first gives the demonstration
 * player a few to show. Each history command takes the movements of the player who asks, filters
 * them and turns them into rows in the client's language. Real money and bonus money are kept
 * apart: a movement appears in one of the two histories, depending on its wallet. The number of a
 * kind is its place in `KINDS` plus one, and rows, filter and list of kinds must agree on that.
 */
import { translated } from '../content/translate_titles';
import { isOfBonus, KINDS, type Movement, productOf } from '../core/books';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { isMap } from '../line/model';

/**
 * From the client's word for a product to the one that `productOf` gives. A word that isn't here,
 * such as `all`, finds nothing and so switches the filter off.
 */
const PRODUCTS: Readonly<Record<string, string>> = { sportsbook: 'Sport', casino: 'Casino' };
const NOT_FOUND = 16;

/**
 * In whole seconds, like the dates that the filters compare with.
 */
const hourAgo = (hours: number) => Math.floor(Date.now() / 1000) - hours * 3600;

/** What has happened to a player's money. */
export function enterBalanceHistory({ orbel, accounts }: Sandbox): void {
  // `past` is a constant declared further down, so this function can't be called while the module
  // is still loading. Its movements run from the oldest to the newest, and the balances follow
  // from each other: 347.5 - 12.5 = 335, then + 15 = 350.
  const player = accounts.find('player');
  if (player) for (const movement of past()) accounts.remember(player, movement);

  // Takes the language first, so that the result can be handed straight to `map`.
  const write =
    (language: string) =>
    ({ id, at, kind, title, amount, balance, wallet, system = '', game = '', parts }: Movement): Json => ({
      DocumentTypeName: translated(title ?? kind, language),
      DocumentTypeId: KINDS.indexOf(kind) + 1,
      Amount: amount,
      Created: at,
      DocumentId: id,
      TransactionId: id + 463_686_000,
      PaymentSystemName: translated(system, language),
      Balance: balance,
      Game: game,
      Product: productOf({ wallet, game }),
      ProductCategoryId: productOf({ wallet, game }) === 'Casino' ? 2 : 1,
      HasChildren: parts !== undefined && parts.length > 1,
    });
  orbel.commands.set('balance_history_v2', ({ where }, client) => {
    // Without a usable `where` the defaults let all movements of real money through.
    const {
      from_date = 0,
      to_date = Infinity,
      type = 'all',
      activeElement = 'all',
    } = isMap(where) ? where : {};
    // The reverse of the numbering in the rows: type 1 is `KINDS[0]`. For `all` the number is NaN,
    // no kind is found, and the filter lets each kind pass.
    const kind = KINDS[Number(type) - 1];
    const product = PRODUCTS[String(activeElement)];
    const isWanted = (movement: Movement) =>
      !isOfBonus(movement.wallet) &&
      movement.at >= Number(from_date) &&
      movement.at <= Number(to_date) &&
      (!kind || movement.kind === kind) &&
      (!product || productOf(movement) === product);
    return {
      details: accounts
        .movementsOf(accounts.requirePlayer(client))
        .filter(isWanted)
        .map(write(client.language)),
    };
  });
  // What bonuses have given has a history of its own.
  orbel.commands.set('get_client_bonus_balance_history', ({ product, from_date, to_date }, client) => {
    // The product has to come just as `productOf` writes it, and there is no `all`. A date that is
    // null or left out leaves that end open.
    const isWanted = (movement: Movement) =>
      isOfBonus(movement.wallet) &&
      productOf(movement) === product &&
      movement.at >= Number(from_date ?? 0) &&
      movement.at <= Number(to_date ?? Infinity);
    return {
      details: accounts
        .movementsOf(accounts.requirePlayer(client))
        .filter(isWanted)
        .map(write(client.language)),
    };
  });
  orbel.commands.set('get_partner_document_types', (_, { language }) => ({
    details: KINDS.map((kind, index) => ({
      DocumentTypeName: translated(kind, language),
      DocumentTypeId: index + 1,
    })),
  }));
  // Only the player's own movements are searched, so the id of another player's is refused as not
  // found. The id must be a number, as the comparison is strict. The bet of -12.5 gives two rows,
  // -7.5 and -5, with the same time; a movement without parts gives an empty list.
  orbel.commands.set('get_client_balance_details', ({ document_id }, client) => {
    const movements = accounts.movementsOf(accounts.requirePlayer(client));
    const movement = movements.find(({ id }) => id === document_id);
    if (!movement) throw new Refusal(NOT_FOUND);
    return { details: (movement.parts ?? []).map((Amount) => ({ Created: movement.at, Amount })) };
  });
}

/** What the demonstration player has been doing, up to the balance of now. */
const past = (): Omit<Movement, 'id'>[] => [
  { at: hourAgo(21), kind: 'Deposit', amount: 300, wallet: 'balance', balance: 347.5, system: 'Larkpay' },
  { at: hourAgo(20), kind: 'Bet', amount: -12.5, wallet: 'balance', balance: 335, parts: [-7.5, -5] },
  { at: hourAgo(18), kind: 'Winning', amount: 15, wallet: 'balance', balance: 350 },
  {
    at: hourAgo(9),
    kind: 'Bet',
    amount: -2.5,
    wallet: 'casino_balance',
    balance: 100,
    game: 'Copper Canyon',
  },
  { at: hourAgo(3), kind: 'Withdrawal', amount: -100, wallet: 'balance', balance: 250, system: 'Moorbank' },
];
