import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { MainNavigator } from '@/navigation/main_navigator';

const textsFor = ({ game, isOver, hasResult, nextId }: GameNotFoundProps): string => {
  if (nextId) return 'MOVED';
  if (!game) return 'NOT_EXIST_GAME';
  if (isRacingSport(game.sportId)) return isOver ? 'RACE_ENDED' : 'RACE_TAKEN_OFF';
  // Without a result, it may go on: not every bookmaker offers a match to its end.
  return !isOver ? 'TAKEN_OFF' : hasResult ? 'ENDED' : 'CLOSED';
};

interface GameNotFoundProps {
  /** As it was last. */
  game: GameCardModel | undefined;
  isOver: boolean;
  hasResult: boolean;
  /** The number under which the line has it now, if it does. */
  nextId: number | null;
}

/** In place of a game that the line doesn't have, or has no longer. */
export function GameNotFound(props: GameNotFoundProps) {
  const tr = useTr();
  const texts = `GAME_VIEW.${textsFor(props)}`;
  const { nextId: gameId } = props;
  return (
    <EmptySection
      role="alert"
      picture="no_results"
      title={tr(`${texts}_TITLE`)}
      description={tr(`${texts}_SUBTITLE`)}
    >
      {gameId ? (
        <NorvoButton text={tr(`${texts}_BUTTON`)} onTap={() => MainNavigator.replace('Game', { gameId })} />
      ) : (
        <NorvoButton text={tr('NAVIGATION.BACK')} onTap={() => MainNavigator.maybePop()} />
      )}
    </EmptySection>
  );
}
