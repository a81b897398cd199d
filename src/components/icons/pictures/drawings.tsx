/*
 * Holds the line drawings that `Picture` loads lazily and shows inside its own svg. Coordinates
 * are therefore in that svg's box of 152 by 152, with the centre at 76. `Drawing` puts the chosen
 * one over a round ground, and the parts with the accent class are set apart by the stylesheet.
 */
import type { ReactNode } from 'react';
import styles from './drawings.module.css';

/**
 * The teeth are a dashed ring 5 outside the body. `pathLength` counts any circumference as 16, so
 * dashes and gaps of 1 give 8 even teeth at every radius: for 20 the ring is at 25, for 11 at 16.
 */
const gear = (x: number, y: number, radius: number, className?: string) => (
  <g className={className}>
    <circle cx={x} cy={y} r={radius} />
    <circle cx={x} cy={y} r={radius + 5} pathLength={16} strokeDasharray="1" className={styles.teeth} />
    <circle cx={x} cy={y} r={radius / 3} />
  </g>
);

/**
 * `satisfies` checks the values but keeps the keys exact, so a drawing added here is at once a
 * `PictureName`.
 */
const drawings = {
  no_internet: (
    <>
      <path d="M36 64a56 56 0 0 1 80 0M49 77a38 38 0 0 1 54 0M62 90a20 20 0 0 1 28 0" />
      <circle cx="76" cy="104" r="2" />
      <path d="M44 40l64 72" className={styles.accent} />
    </>
  ),
  maintenance: (
    <>
      {gear(64, 66, 20)}
      {gear(101, 98, 11, styles.accent)}
    </>
  ),
  no_results: (
    <>
      <path d="M96 68a28 28 0 1 1-56 0 28 28 0 0 1 56 0M88 88l26 26" />
      <path d="M60 60l16 16M76 60l-16 16" className={styles.accent} />
    </>
  ),
  ticket: (
    <g transform="rotate(-12 76 76)">
      <path d="M34 56a6 6 0 0 1 6-6h72a6 6 0 0 1 6 6v12a8 8 0 0 0 0 16v12a6 6 0 0 1-6 6H40a6 6 0 0 1-6-6V84a8 8 0 0 0 0-16zM50 68h26M50 84h16" />
      <path d="M94 62v30" strokeDasharray="0 9" className={styles.accent} />
    </g>
  ),
  favorite: (
    <>
      <path d="M76 42l10.6 21.5 23.7 3.4-17.2 16.7 4.1 23.6L76 96l-21.2 11.2 4.1-23.6-17.2-16.7 23.7-3.4z" />
      <path d="M108 36v12M102 42h12" className={styles.accent} />
    </>
  ),
  clock_rewind: (
    <>
      <path d="M48 60a32 32 0 1 1-4 20M46 42v18h18" />
      <path d="M76 58v20l12 8" className={styles.accent} />
    </>
  ),
  update_app: (
    <>
      <rect x="46" y="28" width="60" height="96" rx="10" />
      <path d="M76 54v34M62 75l14 14 14-14M62 104h28" className={styles.accent} />
    </>
  ),
} satisfies Record<string, ReactNode>;

export type PictureName = keyof typeof drawings;

/** With its ground: if the drawing gets lost, that would stand there empty. */
export const Drawing = ({ name }: { name: PictureName }) => (
  <>
    <circle cx="76" cy="76" r="72" className={styles.ground} />
    {drawings[name]}
  </>
);
