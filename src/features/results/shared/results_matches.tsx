/*
 * Puts live and finished results into two tabs. One index drives the tab bar and the view, and
 * either can set it, so they stay in step; each list gets its own kind from the shared provider.
 */
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { usePopupsOfTab } from '@/features/popups/shared/use_popups_of_tab';
import { ResultsMatchesProvider } from '../domain/results_matches_provider';
import { ResultsList } from '../presentation/results_list';

/** How games stand, and how others have ended: a page, or a tab of another one. */
export function ResultsMatches() {
  const tr = useTr();
  const [index, setIndex] = useReloaded('results.tab');
  usePopupsOfTab(index === 0 ? 'live' : 'results');
  const live = useProvider(ResultsMatchesProvider, (own) => own.live);
  const finished = useProvider(ResultsMatchesProvider, (own) => own.finished);
  // Live comes first, and that order has to agree with the two lists below and with the index ===
  // 0 above.
  const tabs = [tr('RESULTS_MATCHES.TABS.LIVE'), tr('RESULTS_MATCHES.TABS.FINISHED')];
  return (
    <>
      <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
      <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
        <ResultsList kind={live} />
        <ResultsList kind={finished} />
      </TabBarView>
    </>
  );
}
