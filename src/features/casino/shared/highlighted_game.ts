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
}

export const highlightedGame = new HighlightedGame('');
