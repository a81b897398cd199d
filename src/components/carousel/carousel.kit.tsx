/*
 * Shows both carousels with plain cards: the slider when it plays, loads or has no cards, and the
 * carousel that takes the height of its page.
 */
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import styles from './carousel.kit.module.css';
import { CustomCarouselSlider } from './custom_carousel_slider';
import { CustomDynamicCarousel } from './custom_dynamic_carousel';

/**
 * A height of "100%" fills the place that the slider has already sized. A number is in pixels, and
 * gives each page of the other carousel a height of its own.
 */
const Card = ({ text, height }: { text: string; height: number | string }) => (
  <div className={styles.card} style={{ height }}>
    <Text style="bodyS14">{text}</Text>
  </div>
);

export const Slider = () => (
  <CustomCarouselSlider
    title="Boosted bets"
    icon={<Icon name="boost" />}
    height={120}
    onViewAll={() => {}}
    items={['One', 'Two', 'Three'].map((text) => <Card key={text} text={text} height="100%" />)}
    isPlaying
  />
);

export const SliderLoading = () => (
  <CustomCarouselSlider title="Boosted bets" height={120} items={[]} isLoading />
);

export const SliderWithoutCards = () => <CustomCarouselSlider title="Boosted bets" height={120} items={[]} />;

export const AsHighAsItsPage = () => (
  <CustomDynamicCarousel>
    <Card text="A low page" height={60} />
    <Card text="A high page" height={140} />
    <Card text="Between" height={90} />
  </CustomDynamicCarousel>
);
