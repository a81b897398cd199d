import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { BettingMateConstructorProvider } from './constructor_provider';
import { MateAdvice } from './mate_advice';
import { BettingMateMultipleProvider } from './multiple_provider';
import { BettingMateSingleProvider } from './single_provider';

/** The assistant of one page, with what each of its tabs shows. */
export class BettingMate extends ChangeNotifier {
  readonly single: BettingMateSingleProvider;
  readonly multiple: BettingMateMultipleProvider;
  readonly quorvaneor: BettingMateConstructorProvider;

  constructor(orbel: Orbel, gameLimit: number) {
    super();
    const advice = this.own(new MateAdvice(orbel, gameLimit));
    this.single = this.own(new BettingMateSingleProvider(orbel, advice));
    this.multiple = this.own(new BettingMateMultipleProvider(orbel, advice));
    this.quorvaneor = this.own(new BettingMateConstructorProvider(orbel));
    // A player who comes back to the page finds the block as long as it was at first.
    this.own(
      NavigationValueNotifier.appIndex.addListener(() => {
        this.multiple.toggleMultiExpanded(false);
        this.quorvaneor.clear();
      }),
    );
  }
}

export const newBettingMate = (gameLimit: number): BettingMate => new BettingMate(OrbelSocket, gameLimit);
