import { BlinkWell } from '@/components/buttons/blink_well';
import { Flag } from '@/components/flags/flag';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { Text } from '@/components/text/text';
import type { TextStyle } from '@/components/text/text_styles';
import { openCompetition } from './open_sport';

interface Competition {
  id: number;
  name: string;
  regionAlias: string;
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

/** Leads to a competition. Half the world has a "Basketball League": flag and country tell which one it is. */
export function CompetitionLink({
  competition,
  among,
  className,
  style = 'bodyM14_16',
  note,
}: CompetitionLinkProps) {
  const { id, name, regionAlias } = competition;
  const isNamesake = among.some((other) => other.name === name && other.id !== id);
  return (
    <BlinkWell
      className={className}
      label={isNamesake ? [name, regionAlias, note].filter(Boolean).join(', ') : undefined}
      onTap={() => openCompetition({ id, name, regionAlias })}
    >
      {isNamesake ? (
        <Flag region={regionAlias} size={20} />
      ) : (
        <CompetitionLogo competitionId={id} regionAlias={regionAlias} size={20} />
      )}
      <Text style={style} maxLines={1} dir="auto">
        {name}
      </Text>
      {note !== undefined && (
        <Text style="bodyM14_16" color="textSoft">
          {note}
        </Text>
      )}
    </BlinkWell>
  );
}
