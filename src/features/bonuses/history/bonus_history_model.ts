import { asInt, asNumber, asText, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';

/** What has happened to the balance of a bonus. */
export interface BonusHistoryModel {
  amount: number;
  documentId: number;
  transactionId: number;
  documentTypeName: string;
  /** After it. */
  balance: number;
  /** In seconds. */
  created: number;
  game: string;
}

export const readBonusHistory = ({ details }: JsonMap): readonly BonusHistoryModel[] =>
  readEach('movements of bonuses', details, (map) => ({
    amount: asNumber(map.Amount),
    documentId: asInt(map.DocumentId),
    transactionId: asInt(map.TransactionId),
    documentTypeName: asText(map.DocumentTypeName),
    balance: asNumber(map.Balance),
    created: asInt(map.Created),
    game: asText(map.Game),
  }));
