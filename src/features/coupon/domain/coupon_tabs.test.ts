/*
 * Checks which tabs the configured bet types give, how many of them suit a number of selections,
 * and where the slip moves by itself. Both configurations are shared between the tests, so they
 * are reset after each one.
 */
import { afterEach, expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { getAutoSwitchedTab, getEnabledCouponTabs, getSwitchableCouponTabs } from './coupon_tabs';

const offer = (...values: number[]) =>
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: values.map((value) => ({ value })) } });

afterEach(() => {
  offer();
  Config.updateConfig({});
});

// Without any type the tab of singles stands in, and types given as 3, 2 still come out in the
// order of the tabs. Two selections are too few for a system, which takes three.
it.each([
  [[], 1, ['singleTab'], 1],
  [[3, 2], 2, ['multipleTab', 'systemTab'], 1],
  [[3, 2], 3, ['multipleTab', 'systemTab'], 2],
  [[1, 2, 3, 4], 2, ['singleTab', 'multipleTab', 'systemTab', 'chainTab'], 3],
])('bet types %j with %i selections', (types, count, enabled, switchable) => {
  offer(...types);
  const tabs = getEnabledCouponTabs();
  expect(tabs.map(({ tabType }) => tabType)).toEqual(enabled);
  expect(getSwitchableCouponTabs(tabs, count)).toHaveLength(switchable);
});

it.each([
  ['systemTab', 1, false, 'singleTab'],
  ['singleTab', 2, true, 'multipleTab'],
  ['systemTab', 2, true, 'multipleTab'],
  ['systemTab', 3, true, 'systemTab'],
  ['singleTab', 2, false, 'singleTab'],
  ['singleTab', 3, true, 'singleTab'],
])('leads from %s with %i selections (one new: %s) to %s', (from, count, isAdded, to) => {
  offer(1, 2, 3);
  const tabs = getEnabledCouponTabs();
  const selected = tabs.find(({ tabType }) => tabType === from) ?? tabs[0];
  expect(getAutoSwitchedTab(tabs, selected, count, isAdded).tabType).toBe(to);
  // The first check has to come before this, as its rows rely on the automatic switch.
  Config.updateConfig({ betting_options: { multiple_auto_switch: { enabled: false } } });
  // Without the automatic switch, the slip leaves a tab only where that can hold no bet.
  const isUsable = getSwitchableCouponTabs(tabs, count).includes(selected);
  // Identity holds because the tabs are built once and handed out again by each call.
  if (isUsable) expect(getAutoSwitchedTab(tabs, selected, count, isAdded)).toBe(selected);
});
