/*
 * Wraps plain strings in styled text for `TabBarButton` and passes everything else on.
 */
import { Text } from '../text/text';
import { TabBarButton, type TabBarButtonProps } from './tab_bar_button';

/**
 * `testIds` can't be given: they are made from each tab's text and whether it is selected, so they
 * change with the selection.
 */
interface TextTabBarButtonProps extends Omit<TabBarButtonProps, 'tabs' | 'testIds'> {
  /** Translated. */
  tabs: readonly string[];
  maxLines?: 1 | 2;
}

/** The tabs of a page. */
export const TextTabBarButton = ({ tabs, maxLines = 1, ...rest }: TextTabBarButtonProps) => (
  <TabBarButton
    {...rest}
    tabs={tabs.map((tab) => (
      <Text key={tab} style="bodyM14_16" maxLines={maxLines}>
        {tab}
      </Text>
    ))}
    testIds={tabs.map((tab, i) => `TextTabBarButton_buildText_${tab}_(isSelected=${i === rest.index})`)}
  />
);
