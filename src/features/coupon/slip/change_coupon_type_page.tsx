/*
 * Lists the coupon's switchable tabs as choices with the selected one checked; a tap goes back to
 * the coupon as a tab type.
 */
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { CouponProvider } from '../shared/coupon_provider';
import { ChoiceList } from './choice_list';

/** The kinds of bet that these selections can make. */
export function ChangeCouponTypePage() {
  const tr = useTr();
  const close = useClose();
  const coupon = useProvider(CouponProvider);
  return (
    <ChoiceList
      title={tr('COUPON.CHANGE_BET_TYPE_PAGE.TITLE')}
      choices={coupon.switchableCouponTabs.map(({ tabType, titleKey }) => ({
        value: tabType,
        name: tr(titleKey),
      }))}
      chosen={coupon.selectedCouponTab.tabType}
      onChosen={(type) => {
        // The type is changed first and the page then closes, even if the tapped type was chosen
        // already.
        coupon.changeCouponTab(type);
        close();
      }}
    />
  );
}
