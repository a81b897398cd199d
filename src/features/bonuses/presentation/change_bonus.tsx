import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { hasProductChoice, type ProductType } from '@/account/wallets';
import { inThisWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import { moneyText } from '@/core/session/session_currency';
import { mayUse } from '@/features/login/shared/may_use';
import { openVerification } from '@/features/profile/shared/open_verification';
import { verificationOf } from '@/features/profile/shared/verification';
import { ask } from '@/navigation/ask';
import type { AlertSystemAction } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { tellDone, tellOutcome, wayOnFrom } from '@/navigation/tell_outcome';
import { type BonusModel, cashValue, type FreeSpinModel } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { BonusDemands } from './bonus_demands';
import styles from './bonuses.module.css';

const PAGE = 'BONUSES.BONUS_PAGE';

interface Question {
  /** The name of the bonus. */
  name?: string;
  /** `title` and both answers are keys. */
  title: string;
  ok: string;
  cancel: string;
  style: AlertSystemAction['style'];
  /** What the player has to know before they answer: in the partner's words, or in figures. */
  description?: string;
  details?: ReactNode;
}

const CLAIM: Question = {
  title: `${PAGE}.CLAIM_ALERT.TITLE`,
  ok: `${PAGE}.CLAIM_ALERT.OK_BUTTON`,
  cancel: `${PAGE}.CLAIM_ALERT.CANCEL_BUTTON`,
  style: 'constructive',
};
const CANCEL: Question = {
  title: `${PAGE}.CANCEL_ALERT.TITLE`,
  ok: `${PAGE}.CANCEL_ALERT.OK_BUTTON`,
  cancel: `${PAGE}.CANCEL_ALERT.CANCEL_BUTTON`,
  style: 'destructive',
};
const CASH_OUT: Question = { ...CANCEL, title: `${PAGE}.CASH_OUT_DIALOG.TITLE` };

const isSure = ({ title, name, ok, cancel, style, description, details }: Question): Promise<boolean> =>
  ask(tr(title), {
    subTitle: [name, description].filter(Boolean).join('\n'),
    subTitleWidget: details,
    confirmButton: { title: tr(ok), style },
    cancelButton: { title: tr(cancel), style: 'cancel' },
  });

/** Mostly since they aren't verified yet. But the partner's people can keep others from bonuses, too. */
const KEPT_FROM_BONUSES = '3096';

/** `next`: what the player has to know now. */
function tellClaim(
  outcome: ActOutcome,
  isStillHere: boolean,
  next = tr('BONUSES.CLAIM_SUCCESS_SUB_TITLE'),
): Promise<void> {
  if (outcome.is === 'done') {
    return tellDone(isStillHere, tr('BONUSES.CLAIM_SUCCESS_TITLE'), {
      subTitle: next,
      style: 'constructive',
    });
  }
  const { missing } = verificationOf(locator.get(UserProvider).userModel);
  if (outcome.is === 'refused' && outcome.code === KEPT_FROM_BONUSES && !missing.length) {
    const text = tr('ORBEL_ERRORS.CLIENT_HAS_NO_ACCESS_TO_BONUS');
    return tellOutcome({ is: 'refused', text, code: '' }, { title: tr('BONUSES.CLAIM_ERROR_TITLE') });
  }
  if (outcome.is === 'refused' && wayOnFrom(outcome.code)) {
    return tellOutcome(outcome, {
      title: tr('BONUSES.VERIFICATION_ERROR_TITLE'),
      wayOn: { title: tr('BONUSES.CLAIM_ERROR_CONFIRM_BUTTON'), onTap: openVerification },
    });
  }
  return tellOutcome(outcome, { title: tr('BONUSES.CLAIM_ERROR_TITLE') });
}

function tellCashOut(outcome: ActOutcome): Promise<void> | void {
  if (outcome.is !== 'done') return tellOutcome(outcome, { title: tr('BONUSES.ERROR.BONUS_REQUEST.TITLE') });
  MainNavigator.showToast(tr('BONUSES.SUCCESS_DESCRIPTION'), {
    title: tr('CUSTOM_TOAST.SUCCESS.TITLE'),
    type: 'success',
  });
}

/**
 * Asks the player, changes the bonus, and says how that ended. True: the bonus has changed, and its page is out of
 * date.
 */
async function change(
  question: Question,
  run: (bonuses: BonusesProvider) => Promise<ActOutcome | null>,
  tell: (outcome: ActOutcome) => unknown,
): Promise<boolean> {
  const go = inThisWallet(() => run(locator.get(BonusesProvider)));
  const outcome = (await isSure(question)) && (await go());
  if (!outcome) return false;
  void tell(outcome);
  return outcome.is === 'done';
}

/**
 * Says that the claimed bonus still needs a deposit, and into which balance. Empty where the partner names no lowest
 * deposit in this currency.
 */
function waitsForDeposit({ minAmount }: BonusModel, product: ProductType): string {
  const balance = hasProductChoice() ? `_${product.toUpperCase()}` : '';
  return minAmount ? tr(`BONUSES.CLAIM_SUCCESS_DEPOSIT${balance}`, { amount: moneyText(minAmount) }) : '';
}

/** Claims a bonus. If its money has to be wagered, the player first reads how often. */
export async function claimBonus(bonus: BonusModel): Promise<boolean> {
  const isWagered = bonus.bonusType === 'wagering';
  const details = isWagered && (
    <div className={styles.demands}>
      <BonusDemands isShort bonus={bonus} />
    </div>
  );
  const description = isWagered ? '' : bonus.description;
  // Once claimed, the bonus is in the lists under another number.
  const product = locator.get(BonusesProvider).productOf(bonus);
  // Its days begin with the claim.
  if (!(await mayUse(product))) return false;
  const isStillHere = noteWhereabouts();
  return change(
    { ...CLAIM, name: bonus.name, description, details },
    (bonuses) => bonuses.claimBonus(bonus),
    (outcome) => tellClaim(outcome, isStillHere(), isWagered ? waitsForDeposit(bonus, product) : undefined),
  );
}

/**
 * `toPlay`: the game opens next and shows the free spins, so no alert has to say that they are there. It doesn't open
 * for a player who has gone on to something else meanwhile.
 */
export async function claimFreeSpin(spins: FreeSpinModel, way?: 'toPlay'): Promise<boolean> {
  if (!(await mayUse('casino'))) return false;
  const isStillHere = noteWhereabouts();
  return change(
    { ...CLAIM, name: spins.name, description: spins.description },
    (bonuses) => bonuses.claimFreeSpin(spins),
    (outcome) => {
      const isHere = isStillHere();
      if (!way || !isHere || outcome.is !== 'done') return tellClaim(outcome, isHere);
    },
  );
}

export function cancelBonus(bonus: BonusModel): Promise<boolean> {
  const hasMoney = bonus.bonusType === 'wagering' && bonus.acceptanceType === 'active';
  // What a sports bonus has won is the player's already.
  const isSport = locator.get(BonusesProvider).productOf(bonus) === 'sport';
  const loss = isSport || bonus.amount <= 0 ? 'LOSS_LEFT' : 'LOSS';
  const description = tr(`${PAGE}.CANCEL_ALERT.${hasMoney ? loss : 'NO_RETURN'}`, {
    amount: moneyText(bonus.amount),
  });
  return change(
    { ...CANCEL, name: bonus.name, description },
    (bonuses) => bonuses.cancelBonus(bonus),
    (outcome) => tellOutcome(outcome, { title: tr('BONUSES.CANCEL_ERROR_TITLE') }),
  );
}

export function cashOutFreeBet(bonus: BonusModel): Promise<boolean> {
  const sums = { amount: moneyText(bonus.amount), cash: moneyText(cashValue(bonus)) };
  return change(
    { ...CASH_OUT, name: bonus.name, description: tr(`${PAGE}.CASH_OUT_DIALOG.SUB_TITLE`, sums) },
    (bonuses) => bonuses.convertFreeBetToMoneyRequest(bonus),
    tellCashOut,
  );
}
