import { ValueNotifier } from '@/core/notifier';

const SHOWN_MS = 3_000;

/** The one game in the whole client that shows what can be done with it, by the number that starts it. */
class HighlightedGame extends ValueNotifier<string> {
  private timer: ReturnType<typeof setTimeout> | undefined;

  show(externalGameId: string): void {
    clearTimeout(this.timer);
    this.value = externalGameId;
    if (externalGameId) this.timer = setTimeout(() => this.show(''), SHOWN_MS);
  }

  /** Shows the game for as long as it has the focus: players who go by key, or hear the page, need more time. */
  stay(): void {
    clearTimeout(this.timer);
  }

  leave(externalGameId: string): void {
    if (this.value === externalGameId) this.show(externalGameId);
  }
}

export const highlightedGame = new HighlightedGame('');
