/*
 * Lets a player enter a stake, a wanted win and a range of odds or of events, then asks the
 * provider for a bet and shows the result below the form. The outer component subscribes to the
 * provider's version and reads everything else straight from the provider. Form has no
 * subscription of its own, so it is up to date only because its parent renders it again. Whether
 * there are selections decides between the first request and a refresh, in the header, the button
 * and the list alike.
 */
import { mdiCreation, mdiRefresh } from '@mdi/js';
import { GradientLoader } from '@/components/animations/gradient_loader';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { moneyInput } from '@/components/fields/formats';
import { RangeSlider } from '@/components/fields/range_slider';
import { Icon, Svg } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { glide } from '@/platform/motion';
import type { BettingMateConstructorProvider, FilterMode } from '../domain/constructor_provider';
import { AddToSlipButton } from './add_to_slip_button';
import styles from './betting_mate.module.css';
import { BettingMateMultiEventRow, Sum } from './leg_row';

/**
 * Serves as a translation key by itself, for the title, and as the prefix of the more specific
 * keys.
 */
const TEXTS = 'BETTING_MATE.BET_CONSTRUCTOR';

/** On a small phone, what is found would come up below the end of the screen. */
const bringIntoSight = (box: HTMLElement | null) =>
  box?.scrollIntoView({ block: 'center', behavior: glide() });

/** Players say what they stake and want to win; the assistant finds the bet. */
export function BettingMateQuorvaneor({ provider }: { provider: BettingMateConstructorProvider }) {
  const tr = useTr();
  // The result is not used: the call is there to render again when the version changes. A change
  // in the provider that leaves the version as it was would not reach the screen through this
  // subscription.
  useNotifier(provider, ({ version }) => version);
  const { legs, isLoading, problem, totalOdds, promise } = provider;
  const suggest = () => {
    // An open keyboard would cover what is found.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // Comes after the blur, so the field has already lost focus when the request starts. The
    // result is handed back to the button that called.
    return provider.suggest();
  };
  // Switches the button between two rules. Without selections it needs valid input; with them it
  // needs canRefresh, or a request under way, so that it is not shown as disabled while it is
  // loading.
  const hasLegs = legs.length > 0;
  // The loader with bringIntoSight appears only on a first request. React calls that ref when the
  // box is mounted, and since the function is the same one on every render, it is not called again
  // while the box stays; an inline function would scroll each time. On a refresh the old
  // selections remain with their buttons disabled, and the offer below them is marked as hidden
  // but stays mounted.
  return (
    <div className={styles.shell}>
      {hasLegs && (
        <header className={styles.named}>
          <Text as="h2" style="bodyS14">
            {tr(TEXTS)}
          </Text>
          <BlinkWell isSmall className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={provider.clear}>
            <Icon name="close" size={20} />
          </BlinkWell>
        </header>
      )}
      <Form provider={provider} />
      <NorvoButton
        isWide
        style={hasLegs ? 'secondary' : 'primary'}
        text={tr(`${TEXTS}.${hasLegs ? 'REFRESH' : 'SUGGEST_EVENTS'}`)}
        icon={<Svg path={hasLegs ? mdiRefresh : mdiCreation} size={16} />}
        isEnabled={hasLegs ? provider.canRefresh || isLoading : provider.isValid}
        isLoading={isLoading}
        onTap={suggest}
      />
      {problem && (
        <Text as="p" style="bodyR13_16" color="warning" role="alert">
          {problem}
        </Text>
      )}
      {isLoading && !hasLegs && (
        <div ref={bringIntoSight} className={styles.wait}>
          <GradientLoader text={tr('BETTING_MATE.LOADING')} />
        </div>
      )}
      {hasLegs && (
        <>
          <ul className={styles.legs}>
            {legs.map((leg) => (
              <BettingMateMultiEventRow
                key={leg.game.id}
                leg={leg}
                isEnabled={!isLoading}
                onRemove={() => provider.removeConstructorEvent(leg.game.id)}
              />
            ))}
          </ul>
          <Sum count={legs.length} odds={totalOdds} />
          <div className={styles.offer} data-hidden={isLoading}>
            <AddToSlipButton legs={legs} text={tr(`${TEXTS}.ADD_TO_BETSLIP`)} />
            <div className={styles.win}>
              <Text style="bodyS14">{tr(promise.key)}</Text>
              <Text style="headingB20_24">
                <Figures>{promise.sum}</Figures>
              </Text>
            </div>
            <div className={styles.warning}>
              <Icon name="warning" size={16} />
              <Text style="bodyR12_16">{tr(`${TEXTS}.DELETE_EVENT_WARNING`)}</Text>
            </div>
          </div>
        </>
      )}
    </div>
  );
}

