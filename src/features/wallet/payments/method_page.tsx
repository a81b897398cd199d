/*
 * Shows the page of one payment system, for deposits and withdrawals alike. SystemPage looks the
 * system up by its id and waits until the player's record belongs to the current account; then it
 * creates a provider, starts its loading and renders the form component it was given. MethodPage
 * draws the common layout from such a provider: unclear payments first, then terms, sums and
 * messages, and at the end a skeleton, an error or the fields, as the provider's status says. The
 * rows for its sums come from SumRow and BalanceRows.
 */
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { getBalanceByType, movesToCasino, type ProductType } from '@/account/wallets';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Money } from '@/components/text/money';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getRegion } from '@/core/config/get_region';
import { accountId } from '@/core/player';
import { LoginFirst } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { PaymentFields } from '../form/payment_fields';
import { PaymentHtmlParserWidget } from '../form/payment_html_parser_widget';
import { PaymentLogo } from '../shared/payment_logo';
import { balancesOf, PaymentServices } from '../shared/payment_services';
import { getDisplayName, type PaymentSystemModel, type PaymentType } from '../shared/payment_system';
import styles from './method_page.module.css';
import { UnclearPayments } from './payment_cards';
import { paymentDeps } from './payment_deps';
import { PaymentMessage } from './payment_message';
import type { PaymentMethodProvider } from './payment_method_provider';

export interface MethodArgs {
  paymentId: number;
  /** The balance that is paid to or from. Without it, the first that the payment system serves. */
  product?: ProductType;
}

interface SystemPageProps extends MethodArgs {
  type: PaymentType;
  /**
   * Any subclass will do, as long as its constructor takes the same arguments as the base class:
   * the dependencies, the system and the balance.
   */
  Provider: new (...args: ConstructorParameters<typeof PaymentMethodProvider>) => PaymentMethodProvider;
  Form: ComponentType<{ system: PaymentSystemModel }>;
}

/** Finds the payment system that the page's address names, and then shows its form. */
export function SystemPage({ type, paymentId, product, Provider, Form }: SystemPageProps) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const recordId = useProvider(UserProvider, ({ userModel }) => userModel.id);
  const account = useNotifier(accountId, ({ value }) => value);
  const services = useProvider(PaymentServices);
  const systems = services.systemsFor(type);
  // Undefined while the systems are still loading as well as for an id that isn't among them; the
  // code below tells the two apart by the status.
  const system = systems.find((one) => one.paymentId === paymentId);
  // Sums, names and saved details belong to an account: each wallet gets a form of its own, once its record is there.
  const isKnown = account !== '' && recordId === account;
  // The two ids come from different sources and can differ for a while. If the account is already
  // "B" and the record still that of "A", the skeleton shows and no provider is made with the
  // wrong sums.
  if (system && isKnown) {
    const create = () => {
      // A balance named in the arguments wins; otherwise the first one that the system serves for
      // this type is taken.
      const provider = new Provider(paymentDeps(), system, product ?? balancesOf(system, type)[0]);
      void provider.load();
      return provider;
    };
    // The key is the account: when it changes, React drops the provider and the form under it, so
    // nothing typed for one wallet is carried over to the next.
    return (
      <Provide key={account} type={Provider} create={create}>
        <Form system={system} />
      </Provide>
    );
  }
  const isFailed = services.status === 'error';
  // With no systems at all the text says that there are none to pay with; with some, that this id
  // is not one of them.
  const missing = systems.length ? 'ORBEL_ERRORS.INVALID_PAYMENT_SYSTEM' : 'WALLET.ERROR.NO_PERYMANT.TITLE';
  // The second half covers a system that is found before the player's record: without it, the
  // error display would show in the meantime.
  const isWaiting = services.status === 'loading' || (system !== undefined && !isKnown);
  // The login comes before the other states, so a guest sees neither skeleton nor error. A retry
  // is offered only after a failed load.
  return (
    <Page
      appBar={
        <MainAppBar title={tr(type === 'deposit' ? 'WALLET.DEPOSIT.TITLE' : 'WALLET.WITHDRAWAL.TITLE')} />
      }
      isFilled={!isLoggedIn}
    >
      {!isLoggedIn ? (
        <LoginFirst />
      ) : isWaiting ? (
        <FormSkeleton />
      ) : (
        <ErrorPageStateDisplay
          title={(isFailed && services.errorText) || tr(isFailed ? 'DEFUALT_ERRORS.TITLE' : missing)}
          onRetry={isFailed ? services.load : undefined}
        />
      )}
    </Page>
  );
}

interface MethodPageProps {
  system: PaymentSystemModel;
  provider: PaymentMethodProvider;
  /** Limits and fees. */
  facts: readonly (readonly [label: string, value: ReactNode])[];
  /** What the player has. */
  sums: ReactNode;
  /** Foreign HTML. */
  about: string;
  onSubmit: () => unknown;
}

