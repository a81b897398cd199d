import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Own } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { spaceThousands, toFixedSum } from '@/values/money';
import { round } from '@/values/round';
import styles from './reports.module.css';

/** As many decimals as the currency has, the last one only if it says something: 12.0, 12.5, 12.34. */
export function writeSum(amount: number): string {
  const decimals = CurrenciesConfig.shownDecimals();
  return amount ? toFixedSum(round(amount, decimals), decimals).replace(/0$/, '') : '0';
}

interface SumsProps {
  /** From a key to the sum as it is written. */
  rows: readonly (readonly [title: string, sum: string])[];
  /** Keys. */
  header?: readonly [string, string];
}

/** A few sums of one weight. None has a colour: a report informs, and green or red would judge. */
export function Sums({ rows, header }: SumsProps) {
  const tr = useTr();
  return (
    <table className={styles.sums}>
      {header && (
        <thead>
          <tr>
            {header.map((title) => (
              <Text key={title} as="th" style="bodyS13" color="textSoft">
                {tr(title)}
              </Text>
            ))}
          </tr>
        </thead>
      )}
      <tbody>
        {rows.map(([title, sum]) => (
          <tr key={title}>
            <Text as="th" style="bodyR14">
              {tr(title)}
            </Text>
            <Text as="td" style="headingS16_20">
              <Own>
                <Figures>{spaceThousands(sum)}</Figures>
              </Own>
            </Text>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/** In the shape of the sums that come. */
export const SumsSkeleton = ({ rows, header }: { rows: number; header?: boolean }) => (
  <SkeletonArea>
    <SkeletonBlock height={52 * rows + (header ? 41 : 0)} radius={12} />
  </SkeletonArea>
);
