/*
 * Draws the top row of a game card: time, marks, number of markets and the buttons at its end.
 * Four of its parts live in modules that load late, so the row is drawn without them and again as
 * they arrive. Whether a feature shows depends on the game, on settings or on the platform, and
 * for some on two of these together. As memo compares with exceptMarkets, a change of the model
 * reaches the row only if that comparison lets it through.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { lazyModule } from '@/components/icons/lazy_module';
import { GameTime } from '@/components/match/game_time';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { late } from '@/core/first_price';
import { showChat } from '@/features/chat/shared/show_chat';
import type { GameCardModel } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { canFollowMatches } from '@/platform/notification_support';
import { SportsbookSettings } from '../../settings';
import { exceptMarkets } from './except_markets';
import styles from './game_card.module.css';

/** Marks, star, bell and chat come after the first price, with all that lies behind them. */
const useMarks = lazyModule(late(() => import('@/features/game/shared/game_card_marks')));

const useStar = lazyModule(late(() => import('@/features/favourites/shared/favorite_sport_match_btn')));

/**
 * The hook runs even where matches can't be followed; only the drawing of the bell depends on
 * canFollowMatches.
 */
const useBell = lazyModule(late(() => import('@/features/game/shared/notifications_app_bar_btn')));

const useChat = lazyModule(late(() => import('@/features/chat/shared/chat_app_bar_btn')));

/** When the game is, what it offers, and how many markets it has. */
export const GameCardStatRow = memo(function GameCardStatRow({ model }: { model: GameCardModel }) {
  // Needed for the label of the statistics button, which has an icon but no text of its own.
  const tr = useTr();
  // The two flags say what this game has. Each needs a general setting besides: a game with
  // statistics gets no button while statisticsEnable is off.
  const { id, marketsCount, isCloudAvailable, isStatAvailable } = model;
  // These four are undefined until their modules have come. Bell, chat and star have a wrapper
  // that is in the row before that, so only its content is added later.
  const Marks = useMarks()?.GameCardMarks;
  const Bell = useBell()?.NotificationsAppBarBtn;
  const Chat = useChat()?.ChatAppBarBtn;
  const Star = useStar()?.FavoriteSportMatchBtn;
  return (
    <div className={styles.stats}>
      <GameTime model={model} isHorizontal />
      {Marks && <Marks model={model} />}
      {isCloudAvailable && SportsbookSettings.betCloudEnabled && (
        <Icon name="betCloud" size={15} className={styles.feature} />
      )}
      <span className={styles.markets}>
        <span>
          <Icon name="markets" size={15} />
          <Text style="bodyM12_16">{marketsCount}</Text>
        </span>
        <Icon name="next" size={15} />
      </span>
      {canFollowMatches() && (
        <span className={styles.star}>
          {Bell && <Bell gameIds={[id]} size={20} className={styles.button} />}
        </span>
      )}
      {showChat() && (
        <span className={styles.star}>
          {Chat && <Chat gameId={id} size={20} className={styles.button} />}
        </span>
      )}
      {isStatAvailable && CMSConfig.statisticsEnable && (
        <BlinkWell
          isSmall
          className={styles.button}
          label={tr('STATISTIC.TITLE')}
          onTap={() => MainNavigator.push('Statistic', { id })}
        >
          <Icon name="statistics" size={20} />
        </BlinkWell>
      )}
      <span className={styles.star}>{Star && <Star gameId={id} size={20} />}</span>
    </div>
  );
}, exceptMarkets);
