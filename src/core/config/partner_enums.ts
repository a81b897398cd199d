/** The back-end's numbers in the partner settings, by their meaning. */
export const CountryRestrictionTypes = { exclusive: 0, inclusive: 1 } as const;

export const TaxIntegrationTypeEnum = { both: 0, front: 1, terminal: 2 } as const;
export type TaxIntegrationTypeEnum = (typeof TaxIntegrationTypeEnum)[keyof typeof TaxIntegrationTypeEnum];

export const TaxTypeEnum = {
  noTax: 0,
  profit: 1,
  returnTax: 2,
  oddRange: 3,
  stake: 4,
  returnFictiveTax: 20,
  profitFictiveTax: 21,
} as const;

/** The `type` of a `TaxAmountRange`. */
export const RangeTaxTypeEnum = { profit: 1, possibleWin: 2, stake: 4 } as const;

export const AccBonusCalculationTypeEnum = { stake: 0, profit: 1, returnAmount: 2 } as const;
