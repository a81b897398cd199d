/*
 * Shows one game with its picture, its buttons to play or try, its description and the tabs that
 * other features add. `GameDetailsPage` provides a `GameContent` for the number, which begins with
 * what the client already knows and is then renewed from the catalogue. `Details` chooses between
 * skeleton, the notice for a game that is gone, and `Game`. The tabs are gathered once, when the
 * module loads, and are the same for all games.
 */
import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { FadingDivider } from '@/components/common/divider_widget';
import { EmptySection } from '@/components/common/empty_section';
import { ForeignText } from '@/components/common/foreign_text';
import { Kept } from '@/components/common/kept';
import { lazyView } from '@/components/common/lazy_view';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { KeptContent } from '@/core/cms/kept_content';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FavoriteCasinoBtn } from '@/features/favourites/shared/favorite_casino_btn';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import { GamePicture } from '../games/game_picture';
import { gameAddress, gamesByNumber, readOneGame } from '../shared/catalogue';
import type { CasinoGameModel } from '../shared/game_model';
import type { GameTabs } from '../shared/game_tabs';
import { canPlay, canTry, openCasinoGame, refusalOf } from '../shared/open_casino_game';
import { openSlots } from '../shared/open_slots';
import styles from './game_details_page.module.css';

/**
 * Vite finds each feature's `game_tabs.ts` at build time, so a feature adds its tab by having that
 * file, and nothing here names its folder. `eager` makes the exports available at once, without a
 * promise.
 */
const features = import.meta.glob<GameTabs>('../../*/game_tabs.ts', { eager: true, import: 'gameTabs' });
const entered: GameTabs = Object.assign({}, ...Object.values(features));

/**
 * The order is fixed here, jackpot before tournaments, whatever order the files are found in. A
 * feature without a tab adds nothing. `lazyView` is called out here because a component made while
 * drawing would be a new one each time and lose its state.
 */
const tabs = [entered.jackpot, entered.tournaments].flatMap((tab) =>
  tab ? [{ title: tab.title, View: lazyView(tab.view) }] : [],
);

/** The game of the page. What is known of it shows at once, and the catalogue says whether that still holds. */
class GameContent extends KeptContent<CasinoGameModel | 'gone'> {
  /**
   * An answer without a game becomes 'gone' and not null, since null stands for not knowing yet.
   * The page can so tell a missing game from one that is still loading.
   */
  constructor(gameId: string) {
    super(
      OrbelSocket,
      () => gameAddress({ externalGameId: gameId }),
      (data) => readOneGame(data) ?? 'gone',
    );
    this.data = gamesByNumber.get(gameId) ?? null;
  }
}

/**
 * The number may come as a number or a text. `gamesByNumber` is asked with a text, and a `Map`
 * would not find '400007' under 400007.
 */
export function GameDetailsPage(props: { gameId: string | number }) {
  const gameId = String(props.gameId);
  // The callback changes only with the number, so drawing the page again doesn't call for new
  // content, while another game does.
  const create = useCallback(() => new GameContent(gameId), [gameId]);
  return (
    <Provide type={GameContent} create={create}>
      <Details gameId={gameId} />
    </Provide>
  );
}

function Details({ gameId }: { gameId: string }) {
  const tr = useTr();
  const content = useProviderItself(GameContent);
  // The title stays empty while nothing is known and also when the game is gone; the bar doesn't
  // wait for either.
  const name = useProvider(GameContent, ({ data }) => (data && data !== 'gone' ? data.name : ''));
  return (
    <Page
      appBar={
        <MainAppBar title={name} actions={<FavoriteCasinoBtn gameId={gameId} className={styles.star} />} />
      }
    >
      <Kept answer={content} skeleton={<DetailsSkeleton />}>
        {(game) =>
          game === 'gone' ? (
            <EmptySection title={tr('CASINO.GAME_REFUSED.NOT_OFFERED')} picture="no_results">
              <NorvoButton text={tr('FAVORITES.EMPTY.CASINO.BUTTON')} onTap={() => openSlots()} />
            </EmptySection>
          ) : (
            <Game game={game} />
          )
        }
      </Kept>
    </Page>
  );
}

/**
 * Uses the same classes for the cover and the buttons as `Game`, so that the real content takes
 * over their places.
 */
const DetailsSkeleton = () => (
  <SkeletonArea>
    <SkeletonBlock height="auto" className={styles.cover} />
    <div className={styles.plays}>
      <SkeletonBlock height={48} radius={8} />
      <SkeletonBlock height={48} radius={8} />
    </div>
  </SkeletonArea>
);

/**
 * Draws both buttons, one or neither, depending on `canPlay` and `canTry`. The reason for a
 * refusal appears only if neither holds: a game that can just be tried shows its button and no
 * refusal.
 */
function Game({ game }: { game: CasinoGameModel }) {
  const tr = useTr();
  // Whether the game can be tried without money depends on the player.
  useProvider(UserProvider, ({ userModel }) => userModel);
  const isPlayable = canPlay(game);
  const isTryable = canTry(game);
  return (
    <>
      <div className={styles.cover}>
        <GamePicture game={game} />
      </div>
      <div className={styles.plays}>
        {isTryable && (
          <NorvoButton
            isWide
            style="text"
            className={styles.demo}
            text={tr('CASINO.CASINO_GAME_ITEM.DEMO_BUTTON')}
            onTap={() => openCasinoGame(game, { openType: 'fun' })}
          />
        )}
        {isPlayable && (
          <NorvoButton
            isWide
            style="secondary"
            text={tr('CASINO.CASINO_GAME_ITEM.PLAY_BUTTON')}
            onTap={() => openCasinoGame(game)}
          />
        )}
        {!isPlayable && !isTryable && (
          <Text as="p" style="bodyM14" className={styles.refusal}>
            {tr(refusalOf(game))}
          </Text>
        )}
      </div>
      {game.description && (
        <ForeignText
          isPlain
          text={game.description}
          style="bodyR14"
          color="textSoft"
          className={styles.about}
          onLink={openAddress}
        />
      )}
      {tabs.length > 0 && <Tabs game={game} />}
    </>
  );
}

/**
 * Only the chosen view is mounted, so the other tab's code and data aren't needed until it is
 * tapped, and a view starts afresh when the player returns to it.
 */
function Tabs({ game }: { game: CasinoGameModel }) {
  const tr = useTr();
  const [index, setIndex] = useReloaded('casino_game.tab');
  return (
    <>
      <FadingDivider />
      <TextTabBarButton tabs={tabs.map(({ title }) => tr(title))} index={index} onTap={setIndex} />
      {tabs.map(({ title, View }, i) => i === index && <View key={title} game={game} />)}
    </>
  );
}
