import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { addBettingMateMultiBetToBetslip } from '../domain/add_to_slip';
import { isAnyPaused, type MateLeg } from '../domain/mate_games';

interface AddToSlipButtonProps {
  legs: readonly MateLeg[];
  text: string;
  isEnabled?: boolean;
}

/** The button rests once all selections are on the slip, and while one can't be had: the others are another bet. */
export function AddToSlipButton({ legs, text, isEnabled = true }: AddToSlipButtonProps) {
  const isAnyNew = useProvider(SlipFront, (slip) => legs.some(({ event }) => !slip.has(event.id)));
  return (
    <NorvoButton
      isWide
      text={text}
      isEnabled={isEnabled && isAnyNew && !isAnyPaused(legs)}
      onTap={() => addBettingMateMultiBetToBetslip(legs)}
    />
  );
}
