/*
 * Takes the stake for the runners picked in a forecast, shows what it comes to and hands the bet
 * to the forecast provider. The player types a stake for a single bet; the number of combinations
 * turns it into a total, which is checked against the balance and sent. Picks come from the
 * forecast, the state of the race from the game view, and money and login from UserProvider, and
 * each of them can change while the sheet is open. The button is therefore enabled by what holds
 * at the moment, and a tap closes the sheet without waiting for the outcome.
 */
import { UserProvider } from '@/account/user_provider';
import { leastStake } from '@/bets/least_stake';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { DividerWidget } from '@/components/common/divider_widget';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { moneyInput } from '@/components/fields/formats';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { useSumText } from '@/components/fields/use_sum_text';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useSettled } from '@/components/use_settled';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { moneyText } from '@/core/session/session_currency';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { DepositNoticeFor } from '@/features/coupon/shared/deposit_notice';
import { CurrencySymbolWidget } from '@/navigation/app_bar/currency_symbol_widget';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { round } from '@/values/round';
import type { GameViewProvider } from '../../presentation/game_view_provider';
import { closedKey, getWinnerMarket } from '../race_markets';
import {
  columnsOf,
  countCombinations,
  forecastTitleKeys,
  getForecastBetType,
  isValidToPlaceBet,
} from './forecast_picks';
import type { RacingForecastProvider } from './racing_forecast_provider';
import styles from './racing_forecast_quick_bet_sheet.module.css';

const TEXTS = 'SPORT.GAME.RACING.FORECAST.BETSLIP';

/**
 * Both are passed in by whoever opens the sheet: the forecast has to belong to the game of this
 * view, since the pause of one decides whether the other can be bet on.
 */
export interface RacingForecastQuickBetProps {
  view: GameViewProvider;
  forecast: RacingForecastProvider;
}

