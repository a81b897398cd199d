import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import type { StandardStatus } from '@/core/standard_status';
import { LineHelper } from './line_helper';

/** A part of the line that one request describes: loaded, kept live, and back again after every reconnect. */
export class LineFeed extends LineHelper {
  status: StandardStatus = 'init';
  private subscription: Subscription | null = null;

  constructor(private readonly orbel: Orbel) {
    super();
    this.own(() => this.close());
  }

  /** Shows this part of the line from now on, and nothing of the one before. */
  open(request: OrbelRequest): void {
    this.close();
    this.status = 'loading';
    this.subscription = new Subscription(this.orbel, request, {
      onData: (tree) => {
        this.status = 'loaded';
        this.setFlatLine(tree);
      },
      onUpdate: (changes) => this.updateFlatLine(changes),
      onError: () => {
        // Older data beats an error page: the next reconnect asks again.
        if (this.status === 'loaded') return;
        this.status = 'error';
        this.notifyListeners();
      },
    });
    this.notifyListeners();
  }

  readonly retry = (): void => {
    this.status = 'loading';
    this.notifyListeners();
    this.subscription?.ask();
  };

  close(): void {
    this.subscription?.dispose();
    this.subscription = null;
    this.status = 'init';
    this.clearStash();
  }
}
