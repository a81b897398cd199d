import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { isRacingSport } from '@/line/game_facts';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameViewProvider } from './game_view_provider';

const textsFor = ({ game, isOver, hasResult, nextId }: GameViewProvider): string => {
  if (nextId) return 'MOVED';
  if (!game) return 'NOT_EXIST_GAME';
  if (isRacingSport(game.sportId)) return isOver ? 'RACE_ENDED' : 'RACE_TAKEN_OFF';
  // Without a result, it may go on: not every bookmaker offers a match to its end.
  return !isOver ? 'TAKEN_OFF' : hasResult ? 'ENDED' : 'CLOSED';
};

/** In place of a game that the line doesn't have, or has no longer. */
export function GameNotFound() {
  const tr = useTr();
  const texts = `GAME_VIEW.${useProvider(GameViewProvider, textsFor)}`;
  const gameId = useProvider(GameViewProvider, (view) => view.nextId);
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