/**
 * The Record type makes the compiler demand a text for each filter mode, so a new mode can't be
 * left without a label.
 */
const FILTERS: Readonly<Record<FilterMode, string>> = {
  odds: `${TEXTS}.ODDS_FILTER`,
  events: `${TEXTS}.EVENTS_FILTER`,
};
/**
 * Gives the pills their order, which is that of the keys above: odds, then events. The cast is
 * needed because Object.keys is typed as returning plain strings.
 */
const MODES = Object.keys(FILTERS) as readonly FilterMode[];

function Form({ provider }: { provider: BettingMateConstructorProvider }) {
  const tr = useTr();
  const { filterMode, bounds, range, betAmountError, possibleWinError } = provider;
  // Both hooks run in either mode, as hooks must not depend on a condition. When the filter is by
  // events, their texts are simply left unused.
  const odds = [useOddText(range[0]), useOddText(range[1])];
  // What the slider and the line below it show as the two ends. By events, a range of 2 to 5 is
  // used as it is and reads "2 – 5"; by odds, the formatted texts take its place.
  const ends = filterMode === 'odds' ? odds : range;
  const currency = (
    <Text style="bodyS16_16" color="textSoft">
      {getCurrencySymbol()}
    </Text>
  );
  // Each field reports only its own amount to updateAmounts. The slider moves by 0.01 for odds but
  // by whole steps for events, as there is no half event. The text of the range is fixed to run
  // left to right, so the lower end stays on the left in a right-to-left language too.
  return (
    <div className={styles.form}>
      <div className={styles.fields}>
        <CustomTextField
          {...moneyInput}
          label={tr(`${TEXTS}.BET_LABEL`)}
          value={provider.betAmountText}
          onChanged={(betAmountText) => provider.updateAmounts({ betAmountText })}
          isValid={!betAmountError}
          errorText={betAmountError}
          suffix={currency}
        />
        <CustomTextField
          {...moneyInput}
          label={tr(`${TEXTS}.POSSIBLE_WIN_SHORT_LABEL`)}
          value={provider.possibleWinText}
          onChanged={(possibleWinText) => provider.updateAmounts({ possibleWinText })}
          isValid={!possibleWinError}
          errorText={possibleWinError}
          suffix={currency}
        />
      </div>
      <div className={styles.pills}>
        {MODES.map((mode) => (
          <BlinkWell
            isSmall
            key={mode}
            className={styles.pill}
            aria-pressed={mode === filterMode}
            onTap={() => provider.setFilterMode(mode)}
          >
            <Text style="bodyM12_16" maxLines={1}>
              {tr(FILTERS[mode])}
            </Text>
          </BlinkWell>
        ))}
      </div>
      <div className={styles.range}>
        <RangeSlider
          bounds={bounds}
          value={range}
          step={filterMode === 'odds' ? 0.01 : 1}
          onChanged={provider.setRange}
          label={tr(FILTERS[filterMode])}
          texts={ends}
        />
        <Text style="bodyS13_16" dir="ltr">
          {ends.join(' – ')}
        </Text>
      </div>
    </div>
  );
}
