/*
 * Shows the cashback page: a banner with the partner's text, the sum, and one button at the foot
 * that first calculates and then pays. Sum and Action read the same CasinoCashbackProvider, which
 * is provided around the whole inner page, so a change of status reaches both together. The banner
 * has a provider of its own and doesn't hold up the rest.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { ForeignHtml } from '@/components/common/foreign_html';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSBannerComponentType } from '@/core/cms/banners';
import { moneyText } from '@/core/session/session_currency';
import { PlayersPage } from '@/features/login/shared/login_first';
import { ForSums, knowsWallet } from '@/features/profile/shared/kept_sums';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import {
  newBannersSlider,
  PageBuilderBannersSliderProvider,
} from '@/navigation/banners/banner_slider_provider';
import { CmsBannerImageWidget } from '@/navigation/banners/cms_banner_image_widget';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import { noteWhereabouts } from '@/navigation/still_here';
import { tellDone, tellOutcome } from '@/navigation/tell_outcome';
import { RewardCard } from '../shared/reward_card';
import { CasinoCashbackProvider } from './casino_cashback_provider';
import styles from './casino_cashout_page.module.css';

const TEXTS = 'CASINO_CASHBACK';

/** What the casino gives back of what was lost there. */
export function CasinoCashoutPage() {
  const tr = useTr();
  // The bar is built once because both the login guard and the page itself take it.
  const appBar = <MainAppBar showBalance appBarBalanceType="casino" title={tr(`${TEXTS}.TITLE`)} />;
  return (
    <PlayersPage isFilled appBar={appBar}>
      <Provide type={CasinoCashbackProvider}>
        <Page appBar={appBar} foot={<Action />}>
          <div className={styles.page}>
            <Provide
              type={PageBuilderBannersSliderProvider}
              create={() => newBannersSlider(CMSBannerComponentType.cashbackOut)}
            >
              <Offer />
            </Provide>
            <Text as="h1" style="headingS24">
              {tr(`${TEXTS}.BIG_TITLE_2`)}
            </Text>
            {/* Without the player's record nothing can be collected: the page says so if that stays away. */}
            <ForSums skeleton={<Sum />}>
              <Sum />
            </ForSums>
          </div>
        </Page>
      </Provide>
    </PlayersPage>
  );
}

/** The partner's own words about cashback. */
function Offer() {
  const banner = useProvider(PageBuilderBannersSliderProvider, ({ visibleBanners }) => visibleBanners[0]);
  const isLoading = useProvider(PageBuilderBannersSliderProvider, (own) => own.isLoading);
  // The placeholder stands only while banners load. If loading ends without one, nothing is drawn
  // and the page goes on without an offer.
  if (!banner) return isLoading && <SkeletonBlock height="auto" radius={14} className={styles.picture} />;
  return (
    <>
      <CmsBannerImageWidget banner={banner} className={styles.picture} />
      {banner.content && <ForeignHtml className={styles.words} html={banner.content} onLink={openAddress} />}
    </>
  );
}

function Sum() {
  const tr = useTr();
  const sum = useProvider(CasinoCashbackProvider, (own) => own.sum);
  const status = useProvider(CasinoCashbackProvider, (own) => own.status);
  // The sum is masked until it has been worked out. During a payment the status is loading too,
  // but the sum is still above 0, say 8.5, and stays readable. A finished calculation that gives 0
  // is shown as 0.
  const isHidden = status === 'init' || (status === 'loading' && sum === 0);
  return (
    <RewardCard className={styles.sum}>
      <Text style="bodyR14" color="textSoft">
        {tr(`${TEXTS}.SUM_TITLE`)}
      </Text>
      <Text style="headingB20_24">{isHidden ? <Figures>*** **</Figures> : <OwnMoney amount={sum} />}</Text>
    </RewardCard>
  );
}

function Action() {
  const tr = useTr();
  // The provider itself is needed for its methods; the values that the button draws are subscribed
  // to one by one below.
  const cashback = useProviderItself(CasinoCashbackProvider);
  const status = useProvider(CasinoCashbackProvider, (own) => own.status);
  const sum = useProvider(CasinoCashbackProvider, (own) => own.sum);
  const isNothing = useProvider(CasinoCashbackProvider, (own) => own.isNothingDue);
  // It tells the currency of the sum, and the balance by which that is known to be still due.
  const hasRecord = useProvider(UserProvider, knowsWallet);
  // Init offers the calculation, while loading and done share the label for paying. When nothing
  // is due, CASHOUT_BUTTON replaces all three.
  const names = { init: 'GET_CASHBACK_BUTTON', loading: 'CASHBACK_BUTTON', done: 'CASHBACK_BUTTON' };

  // The outcome goes to tellOutcome whatever it is; the sum reaches the page through the provider,
  // not through this result.
  const calculate = async () => tellOutcome(await cashback.calculateCashoutBonus());
  const pay = async () => {
    // Written before the request, in the currency of this wallet: another one may be in use when the answer comes.
    const paid = moneyText(sum);
    // Taken before the request, so that after the wait tellDone can be told whether the player is
    // still at the place where they tapped.
    const isStillHere = noteWhereabouts();
    const outcome = await cashback.processCasinoBonus();
    // Everything but done ends here under the error title, so the success text with the paid sum
    // appears only for a payment known to have gone through.
    if (outcome.is !== 'done') return tellOutcome(outcome, { title: tr(`${TEXTS}.ALERT.ERROR_TITLE`) });
    await tellDone(isStillHere(), tr(`${TEXTS}.ALERT.SUCCESS_TITLE`), {
      subTitle: tr(`${TEXTS}.ALERT.SUCCESS_TEXT`, { sum: paid }),
      style: 'constructive',
    });
  };
  // With status init a tap calculates; once 8.5 is found, the same button pays. After the payment
  // the sum is 0, so isNothingDue holds and the button is disabled. It also stays disabled until
  // the player's record is known. The data-act value follows the status, which tells the two steps
  // apart from outside.
  return (
    <NorvoButton
      isWide
      style="secondary"
      text={tr(`${TEXTS}.${isNothing ? 'CASHOUT_BUTTON' : names[status]}`)}
      isEnabled={hasRecord && !isNothing}
      isLoading={status === 'loading'}
      data-act={`cashback ${status}`}
      onTap={status === 'init' ? calculate : pay}
    />
  );
}
