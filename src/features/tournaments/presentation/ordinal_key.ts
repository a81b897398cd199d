const ORDINAL = 'TOURNAMENT_DETAILS_PAGE.PRIZES_TAB.ORDINAL';

/** 11th to 13th in each hundred are no 1st to 3rd. */
export function ordinalKey(place: number): string {
  const ending = ['', 'ST', 'ND', 'RD'][place % 10];
  const isTeen = place % 100 >= 11 && place % 100 <= 13;
  return `${ORDINAL}_${ending && !isTeen ? ending : 'TH'}`;
}
