/*
 * Draws a wheel of twelve coloured fields as an inline SVG, hidden from screen readers. `at` turns
 * a place on the circle into coordinates, from which the fields and the studs on the rim are laid
 * out; a gradient over the whole gives it light and shade.
 */
import { useId } from 'react';

const TONES = ['#7a2230', '#d9a02c', '#1d5f78', '#e9e2d0'];
/**
 * Twelve is a multiple of the four tones, so the pattern closes without two equal neighbours.
 */
const FIELDS = Array.from({ length: 12 }, (_, i) => TONES[i % TONES.length] ?? '');

/**
 * Places are twelfths of a turn, clockwise from the right, around the centre 80,80. `at(0, 70)`
 * gives 150.0 and 80.0, `at(3, 70)` gives 80.0 and 150.0. In a path string the pair is joined by a
 * comma, as SVG accepts it.
 */
const at = (place: number, radius: number) => {
  const angle = (place * Math.PI) / 6;
  return [80 + radius * Math.cos(angle), 80 + radius * Math.sin(angle)].map((value) => value.toFixed(1));
};

/** A wheel of prizes. Its card cuts it off. */
export function WheelArt({ className }: { className?: string }) {
  // Ids are shared by the whole page. A fixed one would clash as soon as two wheels are drawn.
  const light = useId();
  return (
    <svg viewBox="0 0 160 160" className={className} aria-hidden="true">
      <defs>
        <linearGradient id={light} x1="0" y1="0" x2="1" y2="1">
          <stop offset="0" stopColor="#fff" stopOpacity=".25" />
          <stop offset=".5" stopColor="#000" stopOpacity="0" />
          <stop offset="1" stopColor="#000" stopOpacity=".45" />
        </linearGradient>
      </defs>
      <circle cx="80" cy="80" r="79" fill="#c9962b" />
      <circle cx="80" cy="80" r="72" fill="#1a1c20" />
      {FIELDS.map((tone, i) => {
        // The stud sits where field i begins, and 75.5 is the middle of the rim between the radii
        // 72 and 79. The last field ends at 12.5, which is 0.5 again.
        const [x, y] = at(i + 0.5, 75.5);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the fields never move
          <g key={i}>
            <path d={`M80 80L${at(i + 0.5, 70)}A70 70 0 0 1 ${at(i + 1.5, 70)}Z`} fill={tone} />
            <circle cx={x} cy={y} r="2" fill="#fff6dd" />
          </g>
        );
      })}
      <circle cx="80" cy="80" r="16" fill="#c9962b" />
      <circle cx="80" cy="80" r="10" fill="#1a1c20" />
      <circle cx="80" cy="80" r="79" fill={`url(#${light})`} />
    </svg>
  );
}
