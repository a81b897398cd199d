import type { CompetitionModel, PrematchSportModel } from '@/line/prematch_menu';

/** What the menu tells the league page of a competition, or of a whole region. */
export const leagueOf = (competition: CompetitionModel, sport: PrematchSportModel) => ({
  id: competition.id,
  name: competition.name,
  sport: sport.name,
  sportId: sport.id,
  region: competition.regionName,
  regionAlias: competition.regionAlias,
  regionId: competition.regionId,
});
