import { NO_BUILDER, type TakenSelection } from './bet_event_details';

/** What the back-end says of the bet-builder legs of one game. */
export interface BuilderVerdict {
  /** The odds of all legs together. */
  totalOdds: number | null;
  rejectedIds: ReadonlySet<number>;
  /** The back-end hasn't said yet what the legs are worth together. The product of their odds promises too much. */
  isOpen: boolean;
  /** The back-end has refused to name the odds. */
  isRefused?: boolean;
  /** The legs that `totalOdds` is for, as `idsOf` names them. */
  ids?: string;
}

export function builderFieldsOf(
  { eventId, seenTogether }: TakenSelection,
  verdict: BuilderVerdict | undefined,
) {
  if (!verdict) return NO_BUILDER;
  const betBuilderRejected = verdict.rejectedIds.has(eventId);
  return {
    betBuilderRejected,
    betBuilderCombinedCoefficient: betBuilderRejected ? null : verdict.totalOdds,
    isPriceOpen: verdict.isOpen && !betBuilderRejected,
    lacksOdds: verdict.isRefused === true && !betBuilderRejected,
    seenCombinedCoefficient: (seenTogether?.ids === verdict.ids && seenTogether?.odds) || null,
  };
}