/** The stake of a forecast, for each of the orders that it covers. */
export function RacingForecastQuickBetSheet({ view, forecast }: RacingForecastQuickBetProps) {
  const tr = useTr();
  const close = useClose();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.mainBalance);
  // A sum that is typed, or agreed to, while the wallet changes would be another one in the new wallet.
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  // Doesn't make the bet invalid: the button shows as loading instead, and only if everything else
  // is in order.
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  const [text, setText] = useSumText();
  const { type } = forecast;
  const game = useNotifier(view, (own) => own.game);
  // The race can start, or end, while the stake is put in, and the runners can leave the line.
  const isPaused = useNotifier(
    view,
    (own) =>
      own.status !== 'loaded' ||
      own.game?.isBlocked !== false ||
      !getWinnerMarket(own.game.market)?.events.length,
  );
  // Only changes the title of the closed button; a game that wasn't found already counts as
  // paused, because its status isn't 'loaded'.
  const isGone = useNotifier(view, ({ status }) => status === 'gameNotFound');
  // A runner can be withdrawn meanwhile.
  const picks = useNotifier(forecast, (own) => own.picks);
  // Follows the current picks, so the total changes by itself when a runner is dropped: three in
  // any order are 6 forecasts, two are 2. One runner for each place is a single bet.
  const count = countCombinations(type, picks);
  const isSeveral = count > 1;
  // An empty field, or text that is no number, counts as 0: no error is shown, but nothing can be
  // placed.
  const stake = Number(text) || 0;
  // 0.1 × 3 is no sum of money.
  const total = round(stake * count, CurrenciesConfig.paidDecimals());
  // The least stake depends on the number of bets, and is compared with the stake of one bet, not
  // with the total.
  const least = leastStake(count);
  // Also a limit for a single bet; 0 means that there is none.
  const { liveMaxStake: most } = PartnerConfig;
  const stakeError =
    stake > 0 && stake < least
      ? tr(`COUPON.VALIDATION.MIN_${isSeveral ? 'SUB_BET' : 'BET'}_ERROR`, {
          minSum: moneyText(least),
          currency: '',
        })
      : most > 0 && stake > most
        ? tr('GAME_VIEW.MAX_STAKE', { sum: moneyText(most) })
        : '';
  // The balance has to cover all combinations: with 100 in the wallet, a stake of 20 on 6 orders
  // is refused, since it comes to 120. A stake of 0 stops here, as it has no error text.
  const isPayable = stake > 0 && !stakeError && total <= balance && !isSwitching;
  // The picks are checked again, although the sheet opens only with enough of them: a runner
  // withdrawn since then can leave a forecast with one.
  const isValid = !isPaused && isValidToPlaceBet(type, picks) && isPayable;

  // Without one of its runners the forecast is another bet, for another sum.
  const place = useSettled(picks, () => {
    // The provider expects the sum of all combinations, not the stake of one. Nothing waits for
    // the promise, because the provider itself tells the player how the bet ended, by which time
    // this sheet is gone.
    void forecast.placeBet(total);
    close();
  });
  // One line of label and figure. The value is ready text, as the return has no sum to show: the
  // bet is sent at the starting price.
  const sum = (key: string, value: string) => (
    <div className={styles.sum}>
      <Text style="bodyS14_16" color="textSoft">
        {tr(`${TEXTS}.${key}`)}
      </Text>
      <Text style="bodyS14_16">
        <Figures>{value}</Figures>
      </Text>
    </div>
  );
  // The runners are listed by column, places first and then those for any place. The two kinds are
  // never picked together, so the list shows either places with their titles or bare names. Names
  // come from the forecast, which keeps them after the market has gone. The title of the button
  // explains a pause only if there is a game to explain it with, and a player who isn't logged in
  // gets a button to the login page instead.
  return (
    <div {...useAboveKeyboard()} className={styles.sheet}>
      <BlinkWell isSmall className={styles.cancel} onTap={() => close()}>
        <Text style="bodyR14_20">{tr('COUPON.QUICK_BET_SETTING_SHEET.CANCEL_BUTTON')}</Text>
      </BlinkWell>
      <DividerWidget />
      <div>
        {columnsOf(type).flatMap((column) =>
          picks[column].map((id) => (
            <Text key={id} as="p" style="headingS16_24" dir="auto">
              {column !== 'any' && <i>{`${tr(forecastTitleKeys[column])} - `}</i>}
              {forecast.nameOf(id)}
            </Text>
          )),
        )}
        <Text as="p" style="bodyR13_16" color="textSoft" className={styles.type}>
          {`${tr(getForecastBetType(type, picks).nameKey ?? '')}${isSeveral ? ` ${count}` : ''}`}
        </Text>
        <Text as="p" style="bodyR13_16" color="textSoft" dir="auto">
          {game && `${game.leagueName} - ${TimeSystem.toTime(game.startTs, DateFormats.time)}`}
        </Text>
      </div>
      <DividerWidget />
      {sum('TOTAL_STAKE.TITLE', moneyText(total))}
      {sum('TOTAL_POTENTIONAL_RETURN.TITLE', tr(`${TEXTS}.TOTAL_POTENTIONAL_RETURN.NOT_APPLICABLE.TITLE`))}
      <DividerWidget />
      {isSeveral && (
        <Text as="p" style="bodyS14_16" className={styles.lines} aria-live="polite">
          {tr(`${TEXTS}.STAKE_SUM`, { count, stake: moneyText(stake), total: moneyText(total) })}
        </Text>
      )}
      <DepositNoticeFor amount={total} />
      <CustomTextField
        autoFocus
        value={text}
        isEnabled={!isSwitching}
        onChanged={setText}
        label={tr(`${TEXTS}.${isSeveral ? 'STAKE_PER_BET' : 'TOTAL_STAKE.TITLE'}`)}
        isLabelHidden
        hint={
          least > 0
            ? tr(isSeveral ? `${TEXTS}.STAKE_PER_BET_HINT` : 'COUPON.QUICK_BET2.FIELD_HINT', {
                sum: moneyText(least),
                currency: '',
              })
            : tr('COUPON.BET_CARD.BET')
        }
        {...moneyInput}
        isValid={!stakeError}
        errorText={stakeError}
        prefix={<CurrencySymbolWidget />}
        suffix={<span className={styles.side} />}
      />
      {isLoggedIn ? (
        <NorvoButton
          isWide
          style="secondary"
          text={tr(isPaused && game ? closedKey(game, isGone) : `${TEXTS}.BOTTOM_BAR.TITLE`)}
          isEnabled={isValid}
          isLoading={isValid && isWakingUp}
          data-act="place forecast"
          onTap={place}
        />
      ) : (
        <NorvoButton
          isWide
          text={tr('COUPON.COUPON_CARD.LOGIN')}
          onTap={() => MainNavigator.push('LoginPage')}
        />
      )}
    </div>
  );
}
