/*
 * Each page on which players shut themselves out pairs a provider class with the key of a policy
 * text. Both go through one shared wrapper, which provides the class to the tree and renders the
 * form beneath it. The form then looks the provider up by the same class, so the pages share all
 * their markup.
 */
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { Type } from '@/core/locator';
import { FormTab } from '@/forms/view/saved_form';
import { PolicySection } from '../policy_section';
import type { ExclusionFormProvider } from './exclusion_form_provider';
import {
  AccountClosureFormsProvider,
  BettingBlockProvider,
  SelfExclusionFormsProvider,
  TimeOutFormBuilderProvider,
} from './exclusion_providers';

interface ExclusionProps {
  type: Type<ExclusionFormProvider>;
  /** The key of a text. */
  policy: string;
}

const Exclusion = (props: ExclusionProps) => (
  <Provide type={props.type}>
    <ExclusionForm {...props} />
  </Provide>
);

/**
 * Has to stand beneath the `Provide` for the same `type`: the lookup is a hook and runs while this
 * component renders, so it can't move up into the wrapper.
 */
function ExclusionForm({ type, policy }: ExclusionProps) {
  const form = useProviderItself(type);
  return (
    <FormTab isNeutral form={form}>
      <PolicySection text={useTr()(policy)} />
    </FormTab>
  );
}

export const TimeOutPage = () => (
  <Exclusion type={TimeOutFormBuilderProvider} policy="USER.USER_PAGE.TIME_OUT.TEXT" />
);
export const SelfExclusionPage = () => (
  <Exclusion type={SelfExclusionFormsProvider} policy="USER.USER_PAGE.TIME_OUT.TEXT" />
);
export const AccountClosurePage = () => (
  <Exclusion type={AccountClosureFormsProvider} policy="LIMITS.CLOSURE" />
);
export const BettingBlockPage = () => (
  <Exclusion type={BettingBlockProvider} policy="USER.USER_PAGE.BETTING_BLOCK.TEXT" />
);
