import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { agree } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { TournamentJoins } from '../domain/tournament_joins';
import { StageEnum, type TournamentModel, writeSum } from '../domain/tournament_model';
import styles from './tournament.module.css';

const TEXTS = 'TOURNAMENTS.CONFIRM_ALERT';
const NO_MONEY = ['20', '2052'];

async function join(tournament: TournamentModel): Promise<void> {
  const { name, registrationAmount } = tournament;
  const fee = `${tr('TOURNAMENTS.TOURNAMENT_DETAILS.TOURNAMENT_BUYIN_FEE.TITLE')}: ${writeSum(registrationAmount, tournament)}`;
  const isSure = await agree(tr(`${TEXTS}.TITLE`), {
    // Names the tournament, since the list may have moved under the finger.
    subTitle: [name, registrationAmount > 0 && fee, tr(`${TEXTS}.SUBTITLE`, { currency: '' })]
      .filter(Boolean)
      .join('\n'),
    confirmButton: { title: tr(`${TEXTS}.CONFIRM_BUTTON`), style: 'constructive' },
    cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
  });
  const outcome = isSure ? await locator.get(TournamentJoins).join(tournament) : null;
  if (!outcome) return;
  // The back-end's message speaks of a smaller amount, but there is none to enter.
  const isPoor = outcome.is === 'refused' && NO_MONEY.includes(outcome.code);
  await tellOutcome(isPoor ? { ...outcome, text: tr('TOURNAMENTS.NO_MONEY') } : outcome, {
    title: tr('TOURNAMENTS.ERROR_ALERT.TITLE'),
  });
}

interface JoinButtonProps {
  tournament: TournamentModel;
  isLarge?: boolean;
}

/**
 * The button to join, or the word that the player has joined. Of a tournament that is over only players who took part
 * see it, of a cancelled one nobody.
 */
export function TournamentJoinButton({ tournament, isLarge = false }: JoinButtonProps) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const isJoined = useProvider(TournamentJoins, (joins) => isLoggedIn && joins.isJoined(tournament));
  const isBusy = useProvider(TournamentJoins, (joins) => joins.isBusy(tournament.id));
  const { stage, isJoinable } = tournament;
  if (stage === StageEnum.canceled || (stage === StageEnum.finished && !isJoined)) return null;
  const look = `${styles.join} ${isLarge ? styles.large : ''}`;
  if (isJoined) {
    return (
      <span className={`${look} ${styles.joined}`}>
        <Icon name="check" size={isLarge ? 20 : 16} />
        {tr('TOURNAMENTS.JOINED_STATUS')}
      </span>
    );
  }
  return (
    <NorvoButton
      text={tr('TOURNAMENTS.JOIN_BUTTON')}
      style={isLarge ? 'secondary' : 'tinted'}
      className={look}
      isEnabled={isJoinable}
      isLoading={isBusy}
      data-act={`join ${tournament.id}`}
      onTap={() => (isLoggedIn ? join(tournament) : MainNavigator.push('LoginPage'))}
    />
  );
}
