import type { ReactNode } from 'react';
import { CustomAnimatedSwitcher } from './custom_animated_switcher';

interface CustomCrossFadeProps {
  placeholder: ReactNode;
  showPlaceholder: boolean;
  children: ReactNode;
}

/** A placeholder that gives way to what it stood for. */
export const CustomCrossFade = ({ placeholder, showPlaceholder, children }: CustomCrossFadeProps) => (
  <CustomAnimatedSwitcher name={showPlaceholder ? 'placeholder' : 'content'}>
    {showPlaceholder ? placeholder : children}
  </CustomAnimatedSwitcher>
);
