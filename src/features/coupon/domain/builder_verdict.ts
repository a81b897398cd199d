import { NO_BUILDER, type TakenSelection } from './bet_event_details';

/** What the back-end says of the bet-builder legs of one game. */
export interface BuilderVerdict {
  /** Of all legs together. */
  totalOdds: number | null;
  rejectedIds: ReadonlySet<number>;
  /** Nobody has said yet what these legs are worth. Their product promises too much. */
  isOpen: boolean;
  /** The back-end has refused to say. */
  isRefused?: boolean;
  /** The legs that have these odds, as `idsOf` names them. */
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
