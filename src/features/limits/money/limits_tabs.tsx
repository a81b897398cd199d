/*
 * Shows the forms for deposit, bet and loss limits as tabs. Each tab names the provider classes it
 * needs; `Limits` provides one of them, and `LimitsForm` below it picks up the instance and draws
 * the form with the policy text. Deposits have a single form, while bets and losses go through
 * `ProductLimits`, which holds a form for each product that is switched on.
 */
import { Provide, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import type { Type } from '@/core/locator';
import { ForRecord } from '@/features/profile/shared/for_record';
import { SavedForm } from '@/forms/view/saved_form';
import { AppBarBottomSegmentedControlV2 } from '@/navigation/bars/app_bar_bottom_segmented_control';
import { PolicySection } from '../policy_section';
import styles from './limits.module.css';
import type { LimitsFormProvider } from './limits_form_provider';
import {
  CasinoBetLimitsProvider,
  CasinoLossLimitsProvider,
  DepositLimitsProvider,
  SportBetLimitsProvider,
  SportLossLimitsProvider,
} from './limits_providers';

interface LimitsProps {
  type: Type<LimitsFormProvider>;
  /** The key of a text. */
  policy: string;
}

/**
 * The form is a component of its own because `useProviderItself` has to run below the `Provide`
 * that supplies the instance.
 */
const Limits = (props: LimitsProps) => (
  <ForRecord>
    <Provide type={props.type}>
      <LimitsForm {...props} />
    </Provide>
  </ForRecord>
);

function LimitsForm({ type, policy }: LimitsProps) {
  const form = useProviderItself(type);
  return (
    <SavedForm isNeutral form={form}>
      <PolicySection text={useTr()(policy)} />
    </SavedForm>
  );
}

interface ProductLimitsProps {
  sport: Type<LimitsFormProvider>;
  casino: Type<LimitsFormProvider>;
  policy: string;
  /** The keys of the two products' titles. */
  titles: readonly [string, string];
}

/** Each product has limits of its own. What is typed for one stays while the player looks at the other. */
function ProductLimits({ sport, casino, policy, titles }: ProductLimitsProps) {
  const tr = useTr();
  // Sport comes before casino, and `titles` has to follow the same order. With one product the
  // titles aren't shown, so they can't go astray.
  const types = [...(Config.isSportEnabled ? [sport] : []), ...(Config.isCasinoEnabled ? [casino] : [])];
  // The policy's key also identifies the stored choice, which keeps that of bets apart from that
  // of losses. If 1 was chosen and one product is left, the index becomes 0.
  const [chosen, setIndex] = useReloaded(policy);
  // A product may have been switched off since.
  const index = Math.min(chosen, types.length - 1);
  // The forms of both products are mounted, and the one not chosen is merely hidden. Rendering
  // only the chosen one would unmount the other along with its `Provide`.
  return (
    <div className={styles.products}>
      {types.length > 1 && (
        <AppBarBottomSegmentedControlV2
          titles={titles.map((title) => tr(title))}
          selectedIndex={index}
          onTap={setIndex}
        />
      )}
      {types.map((type, i) => (
        <div key={type.name} className={styles.product} hidden={i !== index}>
          <Limits type={type} policy={policy} />
        </div>
      ))}
    </div>
  );
}

export const DepositLimitsTab = () => (
  <Limits type={DepositLimitsProvider} policy="USER.USER_PAGE.DEPOSIT_LIMITS.TAB.DEPOSIT.POLICY" />
);

export const BetLimitsTab = () => (
  <ProductLimits
    sport={SportBetLimitsProvider}
    casino={CasinoBetLimitsProvider}
    policy="BETLIMIT_PAGE.DESCRIPTION_TEXT"
    titles={['BETLIMIT_PAGE.SPORT_BUTTON_TITLE', 'BETLIMIT_PAGE.CASINO_BUTTON_TITLE']}
  />
);

export const LossLimitsTab = () => (
  <ProductLimits
    sport={SportLossLimitsProvider}
    casino={CasinoLossLimitsProvider}
    policy="USER.USER_PAGE.LOSS_LIMITS.TAB.LOSS.POLICY"
    titles={['LOSSLIMIT_PAGE.SPORT_BUTTON_TITLE', 'LOSSLIMIT_PAGE.CASINO_BUTTON_TITLE']}
  />
);
