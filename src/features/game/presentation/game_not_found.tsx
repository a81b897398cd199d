import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';

/** In place of a game that the line doesn't have, or has no longer. */
export function GameNotFound({ wasKnown }: { wasKnown: boolean }) {
  const tr = useTr();
  return (
    <EmptySection
      role="alert"
      picture="no_results"
      title={tr(wasKnown ? 'GAME_VIEW.ENDED_TITLE' : 'GAME_VIEW.NOT_EXIST_GAME_TITLE')}
      description={tr(wasKnown ? 'GAME_VIEW.ENDED_SUBTITLE' : 'GAME_VIEW.NOT_EXIST_GAME_SUBTITLE')}
    >
      <NorvoButton text={tr('NAVIGATION.BACK')} onTap={() => MainNavigator.maybePop()} />
    </EmptySection>
  );
}
