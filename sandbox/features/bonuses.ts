/*
 * Answers the client's bonus commands and adds control operations that hand out bonuses, then
 * gives the account named 'player' a starting set. The handlers keep no grants of their own: each
 * takes the player from the client, then reads or changes grants through the sandbox's shared
 * `bonuses` book. Listings turn a grant into the field names the client reads, while claims and
 * cancellations first look the grant up among the player's own. The starting set comes last
 * because it goes through the same helpers as the control operations and relies on that account
 * existing.
 */
import { type Granted, shownId } from '../bonuses/bonus_book';
import { enterCashback } from '../bonuses/cashback';
import * as offers from '../bonuses/offers';
import { enterBonusRequests } from '../bonuses/requests';
import type { Player } from '../core/accounts';
import { isWallet } from '../core/books';
import { Purpose, requireCode } from '../core/confirmations';
import { merge } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, readSum } from '../core/sums';

/**
 * Sent to the client as `bonus_type`, looked up by the kind of the offer. The entry for spins
 * keeps the lookup complete for every kind, though `get_bonus_details` filters spins out before a
 * record is made.
 */
const TYPES = { deposit: 2, freeBet: 6, boost: 9, spins: 0 };

/**
 * Falls back from the client's language to English, then to a pair of empty strings, so callers
 * can always take a name and a description apart.
 */
const wordsOf = ({ offer: { words } }: Granted, language: string) =>
  words[language] ?? words.eng ?? (['', ''] as const);

