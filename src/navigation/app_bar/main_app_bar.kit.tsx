/*
 * Sample app bars with fixed props and taps that do nothing.
 */
import { MainAppBar } from './main_app_bar';
import { PrimaryAppBar } from './primary_app_bar';

const tap = () => {};

export const Primary = () => <PrimaryAppBar onSearchClick={tap} />;

export const WithTitle = () => <MainAppBar title="Live" showBalance onSearchClick={tap} />;

/**
 * Over 30 letters, but without a balance the title keeps its larger style.
 */
export const ToCallOff = () => (
  <MainAppBar title="Championship of the Northern Isles, second division" isCancel />
);
