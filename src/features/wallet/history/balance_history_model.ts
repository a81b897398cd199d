/*
 * Turns the `details` of three answers into typed lists: movements, the amounts within one
 * movement, and the types to filter by. A reader gives null for an entry that it can't use, and
 * sums are checked before they are read.
 */
import { aNumber, anInt, asFlag, asInt, asNumber, type JsonMap } from '@/core/json';
import { demandSome, readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';
import type { BalanceHistoryTypeModel } from './balance_history_filter';

/** One movement of money. */
export interface BalanceHistoryModel {
  documentTypeName: string;
  amount: number;
  /** In seconds. */
  created: number;
  documentId: number;
  transactionId: number;
  paymentSystemName: string;
  /** After the movement. */
  balance: number;
  /** Empty outside the casino. */
  game: string;
  hasChildren: boolean;
}

/** One of the amounts that make up a movement. */
export type BalanceDetailsModel = Pick<BalanceHistoryModel, 'created' | 'amount'>;

/**
 * For any other category `game` stays empty, even if the entry has a Game.
 */
const CASINO = 2;

/** An amount that can't be read must not be shown as 0. */
const isSum = (value: unknown) => value == null || aNumber(value) !== undefined;

/**
 * A missing Amount or Balance passes and is read as 0, but text such as 'five' in either makes the
 * whole entry null.
 */
const readEntry = (map: JsonMap): BalanceHistoryModel | null =>
  isSum(map.Amount) && isSum(map.Balance)
    ? {
        documentTypeName: asWords(map.DocumentTypeName, '-'),
        amount: asNumber(map.Amount),
        created: asInt(map.Created),
        documentId: asInt(map.DocumentId),
        transactionId: asInt(map.TransactionId),
        paymentSystemName: asWords(map.PaymentSystemName),
        balance: asNumber(map.Balance),
        game: anInt(map.ProductCategoryId) === CASINO ? asWords(map.Game) : '',
        hasChildren: asFlag(map.HasChildren),
      }
    : null;

/**
 * Unlike the two readers below, this one refuses a list of which no entry could be read, so that a
 * failure doesn't look like an empty history.
 */
export const readHistory = ({ details }: JsonMap): readonly BalanceHistoryModel[] =>
  demandSome(details, readEach('balance history', details, readEntry));

export const readDetails = ({ details }: JsonMap): readonly BalanceDetailsModel[] =>
  readEach('balance details', details, ({ Created, Amount }) =>
    isSum(Amount) ? { created: asInt(Created), amount: asNumber(Amount) } : null,
  );

export const readTypes = ({ details }: JsonMap): readonly BalanceHistoryTypeModel[] =>
  readEach('balance history types', details, ({ DocumentTypeId, DocumentTypeName }) => {
    const [documentTypeId, documentTypeName] = [anInt(DocumentTypeId), asWords(DocumentTypeName)];
    // The comparison with undefined lets a type numbered 0 through. A type without a name is
    // dropped, as there would be nothing to show for it.
    return documentTypeId !== undefined && documentTypeName ? { documentTypeId, documentTypeName } : null;
  });
