/*
 * Shows the tournaments of one casino game inside that game's page. The outer component turns the
 * game's external id into a number and provides an answer for it; the inner one takes that answer
 * and lets Kept choose between skeleton, empty text and cards.
 */
import { useCallback } from 'react';
import { Kept } from '@/components/common/kept';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { CasinoGameModel } from '@/features/casino/shared/game_model';
import { ProductTypeId } from '../domain/tournament_model';
import { TournamentsAnswer } from '../domain/tournaments_answer';
import { getTournamentsByGameQuery } from '../domain/tournaments_queries';
import { NamedTournament } from './tournament_compact_widget';
import styles from './tournaments_block.module.css';

/** On the page of a casino game: the running tournaments in which it counts. */
export function CasinoGameInfoTournamentPage({ game }: { game: CasinoGameModel }) {
  // The back-end doesn't know the catalogue's own numbers.
  const gameId = Number(game.externalGameId) || 0;
  // Stays the same function between renders and changes with the number it closes over. An
  // external id that is missing or isn't numeric has become 0 by now, and the request is then
  // built with game_id 0.
  const create = useCallback(
    () => new TournamentsAnswer(OrbelSocket, getTournamentsByGameQuery(gameId), ProductTypeId.casino),
    [gameId],
  );
  return (
    <Provide type={TournamentsAnswer} create={create}>
      <Tournaments />
    </Provide>
  );
}

/**
 * A component of its own because it reads the answer from the Provide above it; the same hook
 * called in the outer component would run outside that Provide.
 */
function Tournaments() {
  const tr = useTr();
  const answer = useProviderItself(TournamentsAnswer);
  return (
    <Kept
      answer={answer}
      skeleton={
        <SkeletonArea className={styles.all}>
          <SkeletonBlock height={142} radius={10} />
        </SkeletonArea>
      }
      empty={
        <Text as="p" style="bodyM14" color="textSoft" className={styles.none}>
          {tr('GAME_INFO.TOURNAMENTS.EMPTY_PAGE.TITLE')}
        </Text>
      }
    >
      {(all) => (
        <div className={styles.all}>
          {all.map((tournament) => (
            <NamedTournament key={tournament.id} tournament={tournament} />
          ))}
        </div>
      )}
    </Kept>
  );
}
