import { memo, useEffect, useState } from 'react';
import { CmsBadgesWidget } from '@/components/badges/cms_badges_widget';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FavoriteCasinoBtn } from '@/features/favourites/shared/favorite_casino_btn';
import { GamePicture } from '../games/game_picture';
import styles from './casino_game_item.module.css';
import { CasinoCatalogue } from './catalogue';
import type { CasinoGameModel } from './game_model';
import { highlightedGame } from './highlighted_game';
import { canPlay, canTry, openCasinoGame, openGameDetails, refusalOf } from './open_casino_game';

interface CasinoGameItemProps {
  game: CasinoGameModel;
  /** Where the game stands, for the statistics on how games are found. */
  origin: string;
  cornerRadius?: number;
  /** See `openCasinoGame`. */
  beforePlay?: (() => Promise<boolean>) | undefined;
}

/**
 * A game as a picture. A tap shows what can be done with it. A list that scrolls is drawn anew with each row that comes
 * or goes, and its tiles must not be.
 */
export const CasinoGameItem = memo(function CasinoGameItem({
  game,
  origin,
  cornerRadius = 10,
  beforePlay,
}: CasinoGameItemProps) {
  const { externalGameId, name, badges } = game;
  const isOpen = useNotifier(highlightedGame, ({ value }) => value === externalGameId);
  const show = () => {
    highlightedGame.show(externalGameId);
    // Opened by a key, the game shows its buttons for as long as the focus is there.
    if (document.activeElement?.matches(':focus-visible')) highlightedGame.stay();
  };
  return (
    <div className={styles.tile} data-open={isOpen} style={{ borderRadius: cornerRadius }}>
      <BlinkWell
        isCover
        label={name}
        aria-expanded={isOpen}
        onTap={show}
        onBlur={() => highlightedGame.leave(externalGameId)}
      />
      <span className={styles.picture}>
        <GamePicture game={game} />
      </span>
      {badges.length > 0 && (
        <span className={styles.badges}>
          <CmsBadgesWidget place="slot" badges={badges} />
        </span>
      )}
      {isOpen && <GameActions game={game} origin={origin} beforePlay={beforePlay} />}
    </div>
  );
});

/** Lists can be hours old: a game that took a break when its list was read may be back. */
function useGameNow(listed: CasinoGameModel): CasinoGameModel {
  const [latest, setLatest] = useState<CasinoGameModel>();
  useEffect(() => {
    if (canPlay(listed) || canTry(listed)) return;
    void CasinoCatalogue.fetchGame(listed).then(({ data }) => data && setLatest(data));
  }, [listed]);
  return latest ?? listed;
}

function GameActions({ game: listed, origin, beforePlay }: Omit<CasinoGameItemProps, 'cornerRadius'>) {
  const tr = useTr();
  const game = useGameNow(listed);
  const open = async (openType: 'real' | 'fun') => {
    const ending = openCasinoGame(game, { openType, origin, beforePlay });
    highlightedGame.show('');
    await ending;
  };
  const plays = [
    canPlay(game) && { openType: 'real' as const, title: 'PLAY_BUTTON', look: styles.play },
    canTry(game) && { openType: 'fun' as const, title: 'DEMO_BUTTON', look: styles.demo },
  ].filter((button) => button !== false);
  return (
    <fieldset
      aria-label={game.name}
      className={styles.over}
      onFocus={() => highlightedGame.stay()}
      onBlur={() => highlightedGame.leave(game.externalGameId)}
    >
      <FavoriteCasinoBtn gameId={game.externalGameId} className={styles.corner} />
      <BlinkWell
        isSmall
        className={styles.corner}
        label={tr('CASINO.GAME_ITEM.ABOUT')}
        onTap={() => openGameDetails(game)}
      >
        <Icon name="info" size={22} />
      </BlinkWell>
      <Text style="bodyS14" maxLines={1} dir="auto" className={styles.name}>
        {game.name}
      </Text>
      {plays.length > 0 ? (
        <div className={styles.plays}>
          {plays.map(({ openType, title, look }) => (
            <BlinkWell isSmall key={openType} className={look} onTap={() => open(openType)}>
              <Text style="btnS12" maxLines={1}>
                {tr(`CASINO.CASINO_GAME_ITEM.${title}`)}
              </Text>
            </BlinkWell>
          ))}
        </div>
      ) : (
        <Text style="bodyM12_16" maxLines={2} className={styles.refusal}>
          {tr(refusalOf(game))}
        </Text>
      )}
    </fieldset>
  );
}
