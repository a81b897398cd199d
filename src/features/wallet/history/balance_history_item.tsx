/*
 * Lays out one movement as a card: type, game, amount and time go into the card itself, and its
 * numbers, payment system and remaining balance follow as rows inside. The payment row appears
 * only when a system is named. A movement that has children passes a tap handler, which opens
 * BetHistoryInfo for its document.
 */
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CopiedFact, Fact, MovementCard } from '@/navigation/history/movement_card';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BalanceHistoryModel } from './balance_history_model';

const TEXTS = 'WALLET.BALANCE_HISTORY.BALANCE_HISTORY_ITEM';

/** One movement of money. If it is the sum of several, a tap shows them. */
export function BalanceHistoryItem({ movement }: { movement: BalanceHistoryModel }) {
  const tr = useTr();
  const { documentTypeName, game, documentId, transactionId, paymentSystemName } = movement;
  // `game` is an empty string outside the casino, so `||` is needed here: `??` would keep the
  // empty title instead of falling back to the type's name.
  const openParts = () =>
    MainNavigator.push('BetHistoryInfo', { documentId, title: game || documentTypeName });
  return (
    <MovementCard
      title={documentTypeName}
      note={game}
      amount={movement.amount}
      at={movement.created}
      onTap={movement.hasChildren ? openParts : undefined}
    >
      <CopiedFact name={tr(`${TEXTS}.DOCUMENT`)} id={documentId} said={`${TEXTS}.ID_IN_BUFFER`} />
      <CopiedFact
        name={tr(`${TEXTS}.TRANSACTION`)}
        id={transactionId}
        said={`${TEXTS}.TRANSACTION_ID_IN_BUFFER`}
      />
      {paymentSystemName && (
        <Fact name={tr(`${TEXTS}.PAYMENT`)}>
          <Text style="bodyR12_16" color="textSoft" maxLines={1}>
            {paymentSystemName}
          </Text>
        </Fact>
      )}
      <Fact name={tr(`${TEXTS}.REMAINDER`)}>
        <Text style="bodyS12_16">
          <OwnMoney amount={movement.balance} />
        </Text>
      </Fact>
    </MovementCard>
  );
}
