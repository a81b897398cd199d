import Big from 'big.js';

/** A positive decimal without doubt: "10", "10.5", "1 000", 10. Null for all else. */
export function readDecimal(value: unknown): Big | null {
  const text = value == null ? '' : String(value).replace(/\s/g, '');
  return /^\d+(\.\d*)?$/.test(text) ? new Big(text) : null;
}

/** An amount as requests carry it: "10", "10.50", and "0.0187" where a currency has so many decimals. */
export function writeAmount(amount: Big): string {
  const { length } = amount.toFixed().split('.')[1] ?? '';
  return amount.toFixed(length && Math.max(2, length));
}
