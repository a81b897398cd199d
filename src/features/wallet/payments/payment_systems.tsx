/*
 * Lets the player pick a balance, then a payment system for a deposit or a withdrawal.
 * `useBalance` keeps the chosen balance, and its value and setter come back in as the `balance`
 * prop of `PaymentSystems`. That component turns the choice into a product, and `SystemsOf`
 * narrows the systems of `PaymentServices` first by product and then by group. What it shows
 * depends on the status of the services: an error, an empty section, skeletons or the grid. A tap
 * on a tile is reported to analytics, then goes up through both `onTap` callbacks and gains the
 * product on the way.
 */
import { hasProductChoice, type ProductType, usualProduct } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { StripEdges } from '@/components/common/strip_edges';
import { useEachSight } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { useRoute } from '@/navigation/route_context';
import { PaymentLogo } from '../shared/payment_logo';
import { balancesOf, PaymentServices } from '../shared/payment_services';
import {
  getDisplayName,
  type PaymentSystemModel,
  type PaymentType,
  paymentGroups,
} from '../shared/payment_system';
import { ButtonsWalletWidget } from './buttons_wallet_widget';
import styles from './payment_systems.module.css';
import { PaymentsBadge } from './payments_badge';

interface PaymentSystemsProps {
  type: PaymentType;
  /** From `useBalance`. */
  balance: ReturnType<typeof useBalance>;
  /** Translated. */
  title: string;
  /** `product` is undefined where players don't choose the balance. */
  onTap: (system: PaymentSystemModel, product: ProductType | undefined) => unknown;
}

/**
 * The balance that the player pays into, or withdraws from: first the one that the page was opened for. By type: whoever
 * pays into one balance may still withdraw from the other.
 */
export function useBalance(type: PaymentType) {
  const route = useRoute();
  // The cast checks nothing at run time. A route without args, or args without `productType`,
  // falls back to the usual product.
  const { productType = usualProduct() } = (route?.args ?? {}) as { productType?: ProductType };
  // The type is part of the key, so `deposit.balance` and `withdrawal.balance` are kept apart.
  return useReloaded(`${type}.balance`, productType);
}

/** The choice of the balance, and every payment system that the player can use for it. */
export function PaymentSystems({ type, balance: [chosen, choose], title, onTap }: PaymentSystemsProps) {
  // Where there is no choice, undefined turns off the filter in `SystemsOf` and tells `onTap` so,
  // while the widget still gets `chosen`.
  const product = hasProductChoice() ? chosen : undefined;
  const services = useProviderItself(PaymentServices);
  // One that a form has just been refused for may be switched off.
  useEachSight(services.refresh);
  return (
    <>
      <ButtonsWalletWidget type={type} product={chosen} onChanged={choose} />
      <SystemsOf type={type} title={title} product={product} onTap={(system) => onTap(system, product)} />
    </>
  );
}

interface SystemsOfProps extends Pick<PaymentSystemsProps, 'type' | 'title'> {
  product: ProductType | undefined;
  onTap: (system: PaymentSystemModel) => unknown;
}

/** The payment systems for one balance, by groups where there are any. */
function SystemsOf({ type, title, product, onTap }: SystemsOfProps) {
  const tr = useTr();
  const services = useProvider(PaymentServices);
  const [chosen, setChosen] = useReloaded(`${type}.group`);
  // Groups are derived from this filtered list, so a group with no system for the balance gets no
  // chip.
  const systems = services
    .systemsFor(type)
    .filter((system) => !product || balancesOf(system, type).includes(product));
  // Group 0 means all systems and is there even if no system has it: groups 3, 1, 3 give [0, 1,
  // 3]. Without the comparator, `sort` would compare as text and put 10 before 2.
  const groups = [...new Set([0, ...systems.map(({ group }) => group)])].sort((a, b) => a - b);
  // The group chosen before may have no system for the balance chosen now. All are shown then, but
  // the choice itself is kept, and counts again once its group is back.
  const current = groups.includes(chosen) ? chosen : 0;

  if (services.status === 'error') {
    // `||` also replaces an empty text, which `??` would let through as a blank title.
    const problem = services.errorText || tr('DEFUALT_ERRORS.TITLE');
    return <ErrorPageStateDisplay title={problem} onRetry={services.load} />;
  }
  // Only a finished load proves that there is nothing: before it, an empty list just means that
  // the answer hasn't come.
  if (services.status === 'loaded' && systems.length === 0) {
    return <EmptySection picture="no_results" title={tr('WALLET.ERROR.NO_PERYMANT.TITLE')} />;
  }
  return (
    <>
      {services.status === 'loading' && (
        <SkeletonArea className={styles.chips}>
          {[48, 74, 92, 84, 76].map((width) => (
            <SkeletonBlock key={width} width={width} height={36} radius={18} />
          ))}
        </SkeletonArea>
      )}
      {groups.length > 1 && (
        <div className={styles.chips}>
          {groups.map((group) => (
            <BlinkWell
              key={group}
              isSmall
              className={styles.chip}
              aria-pressed={group === current}
              onTap={() => setChosen(group)}
            >
              <Text style="bodyM14_16">{tr(paymentGroups[group] ?? '')}</Text>
            </BlinkWell>
          ))}
          <StripEdges />
        </div>
      )}
      <div className={styles.systems}>
        <Text as="h2" style="headingS16_24">
          {title}
        </Text>
        {services.status === 'loading' ? (
          <SkeletonArea className={styles.grid}>
            {Array.from({ length: 12 }, (_, i) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: all are alike
              <SkeletonBlock key={i} height={88} radius={8} />
            ))}
          </SkeletonArea>
        ) : (
          <div className={styles.grid}>
            {systems
              .filter(({ group }) => current === 0 || group === current)
              .map((system) => (
                <div key={system.paymentId} className={styles.place}>
                  <BlinkWell
                    className={styles.tile}
                    label={getDisplayName(system)}
                    onTap={() => {
                      // The report goes out before the handler, so the tap is counted whatever the
                      // handler then does.
                      const report = type === 'deposit' ? 'depositProviderClick' : 'withdrawProviderClick';
                      MainAnalytic[report](getDisplayName(system));
                      return onTap(system);
                    }}
                  >
                    <PaymentLogo system={system} />
                  </BlinkWell>
                  <PaymentsBadge system={system} />
                </div>
              ))}
          </div>
        )}
      </div>
    </>
  );
}
