import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetFigure } from '../domain/bet_figures';
import styles from './bet_figures_list.module.css';

interface BetFiguresListProps {
  figures: readonly BetFigure[];
  /** The bet stands among others: its win isn't the one thing to look at. */
  isSmall?: boolean;
  /** The bet can't be placed as it is, and promises nothing. */
  isOff?: boolean;
}

/** What a bet costs and wins. The last figure is set large. */
export function BetFiguresList({ figures, isSmall = false, isOff = false }: BetFiguresListProps) {
  const tr = useTr();
  return figures.map(({ key, percent, amount, isBonusInfo }, index) => {
    const name = tr(key, { percent: percent ?? '' });
    const isMain = index === figures.length - 1;
    const isBig = isMain && !isSmall;
    const isPromise = isMain && !isOff;
    const valueStyle =
      isBig && isPromise ? 'headingB20_24' : isPromise && amount ? 'bodyS14_16' : 'bodyR13_16';
    return (
      <div key={key} className={styles.figure} data-main={isBig} data-testid={`BetFigure_${key}`}>
        <Text style={isBig ? 'bodyS14' : 'bodyR13_16'} color={isBig ? undefined : 'textSoft'}>
          {name}
        </Text>
        {isBonusInfo ? (
          <BlinkWell
            isSmall
            className={styles.info}
            label={name}
            onTap={() => MainNavigator.push('AccumulatorBonusInformationPage')}
          >
            <Icon name="info" size={20} />
          </BlinkWell>
        ) : (
          <Text style={valueStyle} color={isPromise && amount ? undefined : 'textSoft'}>
            <Figures>{amount == null ? '-' : moneyText(amount)}</Figures>
          </Text>
        )}
      </div>
    );
  });
}