/** One payment system: its terms, and the form to pay with. */
export function MethodPage({ system, provider, facts, sums, about, onSubmit }: MethodPageProps) {
  const tr = useTr();
  // The fields need both the status "loaded" and a form. Cards, terms, sums and a message don't
  // depend on the status, so they stay in view while the next step loads or after it has failed.
  const { status, form } = provider;
  // What follow returns is React's cleanup: it runs when the page goes, and before another
  // provider or system is followed.
  useEffect(() => provider.follow(system), [provider, system]);
  // The facts are keyed by their labels, so no two of them may have the same one. The sum of an
  // earlier step gets a row only while the current form has no amount field of its own.
  return (
    <Page appBar={<MainAppBar title={getDisplayName(system)} />}>
      {/* After a reload the form is empty: without these cards the player would pay again. */}
      <UnclearPayments type={provider.type} />
      <div className={styles.head}>
        <div className={styles.tile}>
          <PaymentLogo system={system} />
        </div>
        <dl className={styles.facts}>
          {facts.map(([label, value]) => (
            <div key={label}>
              <Text as="dt" style="bodyR13_16" color="textSoft" maxLines={2}>
                {label}
              </Text>
              <Text as="dd" style="bodyS13_16">
                <Figures>{value}</Figures>
              </Text>
            </div>
          ))}
        </dl>
      </div>
      <div className={styles.sums}>
        {sums}
        {/* An earlier step has asked for it. */}
        {form && !form.hasAmount && provider.sum && (
          <SumRow label={tr('WALLET.PAYMENT_FIELD.AMOUNT')}>
            <Money amount={provider.sum.toNumber()} />
          </SumRow>
        )}
      </div>
      {about && <PaymentHtmlParserWidget html={about} />}
      {provider.message && (
        <div role="status" className={styles.message}>
          <PaymentMessage message={provider.message} />
        </div>
      )}
      {status === 'loading' && <FormSkeleton />}
      {status === 'error' && (
        <ErrorPageStateDisplay
          title={provider.errorText || tr('DEFUALT_ERRORS.TITLE')}
          onRetry={provider.load}
        />
      )}
      {status === 'loaded' && form && <PaymentFields provider={provider} form={form} onSubmit={onSubmit} />}
    </Page>
  );
}

interface SumRowProps {
  /**
   * "total" also makes the sum larger and bold; "balance" only reaches the stylesheet, through
   * data-kind.
   */
  kind?: 'balance' | 'total';
  label: string;
  /** What the sum leaves out. */
  note?: string;
  /**
   * Set from left to right in any language, so that sign, digits and currency keep their places on
   * an Arabic page.
   */
  children: ReactNode;
}

/** A sum with its name: one of the rows under the head. */
export const SumRow = ({ kind, label, note, children }: SumRowProps) => (
  <div className={styles.sum} data-kind={kind}>
    <span>
      <Text as="p" style="bodyR14">
        {label}
      </Text>
      {note && (
        <Text as="p" style="bodyR12_16" color="textSoft">
          {note}
        </Text>
      )}
    </span>
    <Text style={kind === 'total' ? 'bodyB18' : 'bodyS14'} dir="ltr">
      {children}
    </Text>
  </div>
);

/**
 * "only" is for players who aren't shown a difference between balances; the other keys are the
 * products.
 */
const balanceLabels: Readonly<Record<PaymentType, Record<ProductType | 'only', string>>> = {
  deposit: {
    only: 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE',
    sport: 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE_SPORT',
    casino: 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE_CASINO',
  },
  withdrawal: {
    only: 'WALLET.WITHDRAWAL_REQUEST.BALANCE',
    // With two dots, as in the partners' texts.
    sport: 'WALLET.WITHDRAWAL_REQUEST..BALANCE_SPORT',
    casino: 'WALLET.WITHDRAWAL_REQUEST.BALANCE_CASINO',
  },
};
/**
 * Read once, when the module loads, and not again with each render.
 */
const namesBalance = getRegion(false, { orvane: true });

/** What the player has in the balance that is paid to or from, and the part of it that can't be used now. */
export function BalanceRows({ provider: { type, product } }: { provider: PaymentMethodProvider }) {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // If either condition names the balances, a sport balance gets the label under "sport"; if
  // neither does, the one under "only".
  const isOnly = !namesBalance && !movesToCasino();
  // Only the sport balance has a frozen part here. For casino, or without a value, this becomes 0
  // and the row below is left out.
  const frozen = (product === 'sport' && user.frozenBalance) || 0;
  return (
    <>
      <SumRow kind="balance" label={tr(balanceLabels[type][isOnly ? 'only' : product])}>
        <OwnMoney amount={getBalanceByType(user, product)} isRolling />
      </SumRow>
      {frozen > 0 && (
        <SumRow label={tr('USER.USER_WIDGET.FROZEN_DEPOSIT')}>
          <OwnMoney amount={frozen} isRolling />
        </SumRow>
      )}
    </>
  );
}

/**
 * Stands in twice: while SystemPage waits for the system or the record, and while MethodPage waits
 * for the form.
 */
const FormSkeleton = () => (
  <SkeletonArea className={styles.skeleton}>
    <SkeletonBlock height={68} radius={16} />
    <SkeletonBlock height={104} radius={8} />
    <SkeletonBlock height={48} radius={8} />
  </SkeletonArea>
);
