import { useEffect } from 'react';
import { useIsInSight } from '@/components/shown';
import { useProviderItself } from '@/components/use_provider';
import { PlacingProvider } from './placing_provider';

/** For a view that says why a bet wasn't placed, or gives way to one that does. */
export function useProblemReader(): void {
  const placing = useProviderItself(PlacingProvider);
  const isInSight = useIsInSight();
  useEffect(() => placing.addReader(isInSight), [placing, isInSight]);
}