/** Everything that a player can be given, and what becomes of it. */
export function enter(sandbox: Sandbox): void {
  const { accounts, bonuses, control, documents, orbel } = sandbox;
  merge(documents.settings, {
    accountNavigation: {
      bonuses: {
        order: 4,
        pages: [
          ...['sport', 'casino', 'casino-free-spins', 'loyalty-points', 'exchange-shop'],
          ...['promo-code', 'bonus-history', 'bonus-request'],
        ],
      },
    },
  });
  merge(documents.session.partner_config, { is_freespin_claimable: true });

  // One record shape serves several kinds of offer. Fields that belong to another kind become
  // null, 0 or undefined, or are left out, as the boost fields are. The requirement for a deposit
  // is keyed by the player's own currency in lower case, so a EUR account gets its limits under
  // `eur`.
  const record = (bonus: Granted, language: string, player: Player): Json => {
    const { offer, state, amount, until } = bonus;
    const [name, description] = wordsOf(bonus, language);
    const deposit = offer.kind === 'deposit' ? offer : undefined;
    return {
      id: shownId(bonus),
      partner_bonus_id: offer.id,
      bonus_type: TYPES[offer.kind],
      name,
      description,
      amount,
      can_accept: state === 0,
      acceptance_type: state,
      expiration_days: offer.days,
      wagering_factor: deposit?.factor ?? null,
      deposit_wagering_factor: deposit?.depositFactor ?? null,
      money_requirenments: deposit && {
        [player.profile.currency.toLowerCase()]: { min_amount: deposit.least, max_amount: deposit.most },
      },
      client_bonus_expiration_date: until,
      ...(offer.kind === 'boost' && {
        amount_percent: offer.percent,
        boost_bonus_max_amount: [{ max_bet_amount: offer.maxStake ?? null }],
      }),
      free_bet_percentge: (offer.kind === 'freeBet' && offer.cashPercent) || 0,
    };
  };
  orbel.commands.set('get_bonus_details', ({ free_bonuses }, client) => {
    const player = accounts.requirePlayer(client);
    const product = free_bonuses === true ? 'Sport' : 'Casino';
    // Higher states come first, so bonuses still waiting to be accepted, whose state is 0, end up
    // last. The sort works on the array that `filter` has just made and leaves the book's order
    // alone.
    const own = bonuses
      .of(player)
      .filter(({ offer }) => offer.product === product && offer.kind !== 'spins')
      .sort((one, other) => other.state - one.state);
    return { bonuses: own.map((bonus) => record(bonus, client.language, player)) };
  });
  // The state is compared strictly, so `acceptance_type` has to arrive as a number. `max_rows` is
  // needed too: without it `Number` gives NaN, and `slice` then returns no rows.
  orbel.commands.set('get_free_spin_bonuses', ({ acceptance_type, max_rows }, client) => ({
    details: bonuses
      .of(accounts.requirePlayer(client))
      .filter(({ offer, state }) => offer.kind === 'spins' && state === acceptance_type)
      .slice(0, Number(max_rows))
      .map((bonus) => {
        const [Name, Description] = wordsOf(bonus, client.language);
        const { id: Id, offer, amount: Amount, until, state: AcceptanceType } = bonus;
        // Times are in seconds and only the end is stored, so the start is counted back from it: a
        // seven-day offer begins 604,800 seconds before `until`.
        const dates = { StartDate: until - offer.days * 86_400, EndDate: until };
        return {
          Id,
          Name,
          Description,
          Amount,
          AcceptanceType,
          ...dates,
          ClientBonusExpirationDate: until,
          ExpirationDays: offer.days,
          ExternalId: offer.id,
          PartnerBonusId: offer.id,
        };
      }),
  }));
  // Built once from the exports of the offers module, from offer id to game. Exports without a
  // `kind` are passed over, but `in` throws on a primitive, so everything exported there must be
  // an object or a function.
  const games = new Map(
    Object.values(offers).flatMap((offer) =>
      'kind' in offer && offer.kind === 'spins' ? [[offer.id, offer.game]] : [],
    ),
  );
  // An unknown id finds no game, and the filter turns that into an empty list instead of a list
  // holding undefined.
  orbel.commands.set('get_bonus_definition_games', ({ bonus_id }) => ({
    details: { Result: [games.get(Number(bonus_id))].filter(Boolean) },
  }));
  orbel.commands.set('get_casino_bonuse_details', (_params, client) => {
    const player = accounts.requirePlayer(client);
    // Sport bonuses are dropped before their wagering is looked up, and casino ones without
    // wagering give no entry. Only the first that remains is reported; with none, the answer is an
    // empty object.
    const active = bonuses.of(player).flatMap(({ id, offer, amount }) => {
      const wagering = offer.product === 'Casino' && bonuses.wageringOf(player, id);
      return wagering ? [{ id, amount, ...wagering }] : [];
    })[0];
    if (!active) return {};
    return {
      bonus_amount: active.amount,
      wagered_amount: money(active.wagered),
      amount_to_wager: money(active.toWager),
      bonus_player_external_id: active.id,
    };
  });

  orbel.commands.set('claim_bonus', ({ bonus_id, client_bonus_id }, client) => {
    const player = accounts.requirePlayer(client);
    bonuses.claim(player, bonuses.find(player, bonus_id, client_bonus_id));
  });
  orbel.commands.set('cancel_bonus', ({ bonus_id, client_bonus_id }, client) => {
    const player = accounts.requirePlayer(client);
    bonuses.cancel(player, bonuses.find(player, bonus_id, client_bonus_id));
  });
  orbel.commands.set('convert_free_bet_to_money', ({ client_bonus_id }, client) =>
    bonuses.cashOut(accounts.requirePlayer(client), client_bonus_id),
  );
  orbel.commands.set('get_client_claimable_deposit_bonuses', (_params, client) => {
    const player = accounts.requirePlayer(client);
    // Each product is asked about separately, so the answer can name both sources, one or none.
    const sources = [
      { Source: 1, product: 'Sport' },
      { Source: 2, product: 'Casino' },
    ] as const;
    return {
      details: sources
        .filter(({ product }) => bonuses.hasForDeposit(player, product))
        .map(({ Source }) => ({ Source })),
    };
  });

  orbel.commands.set('apply_promo_codes', ({ code, confirmation_code }, client) => {
    const player = accounts.requirePlayer(client);
    // The confirmation comes before the promo code is taken: if this throws, `takePromo` is not
    // reached and the player's bonuses stay as they were.
    requireCode(sandbox, player, Purpose.promoCode, confirmation_code);
    bonuses.takePromo(player, code);
  });
  enterCashback(sandbox);
  enterBonusRequests(sandbox);

  // A truthy `amount_percent` makes a boost, anything else a free bet. The spread copies the
  // offer, so the shared one keeps its own values. The bonus is claimed at once, unlike those from
  // `offerBonuses`, which wait for the player.
  const give = (player: Player, { amount, maxPayout, amount_percent, maxStake }: Json) => {
    const offer = amount_percent
      ? { ...offers.boost, percent: Number(amount_percent), maxStake: Number(maxStake ?? 0) }
      : { ...offers.freeBet, amount: Number(amount), maxPayout: Number(maxPayout ?? 0) };
    const bonus = bonuses.giveAsIs(player, offer);
    bonuses.claim(player, bonus);
    return { id: bonus.id };
  };
  control.set('giveBonus', ({ username, ...bonus }) => give(accounts.named(username), bonus));
  control.set('giveBonusMoney', ({ username, amount, wallet, times }) => {
    const player = accounts.named(username);
    const sum = readSum(amount);
    if (!sum || !isWallet(wallet)) throw new Error('Name an amount and a wallet.');
    // Without `times` the money goes straight to the wallet, with no bonus behind it. With it, a
    // reload offer for that wallet's product is given and started, to be wagered `times` over: a
    // sum of 17,500 and `times` of 10 make 175,000.
    if (!times) return accounts.move(player, money(sum), wallet, { kind: 'Bonus' });
    const offer = wallet.startsWith('casino') ? offers.winterReload : offers.kickOffReload;
    bonuses.start(player, bonuses.give(player, offer), sum, sum * Number(times));
  });
  /** Something of each kind to claim. */
  const offerBonuses = (player: Player) => {
    const { kickOffReload, clayWeek, tablesWeek, harbourLights } = offers;
    for (const offer of [clayWeek, kickOffReload, tablesWeek, harbourLights]) bonuses.give(player, offer);
  };
  control.set('offerBonuses', ({ username }) => offerBonuses(accounts.named(username)));

  const player = accounts.named('player');
  give(player, { amount: 5, maxPayout: 100 });
  give(player, { amount_percent: 20, maxStake: 50 });
  offerBonuses(player);
  // Begins a casino bonus with wagering under way, so `get_casino_bonuse_details` has something to
  // report from the start.
  bonuses.start(player, bonuses.give(player, offers.winterReload), 17_500, 175_000, 131_240);
  bonuses.claim(player, bonuses.give(player, offers.sundaySpins));
}
