import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { playerNumber } from '@/core/player';
import { OF_PLAYER } from '@/core/storage/of_player';
import { reload, TabStore } from '@/core/storage/tab_store';
import { now, onOwnClock } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { saveFile } from '@/platform/save_file';
import {
  type AnnualBettingStatementModel,
  buildUserReportsYears,
  readStatement,
} from './annual_betting_statement';

const getClientPlHistoryTotals = (year: number): OrbelRequest => ({
  command: 'get_client_pl_history_totals',
  params: { year },
  rid: 'GET_CLIENT_PL_HISTORY_TOTALS',
});

/** The year whose statement is shown: a reload comes back to it. */
const SHOWN = `${OF_PLAYER}statement_year`;

/** The statement of a year, to read and to take along. */
export class UserReportsProvider extends ChangeNotifier {
  readonly years = buildUserReportsYears(onOwnClock(now()));
  selectedYear: number | null = null;
  /** Of the selected year, once the player has asked for it. */
  statement: KeptAnswer<AnnualBettingStatementModel> | null = null;

  constructor(private readonly orbel: Orbel) {
    super();
    this.own(() => this.statement?.dispose());
    this.own(() => TabStore.delete(SHOWN));
    this.selectedYear = (!reload.isOver && TabStore.get(SHOWN, 0)) || null;
    this.show();
  }

  readonly selectYear = (year: number | null): void => {
    this.statement?.dispose();
    this.statement = null;
    TabStore.delete(SHOWN);
    this.selectedYear = year;
    this.notifyListeners();
  };

  readonly show = (): void => {
    if (this.selectedYear === null) return;
    this.statement?.dispose();
    TabStore.set(SHOWN, this.selectedYear);
    this.statement = new KeptAnswer(this.orbel, getClientPlHistoryTotals(this.selectedYear), readStatement);
    this.notifyListeners();
  };

  readonly download = async (): Promise<void> => {
    const statement = this.statement?.data;
    if (!statement) return;
    const player = playerNumber.value;
    // The file holds the player's name and sums. On a slow line, another player may be logged in when it is ready.
    const hasLeft = () => player !== playerNumber.value;
    try {
      const { writeStatementPdf } = await import('./statement_pdf');
      const name = `Annual_Betting_Report_${statement.taxYear}_${Math.floor(now() / 1_000)}.pdf`;
      const file = new File([await writeStatementPdf(statement)], name, { type: 'application/pdf' });
      if (hasLeft()) return;
      if (navigator.userActivation?.isActive !== false) return await saveFile(file);
      // On a slow line the tap is long over, and the device hands on a file only after another one.
      await MainNavigator.showAlert(tr('USER_REPORTS.READY.TITLE'), {
        confirmButton: { title: tr('USER_REPORTS.DOWNLOAD'), style: 'ok', onTap: () => void saveFile(file) },
        cancelButton: { title: tr('COMMON.CANCEL'), style: 'cancel' },
      });
    } catch (error) {
      log('UserReportsProvider', 'the statement could not be saved', error);
      if (!hasLeft()) MainNavigator.showToast(tr('USER_REPORTS.ALERT.DOWNLOAD_FAILED'), { type: 'error' });
    }
  };
}

locator.register(UserReportsProvider, () => new UserReportsProvider(OrbelSocket), 'page');
