/*
 * Shows what belongs to one bet as a whole: its name with odds or number of combinations, its
 * switches, figures, warnings and stake field. The bet arrives ready-made with its verdict, and
 * that verdict decides whether odds, figures and the warning box appear and how. In a column of
 * several bets, one without a stake is cut down to its name, switches, warning and stake field.
 * Changes go out through the child controls, apart from removing ended selections, which calls the
 * coupon directly.
 */
import { displayedEventsCount } from '@/bets/bet_generation_functions';
import { BetTypeEnum } from '@/bets/bet_types';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PartnerConfig } from '@/core/config/partner_config';
import { sidesText } from '@/core/language/sides';
import { MainNavigator } from '@/navigation/main_navigator';
import { toTimes } from '@/values/text';
import { selectionKey } from '../domain/bet_event_details';
import { getBetParameters } from '../domain/bet_figures';
import { type BetItemModel, MATCHES_PAUSED } from '../domain/bet_item';
import { hasEnded } from '../domain/selection_list';
import { verdictText } from '../domain/verdict';
import { CouponProvider } from '../shared/coupon_provider';
import { BetFiguresList } from './bet_figures_list';
import styles from './bet_parameters_widget.module.css';
import { BetSwitchers } from './bet_switchers';
import { StakeField } from './stake_field';
import { StakeKeptNote } from './stake_kept_note';
import { StakesProvider } from './stakes_provider';

/** "Multiple", "2 Selections" */
function useBetName({ betType, maxFold }: BetItemModel): string {
  // Only these two types carry their size in the name: `maxFold` 3 puts "3 " before the translated
  // name, other types get the name alone.
  const { fold, singleFold } = BetTypeEnum;
  const size = betType === fold || betType === singleFold ? `${maxFold} ` : '';
  // `useTr` is a hook, so this function has to be called unconditionally, at the top level of a
  // component.
  return size + useTr()(betType.nameKey);
}

/** The name of a bet, with its odds or with how many combinations it has. */
export function BetParametersHeaderWidget({ bet }: { bet: BetItemModel }) {
  // What follows the name depends on the type. A multiple shows its odds, or a skeleton while some
  // selection is loading or has its price open. A system shows its size unless there is a verdict,
  // a chain shows nothing more, and the rest show their number of lines.
  const { betType, odds, selections } = bet;
  const { multiple, system, chain } = BetTypeEnum;
  return (
    <div className={styles.type}>
      <Text style="bodyS14">{useBetName(bet)}</Text>
      {betType === multiple &&
        (selections.some(({ isLoading, isPriceOpen }) => isLoading || isPriceOpen) ? (
          <SkeletonBlock width={48} height={16} />
        ) : (
          <OddText isCombined odd={odds.odds ?? (bet.selectionsVerdict ? null : -1)} style="bodyB15" />
        ))}
      {betType === system && !bet.selectionsVerdict && <SystemSelectorWidget bet={bet} />}
      {![multiple, system, chain].includes(betType) && (
        <Text style="bodyS14">{toTimes(odds.linesCount)}</Text>
      )}
    </div>
  );
}

/** Multiplied, the prices of such a bet would give more. */
const hasMostOdds = ({ betType, odds }: BetItemModel) =>
  betType === BetTypeEnum.multiple &&
  PartnerConfig.maxOddForMultipleBet > 0 &&
  odds.odds === PartnerConfig.maxOddForMultipleBet;

/** "2/4 (6 combinations)" */
export function useSystemName() {
  // Hands back a function, so a caller that names many sizes in a loop needs just one hook call.
  const tr = useTr();
  return (size: number, selectionsCount: number, linesCount: number): string =>
    `${size}/${selectionsCount} (${linesCount} ${tr('COUPON.BET_TYPE_NAME.COMBINATIONS_COUNT_SUFFIX', { count: linesCount })})`;
}

