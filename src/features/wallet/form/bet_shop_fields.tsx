/*
 * Lets the player choose a city and then one of its shops. The list comes from `PaymentServices`,
 * and `Kept` picks between skeleton, empty notice and choice. The chosen city and shop live in the
 * payment's provider, so a change goes through `chooseCity` or `chooseShop` and not through local
 * state.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import type { PaymentMethodProvider } from '../payments/payment_method_provider';
import { PaymentServices } from '../shared/payment_services';

/** The shop in which the money changes hands. */
export function BetShopFields({ provider }: { provider: PaymentMethodProvider }) {
  const tr = useTr();
  const betShops = useProvider(PaymentServices, (services) => services.betShops);
  return (
    <Kept
      answer={betShops}
      skeleton={<SkeletonBlock height={106} radius={8} />}
      empty={<EmptySection title={tr('WALLET.ERROR.NO_BET_SHOPS')} />}
    >
      {() => <Choice provider={provider} />}
    </Kept>
  );
}

function Choice({ provider }: { provider: PaymentMethodProvider }) {
  const tr = useTr();
  const { cities, city, shop } = provider;
  // Gives `WALLET.DEPOSIT_REQUEST.BET_SHOPS` or `WALLET.WITHDRAWAL_REQUEST.BET_SHOPS`.
  const texts = `WALLET.${provider.type === 'deposit' ? 'DEPOSIT' : 'WITHDRAWAL'}_REQUEST.BET_SHOPS`;
  // Both drop-downs need a current value, so nothing is drawn while the provider lacks a city or a
  // shop.
  if (!city || !shop) return null;
  return (
    <>
      <CustomDropDown
        label={tr(`${texts}.SELECT_CITY_TITLE`)}
        items={cities.map(({ name }) => ({ value: name, title: name }))}
        value={city.name}
        onChanged={(name) => provider.chooseCity(name)}
      />
      <CustomDropDown
        label={tr(`${texts}.SELECT_TITLE`)}
        items={city.betshops.map(({ id, address }) => ({ value: id, title: address }))}
        value={shop.id}
        isEnabled={city.betshops.length > 1}
        onChanged={(id) => provider.chooseShop(id)}
      />
    </>
  );
}
