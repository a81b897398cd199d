/*
 * Answers the commands for tournaments of casino and sport, from lists and tables to joining, out
 * of one `Cups` object that a timer advances every second. Each answer is built anew from a cup's
 * plan, times and entries, so changes show at the next request. The control commands at the end
 * change the same cups, partly by writing to their fields directly. Pictures are drawn when a cup
 * is first told of, and then kept in `pictures`.
 */
import { enterGameLists } from '../casino/catalogue';
import { art } from '../content/art';
import { banner } from '../content/pictures';
import type { Player } from '../core/accounts';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { type Cup, Cups, type Row } from '../tournaments/cups';

/**
 * The keys are the values of `product_type_id`. A number that isn't here gives undefined, which
 * the commands turn into a refusal or a mismatch.
 */
const PRODUCTS = { 1: 'casino', 2: 'sport' } as const;
const WRONG = 8;
const SHOWN = 100;
const TICK_MS = 1_000;

/** Without a zone, as the back-end writes its times. */
const written = (time: number) => new Date(time).toISOString().slice(0, 19);
/**
 * A missing or empty list means these four stages. Otherwise the entries become numbers, so ["1",
 * "2"] matches stages 1 and 2.
 */
const stages = (list: unknown) => (Array.isArray(list) && list.length ? list.map(Number) : [-1, 1, 2, 3]);

