import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { getBalanceByType } from '@/account/wallets';
import { useProvider } from '@/components/use_provider';
import { Balance } from '@/navigation/app_bar/balance_box';
import styles from './game_balance.module.css';

/** How long a win lights up: as long as the digits run, and a moment to see it. */
const WIN_MS = 1_200;

/**
 * What the player has for games, in sight for as long as they play. It lights up when a round has won more than its
 * stake: a part of the stake that comes back is no win.
 */
export function GameBalance() {
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const id = useProvider(UserProvider, ({ userModel }) => userModel.id);
  const sum = useProvider(UserProvider, ({ userModel }) => getBalanceByType(userModel, 'casino'));
  /** `before`: what there was before the latest stake. */
  const [last, setLast] = useState({ id, sum, before: sum });
  const [isWon, setWon] = useState(false);
  if (last.sum !== sum || last.id !== id) {
    const before = last.id !== id ? sum : sum < last.sum ? last.sum : last.before;
    setLast({ id, sum, before });
    setWon(sum > last.sum && sum > before);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: each win lights it up for the whole time
  useEffect(() => {
    if (!isWon) return;
    const timer = setTimeout(() => setWon(false), WIN_MS);
    return () => clearTimeout(timer);
  }, [isWon, sum]);
  if (!isLoggedIn) return null;
  return (
    <span className={styles.balance} data-won={isWon}>
      <Balance product="casino" />
    </span>
  );
}
