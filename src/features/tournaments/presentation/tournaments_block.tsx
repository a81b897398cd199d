/*
 * Shows a few running and coming tournaments of one product as a block within a page. Block
 * settles the product from its settings, and Tournaments then loads and reads the answer object
 * that the locator holds for that product. Such an object joins the data with the flag
 * `hasAnswered`, and the two together decide between placeholder, row and nothing.
 */
import { useEffect } from 'react';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { aboveZero, asInt } from '@/core/json';
import { locator } from '@/core/locator';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { MainNavigator } from '@/navigation/main_navigator';
import { ProductTypeId, productOf, StageEnum } from '../domain/tournament_model';
import { TournamentsAnswer } from '../domain/tournaments_answer';
import { fetchTournamentsListQuery } from '../domain/tournaments_queries';
import { NamedTournament } from './tournament_compact_widget';
import styles from './tournaments_block.module.css';

const STAGES = [StageEnum.running, StageEnum.future];
const USUAL_LIMIT = 3;

/** These tournaments outlast the page: when it is opened again, it has them from the first moment on. */
class CurrentTournaments extends TournamentsAnswer {
  /**
   * Whether an answer has come, be it an error. No place is kept after that: with each further try the page would
   * jump.
   */
  hasAnswered = false;

  /**
   * The request is fixed here for the object's whole life, so each product needs an object of its
   * own.
   */
  constructor(product: ProductTypeId) {
    const request = fetchTournamentsListQuery({ product, stages: STAGES }, 'GET_TOURNAMENTS_LIST');
    super(OrbelSocket, request, product);
  }

  protected override async fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const answer = await super.fetch(request);
    // An answer counts only if the socket is in session once it has come; otherwise the flag stays
    // as it was and the placeholder may remain. `||=` never takes a true flag back. It is set
    // before the answer is returned, so whoever handles the answer finds it up to date.
    this.hasAnswered ||= this.orbel.inSession;
    return answer;
  }

  /**
   * Without the reset, the block would show nothing instead of the placeholder while the data is
   * fetched anew.
   */
  protected override forget(): void {
    this.hasAnswered = false;
    super.forget();
  }
}

/**
 * Empty on purpose: the locator tells its entries apart by class, and two products need two
 * classes.
 */
class CurrentCasinoTournaments extends CurrentTournaments {}
class CurrentSportTournaments extends CurrentTournaments {}

/** The running and the coming tournaments of one product, side by side. Where there are none, nothing is shown. */
export function Block(props: BlockProps) {
  // A missing product type counts as casino, any other number than casino's as sport.
  const isOfCasino = asInt(props.settings.productType, ProductTypeId.casino) === ProductTypeId.casino;
  const product = isOfCasino ? ProductTypeId.casino : ProductTypeId.sport;
  return Config.hasProduct(productOf(product)) && <Tournaments {...props} product={product} />;
}

function Tournaments({ settings, wait, product }: BlockProps & { product: ProductTypeId }) {
  const tr = useTr();
  const answer = useProviderItself<CurrentTournaments>(
    product === ProductTypeId.casino ? CurrentCasinoTournaments : CurrentSportTournaments,
  );
  // `void` keeps the promise from being returned to React, which would take it for a cleanup.
  useEffect(() => void answer.load(), [answer]);
  // The request carries no limit, so the cut is made here: of seven tournaments received, three
  // are shown unless the settings name another number above zero.
  const limit = aboveZero(settings.limit) ?? USUAL_LIMIT;
  const tournaments = useNotifier(answer, ({ data }) => data)?.slice(0, limit);
  const hasAnswered = useNotifier(answer, (own) => own.hasAnswered);
  // Before the first answer there is no data and the flag is false, so `wait` holds the place.
  // After an error the flag is true and the block vanishes; should a later try succeed, the row
  // appears.
  if (!tournaments) return hasAnswered ? null : wait;
  if (!tournaments.length) return null;
  return (
    <section>
      <div className={styles.head}>
        <SeeAllWidget
          title={tr('TOURNAMENTS.TITLE')}
          seeAllText={tr('SEE_ALL_WIDGET.VIEW_ALL')}
          onTap={() => MainNavigator.push('TournamentsPage', { product })}
        />
      </div>
      <div className={styles.row}>
        {tournaments.map((tournament) => (
          <NamedTournament key={tournament.id} tournament={tournament} />
        ))}
      </div>
    </section>
  );
}

locator.register(
  CurrentCasinoTournaments,
  () => new CurrentCasinoTournaments(ProductTypeId.casino),
  'player',
);
locator.register(CurrentSportTournaments, () => new CurrentSportTournaments(ProductTypeId.sport), 'player');
