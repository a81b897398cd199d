/*
 * Reads a year's betting statement from the back-end's reply and turns it into tables of finished
 * text. readStatement gives the model, and statementTables puts it into four tables with
 * translated titles and with sums and dates in Brazilian form. The screen and the PDF both draw
 * these tables, so a change to them shows in both. The list of years to choose from is built here
 * too.
 */
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { round } from '@/values/round';

/** A year's bets as the tax office wants to see them. All sums are the back-end's own. */
export type AnnualBettingStatementModel = ReturnType<typeof readStatement>;

/**
 * The model's type is derived from what this returns, so a new field needs only a line here. An
 * empty reply still gives a whole statement, which the PDF can be built from.
 */
export function readStatement({ details }: JsonMap) {
  const map = asMap(details);
  // Two readers over the same map, one for texts and one for numbers, each taking the back-end's
  // own key.
  const [text, number] = [(key: string) => asText(map[key]), (key: string) => asNumber(map[key])];
  return {
    brand: text('Brand'),
    operatorName: text('OperatorName'),
    operatorCnpj: text('OperatorCnpj'),
    playerFullName: text('PlayerFullName'),
    playerCpf: text('PlayerCpf'),
    taxYear: Math.trunc(number('TaxYear')),
    documentIssueDate: text('DocumentIssueDate'),
    sportTotalWining: number('SportTotalWining'),
    sportTotalLosses: number('SportTotalLosses'),
    sportNetResult: number('SportNetResult'),
    casinoTotalWining: number('CasinoTotalWining'),
    casinoTotalLosses: number('CasinoTotalLosses'),
    casinoNetResult: number('CasinoNetResult'),
    totalNetResult: number('TotalNetResult'),
    previousYearBalance: number('PreviousYearBalance'),
    currentBalance: number('CurrentBalance'),
  };
}

const FIRST_YEAR = 2025;

/**
 * From the first year up to the current one, both included: 2027 gives 2027 - 2025 + 1 = 3 years,
 * 2025 to 2027. A clock set to 2024 would give 0, and the lower bound of 1 keeps 2025 in the list.
 */
export function buildUserReportsYears(now: Date): readonly number[] {
  const years = Math.max(1, now.getFullYear() - FIRST_YEAR + 1);
  return Array.from({ length: years }, (_, index) => FIRST_YEAR + index);
}

/** Sums are written as the tax office writes them, in every language. */
export function formatUserReportsAmount(amount: number): string {
  const decimals = CurrenciesConfig.shownDecimals();
  const form = { minimumFractionDigits: 2, maximumFractionDigits: decimals };
  // Rounded beforehand, so that round decides the last digit and not the formatter. At least two
  // decimals are written: -0.5 becomes -0,50.
  return new Intl.NumberFormat('pt-BR', form).format(round(amount, decimals));
}

/** The date's own fields, whatever the time zone. Empty for what is no date. */
export function formatUserReportsDate(text: string): string {
  // Only the leading date is taken and the time is left alone, so 2026-03-05T23:59:00 is
  // 05/03/2026 everywhere. Without a match the empty list leaves year undefined, which leads to
  // the empty text below.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text) ?? [];
  // The pattern checks digits only. 2026-13-45 passes it, and Date.parse then turns it down.
  return year && !Number.isNaN(Date.parse(text)) ? `${day}/${month}/${Number(year)}` : '';
}

/**
 * The last day before the tax year: 2025 gives 31/12/2024.
 */
export const formatPreviousYearBalanceDate = (taxYear: number): string => `31/12/${taxYear - 1}`;

export const formatUserReportsPdfTitle = (taxYear: number): string =>
  `${tr('USER_REPORTS.PDF_TITLE')} ${taxYear}`;

export interface StatementTable {
  title: string;
  header: readonly string[];
  /**
   * The cells of a row stand in the order of the header, as text that needs no more formatting.
   */
  rows: readonly (readonly string[])[];
}

/** What the screen and the document show, in the player's language. The first table says whose statement it is. */
export function statementTables(statement: AnnualBettingStatementModel) {
  // Looks texts up at the moment of the call, so the tables have to be built again after a change
  // of language.
  const t = (key: string) => tr(`USER_REPORTS.${key}`);
  // The columns are ends of translation keys below the table's name, not titles themselves.
  const table = (name: string, columns: readonly string[], rows: StatementTable['rows']): StatementTable => ({
    title: t(`${name}.TITLE`),
    header: columns.map((column) => t(`${name}.${column}`)),
    rows,
  });
  const amount = formatUserReportsAmount;
  const issued = formatUserReportsDate(statement.documentIssueDate);
  const { brand, taxYear } = statement;
  // The names are ends of translation keys, and their order is the order of the rows.
  const who = {
    OPERATOR_NAME: statement.operatorName,
    OPERATOR_CNPJ: statement.operatorCnpj,
    BRAND: brand,
    PLAYER_FULL_NAME: statement.playerFullName,
    PLAYER_CPF: statement.playerCpf,
    TAX_YEAR: String(taxYear),
    DOCUMENT_ISSUE_DATE: issued,
  };
  const balanceOn = (date: string) => `${t('BALANCES.BALANCE_ON')} ${date}`;
  const identification = Object.entries(who).map(([name, value]) => [t(`IDENTIFICATION.${name}`), value]);
  // The constant assertion keeps this a tuple of four, which the screen takes apart by position. A
  // table put in between or moved has to be followed there.
  return [
    table('IDENTIFICATION', ['FIELD', 'VALUE'], identification),
    table(
      'BETTING_RESULTS',
      ['BRAND', 'BET_CATEGORY', 'TOTAL_WINNINGS', 'TOTAL_LOSSES', 'NET_RESULT'],
      [
        [
          brand,
          t('BETTING_RESULTS.SPORTS_BETTING'),
          amount(statement.sportTotalWining),
          amount(statement.sportTotalLosses),
          amount(statement.sportNetResult),
        ],
        [
          brand,
          t('BETTING_RESULTS.ONLINE_GAMES_CASINO'),
          amount(statement.casinoTotalWining),
          amount(statement.casinoTotalLosses),
          amount(statement.casinoNetResult),
        ],
      ],
    ),
    table(
      'CONSOLIDATED',
      ['DESCRIPTION', 'AMOUNT'],
      [[t('CONSOLIDATED.TOTAL_NET_RESULT'), amount(statement.totalNetResult)]],
    ),
    table(
      'BALANCES',
      ['REFERENCE_DATE', 'BALANCE'],
      [
        [balanceOn(formatPreviousYearBalanceDate(taxYear)), amount(statement.previousYearBalance)],
        [balanceOn(issued), amount(statement.currentBalance)],
      ],
    ),
  ] as const;
}
