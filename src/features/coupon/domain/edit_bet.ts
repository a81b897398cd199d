/** A placed bet that the slip is to replace. */
export interface EditBetModel {
  oldBetId: number;
  /** What the placed bet is worth now: counts towards the new stake. */
  oldBetAmount: number;
  /** Its selections as they were loaded. */
  eventIds: readonly number[];
}
