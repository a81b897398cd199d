import { useCallback, useEffect } from 'react';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { Provide, useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { aboveZero, asInt } from '@/core/json';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { MainNavigator } from '@/navigation/main_navigator';
import { ProductTypeId, StageEnum } from '../domain/tournament_model';
import { TournamentsAnswer } from '../domain/tournaments_answer';
import { fetchTournamentsListQuery } from '../domain/tournaments_queries';
import { NamedTournament } from './tournament_compact_widget';
import styles from './tournaments_block.module.css';

const STAGES = [StageEnum.running, StageEnum.future];
const USUAL_LIMIT = 3;

/** The running and the coming tournaments of one product, side by side. Without any there is nothing. */
export function Block({ settings }: BlockProps) {
  const isOfCasino = asInt(settings.productType, ProductTypeId.casino) === ProductTypeId.casino;
  const product = isOfCasino ? ProductTypeId.casino : ProductTypeId.sport;
  const create = useCallback(() => {
    const request = fetchTournamentsListQuery({ product, stages: STAGES }, 'GET_TOURNAMENTS_LIST');
    return new TournamentsAnswer(OrbelSocket, request, product);
  }, [product]);
  return (
    <Provide type={TournamentsAnswer} create={create}>
      <Row product={product} limit={aboveZero(settings.limit) ?? USUAL_LIMIT} />
    </Provide>
  );
}

function Row({ product, limit }: { product: ProductTypeId; limit: number }) {
  const tr = useTr();
  const answer = useProvider(TournamentsAnswer, (own) => own);
  const tournaments = useNotifier(answer, ({ data }) => data)?.slice(0, limit);
  useEffect(() => void answer.load(), [answer]);
  if (!tournaments?.length) return null;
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
