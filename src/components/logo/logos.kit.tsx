/*
 * Renders the logo components with fixed sample data.
 */
import { AnimatedLogo } from './animated_logo';
import { ImageLogo } from './image_logo';
import { LogosBlock } from './logos_block';

/**
 * `as const` keeps `type` the literal 'image' rather than a string, and by that literal `Licence`
 * picks its branch.
 */
const seal = {
  type: 'image',
  config: { src: '/icons/icon.svg', href: 'https://regulator.example' },
} as const;
const text = {
  type: 'text',
  config: { default: 'Licensed by the <b>regulator</b>. Play responsibly.' },
} as const;

export const OfThePartner = () => <ImageLogo height={32} />;

export const AtTheStart = () => <AnimatedLogo src="/icons/icon.svg" />;

/**
 * Three pictures with a link in the first row, one text in the second.
 */
export const Licences = () => (
  <LogosBlock
    onLink={() => {}}
    rows={[[seal, seal, seal], [text]].map((row) =>
      row.map((item) => ({ ...item, shouldShowOnAuthPopup: false })),
    )}
  />
);
