import type { ComponentProps } from 'react';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { OwnUsername } from './username_of';

type OwnPasswordFieldProps = Omit<ComponentProps<typeof NorvoTextField>, 'isPassword' | 'autoComplete'>;

/** Has players confirm something with their password. Without their name, browsers offer to keep it for nobody. */
export const OwnPasswordField = (props: OwnPasswordFieldProps) => (
  <>
    <OwnUsername />
    <NorvoTextField {...props} isPassword autoComplete="current-password" />
  </>
);
