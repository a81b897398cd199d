/*
 * A search input whose text is held by its owner: typing and the clear button both report through
 * `onChanged`, the button with an empty text, and it is there only while there is text to clear.
 */
import type { ComponentProps } from 'react';
import { CustomTextField } from '../fields/custom_text_field';
import { ClearButton, SearchMark } from './search_marks';

interface TypedSearchFieldProps extends Pick<ComponentProps<typeof CustomTextField>, 'autoFocus' | 'ref'> {
  text: string;
  /**
   * Also the field's hidden label, so it must make sense when read out alone.
   */
  hint: string;
  /** Hears every letter. */
  onChanged: (text: string) => void;
}

/** A search field for what is found while the player types. */
export const TypedSearchField = ({ text, hint, onChanged, ...input }: TypedSearchFieldProps) => (
  <CustomTextField
    value={text}
    onChanged={onChanged}
    label={hint}
    isLabelHidden
    hint={hint}
    enterKeyHint="done"
    autoComplete="off"
    prefix={<SearchMark />}
    suffix={text && <ClearButton onTap={() => onChanged('')} />}
    {...input}
  />
);