function SystemSelectorWidget({ bet: { selections, maxFold, odds } }: { bet: BetItemModel }) {
  const tr = useTr();
  // The size is given out of this count, which need not equal `selections.length`.
  const count = displayedEventsCount(selections);
  const name = useSystemName()(maxFold, count, odds.linesCount);
  // Of three selections, 2 is the only size between a single and the full multiple, so there is
  // nothing to choose and the name is plain text.
  if (count < 4) return <Text style="bodyS14">{name}</Text>;
  return (
    <BlinkWell
      isSmall
      className={styles.size}
      onTap={() =>
        MainNavigator.showSheet('ChangeSystemSizePage', {}, { label: tr('COUPON.CHOOSE_STAKE_SYSTEM') })
      }
    >
      <Text style="bodyS14">{name}</Text>
      <Icon name="chevronDown" size={16} />
    </BlinkWell>
  );
}

interface BetParametersWidgetProps {
  bet: BetItemModel;
  /** The bet is one of several under each other: only those that the player stakes on say it all. */
  isAmongOthers?: boolean;
}

/** Everything that is decided about one bet: its figures, its switches, its stake. */
export function BetParametersWidget({ bet, isAmongOthers = false }: BetParametersWidgetProps) {
  const tr = useTr();
  // Needed by `getBetParameters` along with the bet, so the figures follow a change in either.
  const parameters = useProvider(StakesProvider, (own) => own.parameters);
  const coupon = useProviderItself(CouponProvider);
  const name = useBetName(bet);
  const { selectionsVerdict } = bet;
  // Alone, a bet always shows its figures. Among others it needs a stake, and any text but the
  // empty string counts, "0" included.
  const saysAll = !isAmongOthers || bet.draft.stake !== '';
  // The button that removes these stands inside the warning box, so it appears only when the bet
  // also has a verdict.
  const ended = bet.selections.filter(hasEnded);
  // The rows of paused matches may be scrolled out of sight.
  const isPaused = selectionsVerdict?.key === MATCHES_PAUSED;
  // Filled only under the "paused" verdict; under another one, broken selections aren't named
  // here. Among several bets, those without a stake leave the names out, so the same matches
  // aren't repeated under each.
  const paused = saysAll && isPaused ? bet.selections.filter(({ broken }) => broken) : [];
  // Two selections on one match give its name once. The names also serve as React keys below,
  // which have to be unique.
  const pausedMatches = new Set(paused.map(({ team1Name, team2Name }) => sidesText(team1Name, team2Name)));
  // The note on the highest odds needs a multiple whose odds equal the configured maximum exactly;
  // a maximum of 0 turns the note off. A free bet hides the stake field, and the bet's name is
  // passed to that field only among others, where several fields need telling apart.
  return (
    <div>
      <BetParametersHeaderWidget bet={bet} />
      {hasMostOdds(bet) && (
        <Text as="p" style="bodyR13_16" color="textSoft" className={styles.most}>
          {tr('COUPON.MULTIPLE_MOST_ODDS')}
        </Text>
      )}
      <BetSwitchers bet={bet} />
      {saysAll && (
        <>
          <BetFiguresList
            isSmall={isAmongOthers}
            isOff={selectionsVerdict !== null}
            figures={getBetParameters(bet, parameters)}
          />
          <StakeKeptNote bet={bet} />
        </>
      )}
      {/* The warning stands above the stake, which stays in its place: the slip grows upwards. */}
      {selectionsVerdict && (
        <div className={styles.warning} role="status">
          <Icon name="warning" size={16} />
          <div>
            <Text as="p" style="bodyM12_16">
              {verdictText(tr, selectionsVerdict)}
            </Text>
            {[...pausedMatches].map((match) => (
              <Text key={match} as="p" style="bodyS12_16" dir="auto">
                {match}
              </Text>
            ))}
            {ended.length > 0 && (
              <BlinkWell
                isSmall
                className={styles.remove}
                data-act={`remove ${ended.map(selectionKey)}`}
                onTap={() => coupon.remove(...ended)}
              >
                <Text style="bodyS14">{tr('COUPON.REMOVE_ENDED', { count: ended.length })}</Text>
              </BlinkWell>
            )}
          </div>
        </div>
      )}
      {!bet.on.has('freeBetSwitcher') && (
        <div className={styles.stake}>
          <StakeField bet={bet} name={isAmongOthers ? name : undefined} />
        </div>
      )}
    </div>
  );
}
