import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { locator } from '@/core/locator';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { getCurrenciesConfigQuery } from '@/core/orbel/queries';
import { UserProvider } from './user_provider';

const user = locator.get(UserProvider);

/** The partner's currencies, and those of the player's wallets: the partner may not offer them any more. */
function usedCurrencies(): string[] {
  const { currency, wallets } = user.userModel;
  const own = [currency, ...wallets.map(({ currencyId }) => currencyId)];
  return [...new Set([...PartnerBasics.partnerCurrencies, ...own])].filter(Boolean);
}

/** Until better rates arrive, those in use stay in force. */
const rates = new KeptAnswer(
  OrbelSocket,
  () => {
    const codes = usedCurrencies();
    return codes.length ? getCurrenciesConfigQuery(codes) : null;
  },
  (data) => data,
  'everybody',
);
rates.addListener(() => rates.data && CurrenciesConfig.setFromAnswer(rates.data));
onChangeOf(
  user,
  () => usedCurrencies().join(),
  // On the way to another wallet, nobody's currencies are known.
  () => user.userModel.id && rates.load(),
);
void rates.load();
