/*
 * Shows the clock twice, once with a date pattern.
 */
import { ClockWidget } from './clock_widget';

export const Time = () => <ClockWidget />;
export const WithDate = () => <ClockWidget dateTimePattern="EEE, d MMMM yyyy" />;
