/*
 * Draws one change of a limit as a card: the id and time on top, then product, type, period and
 * amount as a list of terms. `wordsOf` works out the four values first, and the cell only loops
 * over them. The names from the back-end are matched against the options of the history's filter,
 * so that card and filter use the same words.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { TimeSystem } from '@/core/time/time_system';
import { copy } from '@/navigation/copy';
import { spaceThousands, toMoney } from '@/values/money';
import styles from './limits_history.module.css';
import { isWanted, productOptions, typeOptions, wholeHistory } from './limits_history_filter';
import type { UserLimitHistoryModel } from './user_limit_history_model';

const TEXTS = 'USER.USER_PAGE.DEPOSIT_LIMITS.TAB.LIMITS_HISTORY.ATTRIBUTES';
/**
 * Spelled as the back-end sends them. The match is exact, and the upper-case form ends the key:
 * 'Daily' gives `LIMITS.PERIOD.DAILY`.
 */
const PERIODS = ['Single', 'Daily', 'Weekly', 'Monthly'];

/**
 * The back-end names product, type and period in English. Names that are known here are shown in the player's
 * language, all others as they come.
 */
function wordsOf(change: UserLimitHistoryModel, tr: (key: string) => string) {
  // Leaves out the first option, which stands for all products: its empty value would match every
  // change. A product that is switched off in the config isn't among the options either, so its
  // name is shown as it came.
  const [, ...products] = productOptions();
  // Uses the filter's own test with only the product set, so 'Sportsbook' and 'Sport' both count
  // as `sportsbook`, because each contains 'sport'.
  const product = products.find(({ value }) => isWanted(change, { ...wholeHistory, product: value }));
  // `value &&` passes over the option for all types, which would otherwise match a change with an
  // empty type name.
  const type = typeOptions.find(({ value }) => value && value === change.typeName);
  const { periodTypeName, limit } = change;
  // The names of these fields end the keys of the labels, and their order is the order on the
  // card. `LIMIT` also decides the larger text style in the cell. A change without a product name
  // is shown as being for all products.
  return {
    PRODUCT: product ? tr(product.title) : change.productCategoryName || tr(typeOptions[0]?.title ?? ''),
    TYPE: type ? tr(type.title) : change.typeName,
    PERIOD: PERIODS.includes(periodTypeName)
      ? tr(`LIMITS.PERIOD.${periodTypeName.toUpperCase()}`)
      : periodTypeName,
    LIMIT:
      limit === undefined
        ? tr('LIMITS.NONE')
        : `${spaceThousands(toMoney(limit, CurrenciesConfig.shownDecimals()))} ${SessionUserData.currency}`,
  };
}

/**
 * A change without an id has no copy button, while an id of 0 still gets one.
 */
export function LimitHistoryCell({ change }: { change: UserLimitHistoryModel }) {
  const tr = useTr();
  const { id, created } = change;
  return (
    <article className={styles.change}>
      <div className={styles.line}>
        {id !== undefined && (
          <BlinkWell
            isSmall
            className={styles.id}
            onTap={() => copy(String(id), 'USER.USER_WIDGET.ID_IN_BUFFER')}
          >
            <Text style="bodyR12_16" color="textSoft">
              ID: {id}
            </Text>
            <Icon name="copy" size={14} />
          </BlinkWell>
        )}
        <Text style="bodyR12_16" color="textSoft">
          <Figures>{TimeSystem.toTime(created) ?? ''}</Figures>
        </Text>
      </div>
      <dl>
        {Object.entries(wordsOf(change, tr)).map(([name, value]) => (
          <div key={name} className={styles.line}>
            <Text as="dt" style="bodyR13_16" color="textSoft">
              {tr(`${TEXTS}.${name}`)}
            </Text>
            <Text as="dd" style={name === 'LIMIT' ? 'bodyS16_16' : 'bodyR13_16'}>
              <bdi>{value}</bdi>
            </Text>
          </div>
        ))}
      </dl>
    </article>
  );
}
