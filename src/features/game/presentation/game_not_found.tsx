import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { MainNavigator } from '@/navigation/main_navigator';

const textsFor = (game: GameCardModel | undefined, isOver: boolean): string => {
  if (!game) return 'NOT_EXIST_GAME';
  const end = isOver ? 'ENDED' : 'TAKEN_OFF';
  return isRacingSport(game.sportId) ? `RACE_${end}` : end;
};

interface GameNotFoundProps {
  /** As it was last. */
  game: GameCardModel | undefined;
  isOver: boolean;
}

/** In place of a game that the line doesn't have, or has no longer. */
export function GameNotFound({ game, isOver }: GameNotFoundProps) {
  const tr = useTr();
  const texts = `GAME_VIEW.${textsFor(game, isOver)}`;
  return (
    <EmptySection
      role="alert"
      picture="no_results"
      title={tr(`${texts}_TITLE`)}
      description={tr(`${texts}_SUBTITLE`)}
    >
      <NorvoButton text={tr('NAVIGATION.BACK')} onTap={() => MainNavigator.maybePop()} />
    </EmptySection>
  );
}
