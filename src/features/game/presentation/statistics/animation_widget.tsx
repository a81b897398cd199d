/*
 * Shows an outside animation page in a frame and tells it by message which match to draw. The
 * frame is loaded first; once the page says it is ready, it is answered with the game, the
 * language and the look. If it says that it has no data, a line of text takes the frame's place.
 */
import { useState } from 'react';
import { Frame } from '@/components/frame/frame';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { asMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { isLight } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { animationSettings } from './animation_settings';
import styles from './animation_widget.module.css';

/** A page of others that draws the match as it goes. It is only looked at: no tap reaches it. */
export function AnimationWidget({ gameId }: { gameId: number }) {
  const tr = useTr();
  const [hasData, setHasData] = useState(true);
  const theme = useProvider(ThemeChangerProvider, ({ currentPalette }) =>
    isLight(currentPalette.background) ? 'light' : 'dark',
  );
  const { apiUrl, themeId, viewMode, timer, header } = animationSettings();
  // This return stands below the hooks because React needs the same hooks to run in each render.
  // Nothing sets the state back to true, so the frame stays away until the component is mounted
  // anew.
  if (!hasData) {
    return (
      <Text as="p" style="bodyM14" color="textSoft" className={styles.nothing}>
        {tr('GAME_VIEW.NO_ANIMATION')}
      </Text>
    );
  }
  // Messages other than the two named here get no answer. The theme worked out from the palette
  // counts only where the settings name none.
  const hear = (data: unknown, answer: (data: unknown) => void) => {
    const { message } = asMap(data);
    if (message === 'no_data') setHasData(false);
    if (message !== 'widget_ready') return;
    answer({
      matchID: String(gameId),
      partnerID: String(Config.partnerId),
      language: LanguageSystem.getLangCode('animations'),
      themeID: themeId ?? theme,
      viewMode,
      timer,
      header,
      teamNames: null,
    });
  };
  return (
    <div className={styles.animation} data-view={viewMode}>
      <Frame title={tr('GAME_VIEW.ANIMATION')} url={apiUrl} onMessage={hear} />
    </div>
  );
}
