/*
 * Draws one game of a list as an article. A tap area lies under the whole card and opens the game
 * unless the caller passes its own handler; prices have a separate callback. Inside, the model
 * goes down to the parts for time, teams and odds, and marketIndex picks the market that the odds
 * part shows. Some parts depend on the model, such as the text line and the percentage, others on
 * flags of the list. The advice comes from a module that loads late, so the card has to render
 * without it first.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { lazyModule } from '@/components/icons/lazy_module';
import { Text } from '@/components/text/text';
import { useLanguage, useTr } from '@/components/use_tr';
import { late } from '@/core/first_price';
import { scoreFromHome } from '@/core/language/sides';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { nameOfGame } from '@/line/game_facts';
import { isScore } from '@/line/live_game';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import { sportName } from '../sport_tabs/sport_name';
import styles from './game_card.module.css';
import { GameCardCoef } from './game_card_coef';
import { GameCardScoreLines } from './game_card_score_lines';
import { GameCardStatRow } from './game_card_stat_row';
import { sportBand } from './sport_band';

/** Comes after the first price. */
const useAdvice = lazyModule(late(() => import('@/features/game/shared/rocket_bet_sport_view')));

interface GameCardProps {
  model: GameCardModel;
  /** The place of the market whose odds are shown; -1 for none. */
  marketIndex: number;
  /** Names sport and league, where no section does. */
  showHeader?: boolean;
  /**
   * Also decides whether advice is shown: a card without the border never gets it, even once its
   * module is there.
   */
  withBottomBorder?: boolean;
  roundedCorners?: boolean;
  /** Keeps the odds at the foot of a card that is higher than its content. */
  pushOddsDown?: boolean;
  /**
   * Goes to the team lines alone, which highlight it in the names.
   */
  searchText?: string;
  /** In place of opening the game. */
  onTap?: () => unknown;
  /**
   * Handed on to the odds; a tap elsewhere on the card goes to onTap instead.
   */
  onEventTap?: (event: EventModel) => void;
}

/** One game in a list: when, who, how it stands, and the odds of one market. */
export const GameCard = memo(function GameCard({
  model,
  marketIndex,
  showHeader = false,
  withBottomBorder = false,
  roundedCorners = false,
  pushOddsDown = false,
  searchText,
  onTap = () => MainNavigator.pushFullscreen('Game', { gameId: model.id }),
  onEventTap,
}: GameCardProps) {
  // Called for its effect, not its result: the card is memoised, so with unchanged props a new
  // language would otherwise leave the old label standing.
  useLanguage();
  // A percentage of 0 hides its row. Whole numbers get one decimal, others stay as they are: 12
  // becomes "12.0%", 12.25 stays "12.25%".
  const { id, textInfo, percentage } = model;
  // Undefined until the module has come, hence the check before it is rendered.
  const Advice = useAdvice()?.RocketBetSportView;
  // Flags that are off leave false in the list, which the filter drops before the names are
  // joined.
  const look = [styles.card, withBottomBorder && styles.bordered, roundedCorners && styles.rounded];
  return (
    <article className={look.filter(Boolean).join(' ')} data-testid={`game_${id}_card`}>
      <BlinkWell isCover label={nameOfGame(model)} onTap={onTap} />
      {showHeader && <GameCardHeader model={model} />}
      <div className={styles.content}>
        <GameCardStatRow model={model} />
        {textInfo && (
          <Text style="bodyR12_16" color="textSoft" maxLines={1} dir="auto">
            {isScore(textInfo) ? scoreFromHome(textInfo) : textInfo}
          </Text>
        )}
        <GameCardScoreLines model={model} searchText={searchText} />
        {pushOddsDown && <span className={styles.spacer} />}
        <GameCardCoef model={model} marketIndex={marketIndex} onEventTap={onEventTap} />
        {withBottomBorder && Advice && <Advice game={model} marketIndex={marketIndex} />}
        {percentage !== 0 && <GameCardPercentage percentage={percentage} />}
      </div>
    </article>
  );
});

function GameCardHeader({ model }: { model: GameCardModel }) {
  useLanguage();
  // The icon's own props are spread first, so that the size of 16 wins over one they may bring.
  const { icon } = getSportOptionFromId(model.sportId);
  return (
    <div className={styles.header} style={{ background: sportBand(model.sportId) }}>
      <GlyphIcon {...icon} size={16} />
      <Text style="bodyM12_16" maxLines={1}>
        {`${sportName(model)}. ${model.leagueName}`}
      </Text>
    </div>
  );
}

/** The share of all bets that are on this game. */
const GameCardPercentage = ({ percentage }: { percentage: number }) => (
  <div className={styles.percentage}>
    <Text style="bodyR12_16" color="textSoft" maxLines={1}>
      {useTr()('SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_BETS.BET_PLACED.TITLE')}
    </Text>
    <Text style="bodyS12_16">{`${Number.isInteger(percentage) ? percentage.toFixed(1) : percentage}%`}</Text>
  </div>
);
