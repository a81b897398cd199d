/*
 * Draws the four tables of a statement on the screen. The first becomes a list of pairs, and the
 * others become tables that can scroll sideways. Values stand in bdi, so that a name or number in
 * another direction doesn't disturb the text around it. In the table of balances, each column
 * after the first goes through Own instead.
 */
import { Own } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import {
  type AnnualBettingStatementModel,
  type StatementTable,
  statementTables,
} from './annual_betting_statement';
import styles from './statement.module.css';

/**
 * Builds the tables anew at each drawing and keeps none of them, so their texts fit the language
 * of the moment.
 */
export function UserReportsTables({ statement }: { statement: AnnualBettingStatementModel }) {
  // Has the tables drawn anew in another language.
  useLanguage();
  // Taken by position, so the order must stay that of statementTables.
  const [identification, results, total, balances] = statementTables(statement);
  // Of the identification only the rows are shown, without its title and header. Their names serve
  // as React keys and so have to differ from each other.
  return (
    <>
      <dl className={styles.pairs}>
        {identification.rows.map(([name, value]) => (
          <div key={name}>
            <Text as="dt" style="bodyR13_16" color="textSoft">
              {name}
            </Text>
            <Text as="dd" style="bodyS13_16">
              <bdi>{value}</bdi>
            </Text>
          </div>
        ))}
      </dl>
      <ScrollableTable {...results} />
      <ScrollableTable {...total} />
      <ScrollableTable {...balances} isOwn />
    </>
  );
}

/** Scrolls by itself where it is wider than the screen. */
const ScrollableTable = ({ title, header, rows, isOwn = false }: StatementTable & { isOwn?: boolean }) => (
  <section>
    <Text as="h2" style="headingS16_24">
      {title}
    </Text>
    <div className={styles.table}>
      <table>
        <thead>
          <tr>
            {header.map((name) => (
              <Text key={name} as="th" style="bodyS13_16">
                {name}
              </Text>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((cells) => (
            <tr key={cells.join()}>
              {cells.map((cell, column) => (
                <Text key={header[column]} as="td" style="bodyR13_16">
                  {isOwn && column > 0 ? <Own>{cell}</Own> : <bdi>{cell}</bdi>}
                </Text>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  </section>
);
