/*
 * Turns the settings of a block into the tabs of the main sportsbook widget.
 */
import { useMemo } from 'react';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { readSportsbookMainTabs } from '../../domain/sportsbook_main_settings';
import { SportsbookMainWidget } from '../main_widget/sportsbook_main_widget';

/**
 * The tabs are read again when the settings object changes; other redraws hand on the same array.
 */
export const Block = ({ settings }: BlockProps) => (
  <SportsbookMainWidget tabs={useMemo(() => readSportsbookMainTabs(settings), [settings])} />
);
