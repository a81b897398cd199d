import { aboveZero, anInt, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';

/** One limit that the player has set. */
export interface UserLimitHistoryModel {
  id: number | undefined;
  /** Undefined where the player has taken the limit off. */
  limit: number | undefined;
  /** In seconds since the epoch. */
  created: number | undefined;
  typeName: string;
  periodTypeName: string;
  productCategoryName: string;
}

export const readLimitChange = (change: JsonMap): UserLimitHistoryModel => ({
  id: anInt(change.Id),
  limit: aboveZero(change.Limit),
  created: anInt(change.Created),
  typeName: asWords(change.TypeName),
  periodTypeName: asWords(change.PeriodTypeName),
  productCategoryName: asWords(change.ProductCategoryName),
});
