import { useEffect } from 'react';
import { useIsInSight, useProvider } from '@/components/use_provider';
import { PlacingProvider } from './placing_provider';

/** The view says why a bet wasn't placed, or is followed by one that does. */
export function useProblemReader(): void {
  const placing = useProvider(PlacingProvider, (own) => own);
  const isInSight = useIsInSight();
  useEffect(() => placing.addReader(isInSight), [placing, isInSight]);
}
