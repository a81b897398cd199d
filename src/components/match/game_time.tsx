import { DateFormats, TimeSystem } from '@/core/time/time_system';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides, isNotStarted, isStartedByTime } from '@/line/game_facts';
import { gameStateBySport } from '@/line/tables/game_state';
import { Text } from '../text/text';
import type { TextStyle } from '../text/text_styles';
import { useLanguage } from '../use_tr';
import styles from './game_time.module.css';

interface GameTimeProps {
  model: GameCardModel;
  /** Date and time side by side, else one above the other. */
  isHorizontal?: boolean;
  style?: TextStyle;
}

/** When a game starts, or how far it is: "12.08 / 20:45", "2nd half 67'". */
export function GameTime({ model, isHorizontal = false, style = 'bodyR12_16' }: GameTimeProps) {
  useLanguage();
  const { startTs, sportId, info } = model;
  const label = (text: string, color: 'live' | 'onBackground' | 'textSoft') => (
    <Text style={style} color={color} maxLines={1} data-testid={`GameTime_buildLabel_Text_${text}`}>
      {text}
    </Text>
  );

  const period = isNotStarted(model) ? '' : gameStateBySport(sportId, info.currentGameState);
  // A live match has begun, also by a clock that has stood still while the phone slept.
  const isUnderWay = isStartedByTime(model) || (model.isLive && period !== '');
  const isToCome = isNotStarted(model) || !isUnderWay;
  // The start tells the races of one course apart, also while they run.
  if (isToCome || (!period && isHorizontal && !hasTwoSides(model))) {
    const [date = '', time = ''] = TimeSystem.toTime(startTs, DateFormats.fullSlash).split(' / ');
    // Not every start is known yet.
    if (!date) return null;
    return (
      <span className={styles.time} data-horizontal={isHorizontal}>
        {label(date, 'onBackground')}
        {label(isHorizontal ? `/ ${time}` : time, 'textSoft')}
      </span>
    );
  }
  if (!period) return null;
  const minute = info.currentGameTime && ` ${info.currentGameTime}'`;
  return <span className={styles.time}>{label(period + minute, 'live')}</span>;
}
