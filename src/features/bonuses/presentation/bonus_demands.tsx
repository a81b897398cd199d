/*
 * Lists the conditions of a bonus as rows: days to wager, wagering factors and deposit limits.
 * Each value is worked out first and is null or false when the bonus sets no such condition; one
 * filter then decides whether empty rows stay. The bonus page shows them all, while the question
 * before a claim uses the short form.
 */
import { Figures } from '@/components/text/figures';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { spaceThousands } from '@/values/money';
import type { BonusModel } from '../domain/bonus_model';
import { BonusRow } from '../shared/bonus_row';

/** "x35"; a factor below 1 asks for nothing. */
const factorValue = (factor: number | null) => factor !== null && factor >= 1 && `x${factor}`;

interface BonusDemandsProps {
  bonus: BonusModel;
  /** Leaves out the rows that ask for nothing. */
  isShort?: boolean;
}

/** What a bonus asks for. */
export function BonusDemands({ bonus, isShort = false }: BonusDemandsProps) {
  const tr = useTr();
  const text = (key: string, values = {}) => tr(`BONUSES.BONUS_PAGE.${key}`, values);
  const { expirationDays, depositWageringFactor, wageringFactor, minAmount, maxAmount } = bonus;
  // The keys serve both as translation keys and as React keys, and their order is the order on the
  // screen. For the deposit, one known limit is enough: no lowest and a highest of 500 starts with
  // "0 / ", and only two nulls leave the value empty.
  const rows = {
    TIME_TO_WAGER: expirationDays !== null && `${expirationDays} ${text('DAYS', { count: expirationDays })}`,
    DEPOSIT_WAGERING_FACTOR: factorValue(depositWageringFactor),
    WAGERING_REQUIREMENT: factorValue(wageringFactor),
    // "10 / –" where there is no highest deposit.
    MIN_MAX_DEPOSIT: (minAmount ?? maxAmount) !== null && (
      <Figures>
        {`${spaceThousands(String(minAmount ?? 0))} / ${maxAmount === null ? '–' : addCurrencySymbol(maxAmount)}`}
      </Figures>
    ),
  };
  // `isShort` drops the false values; otherwise the title stays with nothing beside it. Zero days
  // still count as a value, because the text is a non-empty string.
  return Object.entries(rows)
    .filter(([, value]) => value || !isShort)
    .map(([name, value]) => (
      <BonusRow key={name} title={text(name)}>
        {value}
      </BonusRow>
    ));
}
