import { ChangeNotifier } from '@/core/notifier';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import type { GameCardModel } from './game_card_model';
import { isRacingSport } from './game_facts';
import { MarketType } from './market_type';

/** Which of its main markets a list shows of each game, and whether the player may choose. */
export class HeadMarket extends ChangeNotifier {
  type: MarketType = MarketType.winner;
  isVisible = true;
  /** Where the choice is kept. */
  private key = '';
  /** The narrowed games, so that each keeps its identity from one look to the next. */
  private narrowed = new WeakMap<GameCardModel, GameCardModel>();

  /**
   * Keeps the choice over a reload, under this name. Once the list is closed, it is forgotten. `isNew`: what is kept is
   * from another list, which was open before a reload.
   */
  keepAs(name: string, isNew = false): void {
    this.key = `${OF_PLAYER}market.${name}`;
    if (isNew) TabStore.delete(this.key);
    const kept = TabStore.get(this.key, '');
    this.marketChanged(Object.values(MarketType).find(({ value }) => value === kept) ?? this.type);
    this.own(() => TabStore.delete(this.key));
  }

  marketChanged(type: MarketType): void {
    if (type === this.type) return;
    this.type = type;
    if (this.key) TabStore.set(this.key, type.value);
    this.narrowed = new WeakMap();
    this.notifyListeners();
  }

  /** Races have a winner market only. */
  toggleMarketForSport(sportId: number | null): void {
    const isVisible = sportId === null ? this.isVisible : !isRacingSport(sportId);
    if (isVisible === this.isVisible) return;
    this.isVisible = isVisible;
    this.narrowed = new WeakMap();
    this.notifyListeners();
  }

  /** The game with the markets of this type alone. */
  narrow(game: GameCardModel): GameCardModel {
    const known = this.narrowed.get(game);
    if (known) return known;
    // What the player chose for other sports would leave a race without odds.
    const { value } = this.isVisible ? this.type : MarketType.winner;
    const market = game.market.filter(({ displayKey }) => displayKey === value);
    const narrowed = market.length === game.market.length ? game : { ...game, market };
    this.narrowed.set(game, narrowed);
    return narrowed;
  }
}
