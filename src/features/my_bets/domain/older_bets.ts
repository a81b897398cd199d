import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { getBetsHistory } from './bet_history_filter';
import type { BetsAnswer } from './bets_answer';

/** Enough to fill a screen and to scroll on while more is on its way. */
const PAGE = 20;

/** Looks for bets from before the list begins: the back-end knows no pages, only times. */
export class OlderBets extends ChangeNotifier {
  status: 'idle' | 'loading' | 'error' = 'idle';
  errorText = '';
  /** How many bets the list is to have. */
  private wanted = PAGE;
  private asked: object | null = null;

  constructor(
    private readonly orbel: Orbel,
    private readonly list: BetsAnswer,
  ) {
    super();
    // Goes on also with a search that was cut off when the connection was lost.
    this.own(list.addListener(() => void this.goOn()));
  }

  /** Called when the player nears the end of the list, or tries again. */
  async find(): Promise<void> {
    if (this.status === 'idle') this.wanted = (this.list.data?.bets.length ?? 0) + PAGE;
    await this.goOn();
  }

  private async goOn(): Promise<void> {
    const { orbel, list } = this;
    if (!list.data) {
      // Another filter or wallet has a list of its own.
      this.asked = null;
      this.wanted = PAGE;
      return this.show('idle');
    }
    if (this.asked) return;
    if (list.isComplete || list.data.bets.length >= this.wanted) return this.show('idle');
    this.show('loading');
    // The next session reads the list first.
    if (!orbel.inSession) return;
    const window = list.nextWindow;
    this.asked = window;
    const answer = await askOrbel(orbel, getBetsHistory(list.selectedFilter, window));
    if (this.asked !== window || this.isDisposed) return;
    this.asked = null;
    if (!answer.error) list.append(answer.data.bets, window.from);
    else if (orbel.inSession) this.show('error', answer.errorText);
  }

  private show(status: OlderBets['status'], errorText = ''): void {
    if (status === this.status) return;
    this.status = status;
    this.errorText = errorText;
    this.notifyListeners();
  }
}
