/*
 * Turns the back-end's answers about results into the models that the pages show. `readResults`
 * makes a tree of regions, competitions and games out of flat rows, `readSports` lists what the
 * results can be narrowed down to, and `readResultLines` gathers the winners of a game by market.
 * The readers share no state: each takes a whole answer and builds new lists. Fields go through
 * the helpers of `json`, because nothing about the shape of an answer is certain.
 */
import { anInt, asInt, asList, asMap, asText, aText, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';
import { withoutStart } from '@/line/tables/event_type';
import { groupBy } from '@/values/group_by';

export interface ResultsGameModel {
  /**
   * Text, even where the back-end sends a number: 5 becomes "5".
   */
  gameId: string;
  team1Name: string;
  /** Empty where there is but one participant. */
  team2Name: string;
  team1Id: number;
  team2Id: number;
  /** As the back-end writes them: "2:1 (1:0, 1:1)". A match that was never played has none. */
  scores: string;
  sportId: number;
  sportName: string;
  competitionName: string;
  regionName: string;
  /** The start, in seconds since the epoch; 0 where nobody knows it. */
  date: number;
}

export interface ResultsCompetitionModel {
  competitionId: number;
  competitionName: string;
  sportId: number;
  sportName: string;
  regionName: string;
  /** The newest first. */
  games: readonly ResultsGameModel[];
}

export interface ResultsRegionModel {
  regionId: number;
  regionName: string;
  regionAlias: string;
  sportId: number;
  sportName: string;
  competitions: readonly ResultsCompetitionModel[];
}

/** The competitions of a sport that had games in some days. */
export interface SportFilterModel {
  id: number;
  name: string;
  competitions: readonly CompetitionFilterModel[];
}

export interface CompetitionFilterModel {
  id: number;
  name: string;
  regionName: string;
}

/** A settled market with the selections that won. */
export interface GameResultLine {
  lineName: string;
  events: readonly string[];
}

/**
 * A row without an id or a readable sport gives null, which `readResults` passes on so that the
 * row is left out. Other fields may be missing: a game that was called off has null for `scores`
 * and is still listed.
 */
function readGame(row: JsonMap): ResultsGameModel | null {
  // The loose comparison catches both null and undefined. Without it `String` would make the id
  // "null" or "undefined".
  const gameId = row.game_id == null ? undefined : String(row.game_id);
  const sportId = anInt(row.sport_id);
  if (gameId === undefined || sportId === undefined) return null;
  return {
    gameId,
    scores: asText(row.scores),
    sportId,
    sportName: asWords(row.sport_name),
    team1Name: withoutStart(asWords(row.team1_name)),
    team2Name: asWords(row.team2_name),
    team1Id: asInt(row.team1_id),
    team2Id: asInt(row.team2_id),
    competitionName: asWords(row.competition_name),
    regionName: asWords(row.region_name),
    date: asInt(row.date),
  };
}

/**
 * A game with the ids it is grouped by. They stand beside the game because its model has only the
 * names of its region and competition.
 */
interface Row {
  game: ResultsGameModel;
  regionId: number;
  regionAlias: string;
  competitionId: number;
}

/**
 * Names and sport are taken from the first row, which the type of the tuple promises to exist.
 * `map` makes a new array, so sorting it in place leaves the grouped rows as they were.
 */
function toCompetition([competitionId, rows]: [number, [Row, ...Row[]]]): ResultsCompetitionModel {
  const { competitionName, sportId, sportName, regionName } = rows[0].game;
  const games = rows.map(({ game }) => game).sort((one, other) => other.date - one.date);
  return { competitionId, competitionName, sportId, sportName, regionName, games };
}

/** The games by region and competition. */
export function readResults({ games }: JsonMap): readonly ResultsRegionModel[] {
  const rows = readEach('results', asMap(games).game, (row): Row | null => {
    const game = readGame(row);
    return (
      game && {
        game,
        regionId: asInt(row.region_id),
        regionAlias: asText(row.region_alias),
        competitionId: asInt(row.competition_id),
      }
    );
  });
  // Regions go up by their number, so 7 comes before 200, whatever the order of the rows. Within a
  // region the competitions go by name, and within a competition the games go by date.
  return [...groupBy(rows, ({ regionId }) => regionId)]
    .sort(([one], [other]) => one - other)
    .map(([regionId, ofRegion]) => {
      // Any row of the group would do for the region's own fields; the first one is sure to be
      // there.
      const [{ game, regionAlias }] = ofRegion;
      const { sportId, sportName, regionName } = game;
      const competitions = [...groupBy(ofRegion, ({ competitionId }) => competitionId)]
        .map(toCompetition)
        .sort((one, other) => (one.competitionName < other.competitionName ? -1 : 1));
      return { regionId, regionAlias, sportId, sportName, regionName, competitions };
    });
}

/**
 * Sports keep the order in which they first appear. One that comes twice is merged: the first name
 * stays, and the competitions are added up.
 */
export function readSports({ details }: JsonMap): readonly SportFilterModel[] {
  const sports = new Map<number, { name: string; competitions: CompetitionFilterModel[] }>();
  for (const { Id, Name, Regions } of asList(details).map(asMap)) {
    const sport = sports.get(asInt(Id)) ?? { name: asWords(Name), competitions: [] };
    // The map holds the same object that is filled below, so competitions pushed after this line
    // are in it, too.
    sports.set(asInt(Id), sport);
    for (const region of asList(Regions).map(asMap)) {
      for (const { Id: id, Name: name } of asList(region.Competitions).map(asMap)) {
        // The name of the region goes along with each competition, since the level of regions is
        // dropped here.
        sport.competitions.push({ id: asInt(id), name: asWords(name), regionName: asWords(region.Name) });
      }
    }
  }
  return [...sports].map(([id, sport]) => ({ id, ...sport }));
}

/** A market with several winners comes in several rows. */
export function readResultLines({ lines }: JsonMap): readonly GameResultLine[] {
  const events = new Map<string, string[]>();
  for (const row of asList(asMap(lines).line).map(asMap)) {
    // One winner is taken from each row, the first. Rows X with a, Y with b and X with c give X:
    // a, c and Y: b.
    const [winner] = asList(asMap(row.events).event_name);
    const name = asWords(row.line_name);
    // A market without a named winner is never put into the map, so it doesn't show up as an empty
    // line.
    if (aText(winner)) events.set(name, [...(events.get(name) ?? []), asWords(winner)]);
  }
  return [...events].map(([lineName, own]) => ({ lineName, events: own }));
}
