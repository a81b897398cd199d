import { BlinkWell } from '@/components/buttons/blink_well';
import { Flag } from '@/components/flags/flag';
import { SportIcon } from '@/components/icons/glyph_icon';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { Text } from '@/components/text/text';
import type { TextStyle } from '@/components/text/text_styles';
import { openCompetition } from './open_sport';

interface Competition {
  id: number;
  name: string;
  regionAlias: string;
  /** In the player's language. */
  regionName?: string;
  /** Where several sports stand in one list. */
  sport?: { alias: string; name: string };
}

interface CompetitionLinkProps {
  competition: Competition;
  /** The list in which it stands. */
  among: readonly Competition[];
  className?: string;
  /** Of the name. */
  style?: TextStyle;
  /** Behind the name. */
  note?: string | number;
}

/**
 * Leads to a competition. Half the world has a "First Division": flag and country tell which one it is, and the sport,
 * where a country has several.
 */
export function CompetitionLink({
  competition,
  among,
  className,
  style = 'bodyM14_16',
  note,
}: CompetitionLinkProps) {
  const { id, name, regionAlias, regionName = regionAlias } = competition;
  const namesakes = among.filter((other) => other.name === name && other.id !== id);
  const isNamesake = namesakes.length > 0;
  const isOfOneCountry = namesakes.some((other) => other.regionAlias === regionAlias);
  const sport = isOfOneCountry ? competition.sport : undefined;
  return (
    <BlinkWell
      className={className}
      label={isNamesake ? [name, regionName, sport?.name, note].filter(Boolean).join(', ') : undefined}
      onTap={() => openCompetition({ id, name, regionAlias })}
    >
      {isNamesake ? (
        <Flag region={regionAlias} size={20} />
      ) : (
        <CompetitionLogo competitionId={id} regionAlias={regionAlias} size={20} />
      )}
      <Text style={style} maxLines={8} dir="auto">
        {name}
      </Text>
      {sport && <SportIcon alias={sport.alias} size={18} />}
      {note !== undefined && (
        <Text style="bodyM14_16" color="textSoft">
          {note}
        </Text>
      )}
    </BlinkWell>
  );
}
