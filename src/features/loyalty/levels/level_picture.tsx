/*
 * Shows the picture of a group, or draws a six-sided stone in the group's colour when there is no
 * picture or it fails to load. The stone is made of two hexagons, tinted facets between them, and
 * one to three chevrons chosen by the place.
 */
import { useState } from 'react';
import { type Color, toCss } from '@/theme/color';

interface LevelPictureProps {
  /** The partner's picture; a cut stone stands in where there is none. */
  src?: string;
  color: Color;
  /** Its place on the ladder, from 0. */
  place: number;
  size: number;
}

/** Light from the upper left. */
const TONES = ['#fff3', '#0002', '#0006', '#0005', '#0001', '#fff7'];
const MARKS = 3;

/**
 * Corner 0 points straight up and the others follow clockwise in steps of 60 degrees around the
 * centre 32,32. With radius 30 the first is "32.0,2.0" and the second "58.0,17.0".
 */
const corners = (radius: number) =>
  TONES.map((_, i) => {
    const angle = (i * Math.PI) / 3;
    return `${(32 + radius * Math.sin(angle)).toFixed(1)},${(32 - radius * Math.cos(angle)).toFixed(1)}`;
  });
const OUTER = corners(30);
const INNER = corners(19);

export function LevelPicture({ src = '', color, place, size }: LevelPictureProps) {
  // Keeps the address that failed rather than a flag, so a different src gets its own try.
  const [missing, setMissing] = useState('');
  if (src && src !== missing) {
    return (
      <img
        src={src}
        alt=""
        width={size}
        height={size}
        style={{ objectFit: 'contain' }}
        onError={() => setMissing(src)}
      />
    );
  }
  // Places 0, 1 and 2 give one, two and three marks; place 3 starts again with one.
  const marks = 1 + (place % MARKS);
  return (
    <svg viewBox="0 0 64 64" width={size} height={size} aria-hidden="true">
      <polygon points={OUTER.join(' ')} fill={toCss(color)} />
      {TONES.map((tone, i) => {
        // Wraps round, so that the last facet closes the ring at corner 0.
        const next = (i + 1) % TONES.length;
        const points = [OUTER[i], OUTER[next], INNER[next], INNER[i]].join(' ');
        // The tone serves as the key too, so the entries of TONES have to differ from one another.
        return <polygon key={tone} points={points} fill={tone} />;
      })}
      <polygon points={INNER.join(' ')} fill="#0000001f" />
      <path
        d={Array.from({ length: marks }, (_, i) => {
          // Spreads the marks evenly around y = 35, from the bottom up: three of them lie at 42.5,
          // 35 and 27.5, a single one at 35.
          const y = 35 - (i - (marks - 1) / 2) * 7.5;
          return `M24.5 ${y}L32 ${y - 6}L39.5 ${y}`;
        }).join('')}
        fill="none"
        stroke="#fff"
        strokeWidth="4"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  );
}
