import type { ReactNode } from 'react';

/**
 * A number with its sign and unit: a price, a sum, a date, a phone number. They run from left to right in every
 * language; left to the text around them, "-5.00 €" would read "€ 5.00-" in Arabic.
 */
export const Figures = ({ children }: { children: ReactNode }) => <bdi dir="ltr">{children}</bdi>;
