/*
 * Turns the back-end's answer about bonus money into typed rows, from which the history draws its
 * cards.
 */
import { asInt, asNumber, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';

/** One movement of the player's bonus money. */
export interface BonusHistoryModel {
  amount: number;
  documentId: number;
  transactionId: number;
  documentTypeName: string;
  /** After the movement. */
  balance: number;
  /** In seconds. */
  created: number;
  /**
   * Shown on the card as the note to `documentTypeName`, its title.
   */
  game: string;
}

/**
 * Rows are read from `details`, whose keys are capitalised: `Amount` becomes `amount`.
 */
export const readBonusHistory = ({ details }: JsonMap): readonly BonusHistoryModel[] =>
  readEach('movements of bonuses', details, (map) => ({
    amount: asNumber(map.Amount),
    documentId: asInt(map.DocumentId),
    transactionId: asInt(map.TransactionId),
    documentTypeName: asWords(map.DocumentTypeName),
    balance: asNumber(map.Balance),
    created: asInt(map.Created),
    game: asWords(map.Game),
  }));
