/*
 * Draws the button that joins a tournament and carries out what follows a tap. The component takes
 * the joined and busy states from TournamentJoins; the tap runs through permission, a question to
 * the player, the joining itself and a message about the outcome. Each of these steps can end the
 * run, so nothing is joined without consent.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { say } from '@/components/text/say';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { leftToRight, tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { mayUse } from '@/features/login/shared/may_use';
import { agree } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { tellOutcome } from '@/navigation/tell_outcome';
import { stageNow } from '../domain/stage';
import { TournamentJoins } from '../domain/tournament_joins';
import {
  productOf,
  StageEnum,
  type TournamentModel,
  writeMoment,
  writeSum,
} from '../domain/tournament_model';
import styles from './tournament.module.css';

const TEXTS = 'TOURNAMENTS.CONFIRM_ALERT';
const NO_MONEY = ['20', '2052'];

/**
 * The order matters: permission is awaited before the fee is read and the question is put, so a
 * player who may not use the product is never asked to confirm.
 */
async function join(tournament: TournamentModel): Promise<void> {
  if (!(await mayUse(productOf(tournament.product)))) return;
  const { name, startDate } = tournament;
  // The fee comes from TournamentJoins and not from the tournament's own field, and the same
  // amount decides whether a fee line is shown.
  const amount = locator.get(TournamentJoins).feeOf(tournament);
  const fee = `${tr('TOURNAMENTS.TOURNAMENT_DETAILS.TOURNAMENT_BUYIN_FEE.TITLE')}: ${leftToRight(writeSum(amount, tournament))}`;
  const countsFrom =
    stageNow(tournament) === StageEnum.future
      ? tr('TOURNAMENTS.COUNTS_FROM_START', { date: writeMoment(startDate) })
      : tr('TOURNAMENTS.COUNTS_FROM_JOINING');
  // A free tournament makes the middle entry false, and the filter drops it: the name and the
  // sentence on what counts remain, as two lines. With a fee there are three.
  const isSure = await agree(tr(`${TEXTS}.TITLE`), {
    // Names the tournament, since the list may have moved under the finger.
    subTitle: [name, amount > 0 && fee, countsFrom].filter(Boolean).join('\n'),
    confirmButton: { title: tr(`${TEXTS}.CONFIRM_BUTTON`), style: 'constructive' },
    cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
  });
  // A declined question gives null and ends here without a message, as does an empty outcome.
  const outcome = isSure ? await locator.get(TournamentJoins).join(tournament) : null;
  if (!outcome) return;
  if (outcome.is === 'done') say(tr('TOURNAMENTS.JOINED_STATUS'));
  // The back-end's message speaks of a smaller amount, but there is none to enter.
  const isPoor = outcome.is === 'refused' && NO_MONEY.includes(outcome.code);
  // Just the text is replaced for a lack of money; the rest of the outcome is passed on as it
  // came. Other outcomes keep their own text and get no way to the deposit.
  await tellOutcome(isPoor ? { ...outcome, text: tr('TOURNAMENTS.NO_MONEY') } : outcome, {
    title: tr('TOURNAMENTS.ERROR_ALERT.TITLE'),
    // A place is paid from the main balance, also in the casino's tournaments.
    wayOn: isPoor ? { title: tr('WALLET.DEPOSIT.TITLE'), onTap: () => openDeposit() } : undefined,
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
  // Being logged out counts as not joined, whatever TournamentJoins holds, so a finished
  // tournament shows nothing to a guest.
  const isJoined = useProvider(TournamentJoins, (joins) => isLoggedIn && joins.isJoined(tournament));
  const isBusy = useProvider(TournamentJoins, (joins) => joins.isBusy(tournament.id));
  const stage = stageNow(tournament);
  // Stands below the hooks, since React needs them to run in the same order at every render.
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
  // A guest's tap opens the login page and doesn't join.
  return (
    <NorvoButton
      text={tr('TOURNAMENTS.JOIN_BUTTON')}
      style={isLarge ? 'secondary' : 'tinted'}
      className={look}
      isEnabled={tournament.isJoinable}
      isLoading={isBusy}
      data-act={`join ${tournament.id}`}
      onTap={() => (isLoggedIn ? join(tournament) : MainNavigator.push('LoginPage'))}
    />
  );
}
