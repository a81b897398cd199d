/*
 * Reads the block's settings, creates one assistant for the block and shows the tab that is open.
 * The assistant lives above the tabs, so what it has found outlasts a change of tab, except for
 * what is put back or emptied on the way. The open tab gets its own part of the assistant as a
 * prop.
 */
import { TabList } from '@/components/tab_bar/tab_list';
import { Text } from '@/components/text/text';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { BettingMate, newBettingMate } from '../domain/betting_mate';
import { type BettingMateSettings, type BettingMateTab, readBettingMateSettings } from '../settings';
import styles from './betting_mate.module.css';
import { BettingMateCarousel } from './betting_mate_carousel';
import { BettingMateMultiList } from './betting_mate_multi_list';
import { BettingMateQuorvaneor } from './betting_mate_quorvaneor';

/**
 * The record is typed by tab, so a new tab without a title doesn't compile.
 */
const TITLES: Record<BettingMateTab, string> = {
  single: 'BETTING_MATE.SINGLE_BETS',
  multiple: 'BETTING_MATE.MULTI_BETS',
  quorvaneor: 'BETTING_MATE.BET_CONSTRUCTOR',
};

/** An assistant that proposes bets: single ones, a ready multiple, and one that wins what the player names. */
export function Block({ settings }: BlockProps) {
  const read = readBettingMateSettings(settings);
  return (
    <Provide type={BettingMate} create={() => newBettingMate(read.gameLimit)}>
      <Tabs {...read} />
    </Provide>
  );
}

function Tabs({ tabs, firstTab, single }: BettingMateSettings) {
  const tr = useTr();
  const mate = useProviderItself(BettingMate);
  const [chosen, setChosen] = useReloaded<BettingMateTab | ''>('betting_mate.tab', firstTab ?? '');
  // The chosen tab may be empty or missing from the settings' tabs; the first tab then takes its
  // place.
  const tab = chosen && tabs.includes(chosen) ? chosen : firstTab;
  // This return has to stay below the hooks, which must run in the same order at each render.
  if (!tab) return null;
  const open = (next: BettingMateTab | undefined) => {
    if (!next || next === tab) return;
    // Both steps come before the change of tab, so the next tab opens on the restored state. Going
    // from the constructor straight to the multiple runs both.
    if (next === 'multiple') mate.multiple.restoreInitialExpressGroup();
    // Leaving by a tap also deletes the stored sums; a reload doesn't pass here, so they can be
    // read back.
    if (tab === 'quorvaneor') mate.quorvaneor.resetForm();
    setChosen(next);
  };
  return (
    <section className={styles.panel}>
      <TabList
        className={styles.tabs}
        tabClassName={styles.tab}
        index={tabs.indexOf(tab)}
        onTap={(index) => open(tabs[index])}
        tabs={tabs.map((name) => (
          <Text key={name} style="bodyS14_16" maxLines={1}>
            {tr(TITLES[name])}
          </Text>
        ))}
      />
      {tab === 'single' && <BettingMateCarousel provider={mate.single} look={single} />}
      {tab === 'multiple' && <BettingMateMultiList provider={mate.multiple} />}
      {tab === 'quorvaneor' && <BettingMateQuorvaneor provider={mate.quorvaneor} />}
    </section>
  );
}
