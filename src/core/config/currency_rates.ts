/*
 * Requests the rates of the partner's currencies as soon as the module is loaded, and hands the
 * data to CurrenciesConfig. The listener is added before load() so that it can't miss the first
 * answer.
 */
import { KeptAnswer } from '../orbel/kept_answer';
import { OrbelSocket } from '../orbel/orbel_socket';
import { getCurrenciesConfigQuery } from '../orbel/queries';
import { CurrenciesConfig } from './currencies_config';
import { PartnerBasics } from './partner_basics';

/** Until better rates arrive, those in use stay in force. */
const rates = new KeptAnswer(
  OrbelSocket,
  () => {
    const codes = PartnerBasics.partnerCurrencies;
    return codes.length ? getCurrenciesConfigQuery(codes) : null;
  },
  (data) => data,
  'everybody',
);
rates.addListener(() => rates.data && CurrenciesConfig.setFromAnswer(rates.data));
void rates.load();