/** Tournaments of both products: lists, tables, and the way in. */
export function enter(sandbox: Sandbox): void {
  const { accounts, atEnd, control, orbel, pictures } = sandbox;
  const cups = new Cups(accounts);
  const timer = setInterval(() => cups.advance(), TICK_MS);
  // Without this the interval would go on after the end and keep the process alive.
  atEnd.push(() => clearInterval(timer));

  const wordsOf = ({ plan: { words } }: Cup, language: string) => words[language] ?? words.eng;
  // Draws both pictures once for each English title, whatever the client's language: "Winter Goal
  // Race" becomes `tournaments/winter-goal-race`, and the same with `-wide`. Cups with the same
  // title therefore share the pictures of the one drawn first. The banner sets the first word,
  // "Winter", apart from the rest, "Goal Race".
  const draw = ({ plan }: Cup): string => {
    const name = `tournaments/${plan.words.eng[0].toLowerCase().replaceAll(' ', '-')}`;
    if (!pictures.has(name)) {
      const { scene, words } = plan;
      const [first = '', ...rest] = words.eng[0].split(' ');
      const ground = { zoom: 0.5, turn: -24, at: [320, 170], ball: { x: 316, y: 190, r: 96 } } as const;
      pictures.set(name, art(scene, { width: 408, height: 280, ...ground, at: [...ground.at] }));
      const lead = plan.product === 'sport' ? 'Bet and climb' : 'Play and climb';
      const foot = `${plan.fund.toLocaleString('en').replaceAll(',', ' ')} EUR in prizes`;
      pictures.set(`${name}-wide`, banner({ scene, lead, title: [first, rest.join(' ')], foot }));
    }
    return `/media/${name}`;
  };
  /** The protocol names games by the numbers that start them: only the catalogue knows its own. */
  const idsOf = ({ games }: Cup) => games.map(({ externalId }) => externalId);
  const image = (Name: string, ImageUrl: string) => [{ LangId: 'eng', Images: [{ Name, ImageUrl }] }];

  // Building a record also draws the cup's pictures, so they are in place before the client learns
  // their paths. For a guest there is no entry, and `IsJoinable` then depends only on whether the
  // cup is open. The count of players adds the plan's invented `others` to the real entries.
  const record = (cup: Cup, language: string, player: Player | undefined): Json => {
    const { id, plan, times, entries } = cup;
    const [Name, Description] = wordsOf(cup, language);
    const entry = player && entries.get(player);
    return {
      Id: id,
      PartnerId: 4,
      Name,
      Description,
      TypeId: plan.fee ? 2 : 1,
      CurrencyId: 'EUR',
      StartDate: written(times.starts),
      EndDate: written(times.ends),
      RegistrationStartDate: written(times.opens),
      RegistrationEndDate: written(times.closes),
      Stage: cups.stageOf(cup),
      MinStartingNumberOfPlayers: plan.least ?? 2,
      MinRounds: plan.minRounds,
      MaxRounds: plan.maxRounds ?? null,
      MinBet: plan.minBet,
      MaxBet: plan.maxBet ?? null,
      JoinedPlayersCount: plan.others + entries.size,
      RegistrationAmount: plan.fee ?? 0,
      PrizeFund: cups.fundOf(cup),
      GameIdList: idsOf(cup),
      IsJoinable: !entry && cups.isOpen(cup),
      IsParticipated: entry !== undefined,
      JoinDate: entry ? written(entry.at) : null,
      DetailsBannerImages: image('wide', `${draw(cup)}-wide`),
      LobbyBannerImages: image('lobby', draw(cup)),
      TranslationList: [],
    };
  };

  orbel.commands.set('get_tournament_list', ({ product_type_id, stage_list, tournament_id }, client) => {
    const product = PRODUCTS[product_type_id as keyof typeof PRODUCTS];
    if (!product) throw new Refusal(WRONG);
    const wanted = stages(stage_list);
    // `tournament_id` narrows the list after product and stage: a cup at an unwanted stage is left
    // out even when its id is asked for.
    const result = cups.all
      .filter((cup) => cup.plan.product === product && wanted.includes(cups.stageOf(cup)))
      .filter(({ id }) => tournament_id === undefined || id === tournament_id)
      .map((cup) => record(cup, client.language, accounts.playerOf(client)));
    return { result };
  });
  orbel.commands.set('get_tournaments_by_game', ({ game_id, stage_list }, client) => {
    const wanted = stages(stage_list);
    const result = cups.all
      .filter((cup) => idsOf(cup).includes(Number(game_id)) && wanted.includes(cups.stageOf(cup)))
      .map((cup) => record(cup, client.language, accounts.playerOf(client)));
    return { result };
  });
  orbel.commands.set('get_tournament', ({ tournament_id }, client) => {
    const cup = cups.find(tournament_id);
    // The place follows from the position: in cup 12 the second prize gets id 1201 and place 2.
    // The ids stay distinct between cups as long as a cup has at most 100 prizes.
    const PrizeStructure = cup.plan.prizes.map((PrizePercent, i) => ({
      Id: cup.id * 100 + i,
      PlaceNumber: i + 1,
      PrizePercent,
      RangeItemId: null,
    }));
    return { result: { ...record(cup, client.language, accounts.playerOf(client)), PrizeStructure } };
  });
  orbel.commands.set('join_to_tournament', ({ tournament_id }, client) => {
    // The player is asked for before the tournament is looked up, since arguments are evaluated
    // from left to right.
    cups.join(accounts.requirePlayer(client), cups.find(tournament_id));
    return { result: 0 };
  });

  // The id joins cup and player: player 48 in cup 3 becomes 300000048. This stays unique while
  // player ids are below 100,000,000. The registration date is the cup's opening for every row,
  // not the player's own time of joining.
  const writeRow = (cup: Cup, { playerId, name, points, place, won, bets }: Row): Json => ({
    TourPlayerId: cup.id * 1e8 + playerId,
    PlayerId: playerId,
    ExternalIdMasked: name,
    Amount: points,
    Place: place,
    WinnedAmount: won,
    BetCount: bets,
    RegistrationDate: written(cup.times.opens),
  });
  orbel.commands.set('get_tournament_stats', ({ tournament_id, product_type_id }, client) => {
    const cup = cups.find(tournament_id);
    if (PRODUCTS[product_type_id as keyof typeof PRODUCTS] !== cup.plan.product) throw new Refusal(WRONG);
    const player = accounts.playerOf(client);
    const own = player && cups.rowOf(cup, player);
    // Rows without a place are removed before the cut, so they don't take up room in the table.
    // The player's own row is added separately below, and so is told even when it has no place or
    // lies beyond the cut.
    const best = cups
      .boardOf(cup)
      .filter(({ place }) => place > 0)
      .slice(0, cup.plan.shown ?? SHOWN);
    const TopPlayerList = {
      TopPlayerList: best.map((row) => writeRow(cup, row)),
      ...(own && { CurrentPlayer: writeRow(cup, own) }),
    };
    const { entries, plan } = cup;
    const sums = { JoinedPlayersCount: plan.others + entries.size, PrizeFund: cups.fundOf(cup) };
    return { result: [{ Id: cup.id, ...sums, TopPlayerList }] };
  });

  // The lists need the catalogue's own `id` of each game, not the `externalId` that the commands
  // use. The cup's id is compared as text, and an unknown one gives undefined.
  enterGameLists(sandbox, 'tournaments', (id) =>
    cups.all.find((cup) => String(cup.id) === id)?.games.map((game) => game.id),
  );

  // Looks up by the English title. If several cups share it, the last in the list is taken.
  const named = (name: unknown) => {
    const cup = cups.all.findLast(({ plan }) => plan.words.eng[0] === name);
    if (!cup) throw new Error(`There is no tournament ${name}.`);
    return cup;
  };
  /** {"name": "Winter Goal Race", "username": "player", "points": 900} */
  control.set('scoreTournament', ({ name, username, points }) => {
    cups.enter(accounts.named(username), named(name), Number(points));
  });
  /** {"name": "Winter Goal Race", "username": "player"}: the partner's people take a player out. */
  control.set('removeFromTournament', ({ name, username }) => {
    const cup = named(name);
    cup.entries.delete(accounts.named(username));
    // The table kept on the cup was made with the removed entry, so it is dropped after this
    // direct change.
    delete cup.board;
  });
  /** {"name": "Winter Goal Race"}: begins a tournament that hasn't begun yet, and ends one that has. */
  control.set('advanceTournament', ({ name }) => {
    const cup = named(name);
    const { times } = cup;
    // Cut to whole seconds, which puts the new time at or before the present, so `advance` finds
    // it reached. A second call, even within the same second, no longer sees a start in the future
    // and ends the cup; registration closes with it.
    const now = Math.floor(Date.now() / 1_000) * 1_000;
    if (times.starts > now) times.starts = now;
    else times.ends = times.closes = now;
    delete cup.board;
    cups.advance();
  });
  const player = accounts.find('player');
  if (!player) return;
  // Both titles must exist among the cups: `named` throws otherwise, and the feature would fail to
  // start.
  cups.enter(player, named('Winter Goal Race'), 412);
  cups.enter(player, named('Face-off Friday'), 1_320);
}
