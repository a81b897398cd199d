/**
 * The numbers that big.js has for these modes. The first screen does without big.js: it would
 * cost two kilobytes of the start.
 */
export const RoundMode = {
  /** Towards zero. */
  cut: 0,
  /** To the nearest, halves away from zero. */
  nearest: 1,
  /** To the nearest, halves to the even neighbour. */
  halfEven: 2,
  /** Away from zero. */
  up: 3,
} as const;
type RoundingMode = (typeof RoundMode)[keyof typeof RoundMode];

/** Decimal digits as a whole number, which binary numbers hold exactly, and how many of them stand behind the point. */
interface Digits {
  whole: number;
  decimals: number;
}

/** How many digits of a number are free of binary noise. */
const EXACT_DIGITS = 14;

function readDigits(value: number): Digits {
  const [digits = '', exponent] = value.toExponential(EXACT_DIGITS - 1).split('e');
  return { whole: Number(digits.replace('.', '')), decimals: EXACT_DIGITS - 1 - Number(exponent) };
}

function roundDigits(digits: Digits, decimals: number, mode: RoundingMode): Digits {
  if (digits.decimals <= decimals) return digits;
  const unit = 10 ** (digits.decimals - decimals);
  const rest = digits.whole % unit;
  const whole = (digits.whole - rest) / unit;
  const half = Math.abs(rest) * 2 - unit;
  const isHalfAway = mode === RoundMode.nearest || whole % 2 !== 0;
  const isAway = mode === RoundMode.up ? rest !== 0 : half > 0 || (half === 0 && isHalfAway);
  return { whole: mode !== RoundMode.cut && isAway ? whole + Math.sign(rest) : whole, decimals };
}

/** Numbers above this have no digits to spare for a check of their fraction. */
const MOST_EXACT = 1e12;

/**
 * Rounds as on paper. Sums and products of decimals carry binary noise (0.1 + 0.7 is 0.7999999999999999),
 * which would cost a cent. This noise stands behind the 14th digit or, where large amounts cancel out, far
 * behind the decimals asked for.
 */
export function round(
  value: number,
  decimals: number,
  mode: RoundingMode = RoundMode.nearest,
  noiseBehind = decimals + 4,
): number {
  const factor = 10 ** decimals;
  // Most prices and amounts have no digits to lose, and are checked in a fraction of the time.
  const scaled = value * factor;
  if (Math.round(scaled) / factor === value || !Number.isFinite(value)) return value;
  // Most of the others lie far enough from where noise could tip them.
  const whole = Math.trunc(scaled);
  const rest = Math.abs(scaled - whole);
  const noise = Math.abs(scaled) * 1e-13 + 10 ** (decimals - noiseBehind);
  const isClear = rest > noise && rest < 1 - noise && Math.abs(rest - 0.5) > noise;
  if (isClear && Math.abs(whole) < MOST_EXACT) {
    const isAway = mode === RoundMode.up || (mode !== RoundMode.cut && rest > 0.5);
    return (isAway ? whole + Math.sign(value) : whole) / factor;
  }
  const withoutNoise = roundDigits(readDigits(value), noiseBehind, RoundMode.nearest);
  const rounded = roundDigits(withoutNoise, decimals, mode);
  return Number(`${rounded.whole}e${-rounded.decimals}`);
}

/** The partners' number for rounding up, which leaves an exact price as it is. */
const ROUND_UP = 1;

/** Combined prices have many digits, and all of them count: 1602.3000002688 is above 1602.30. */
export const roundPriceBy = (method: number, price: number, decimals: number): number =>
  round(price, decimals, method === ROUND_UP ? RoundMode.up : RoundMode.cut, decimals + 8);
