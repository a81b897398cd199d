/*
 * Puts a search field where the app bar has its title. The text belongs to the caller: what is
 * typed goes out through `onChanged` and comes back as `text`. The clear button takes the same way
 * with an empty string, and is there only while there is text.
 */
import { MainAppBar } from '../app_bar/main_app_bar';
import { CustomTextField } from '../fields/custom_text_field';
import { useTr } from '../use_tr';
import { ClearButton, SearchMark } from './search_marks';

interface SearchTextFieldAppBarProps {
  text: string;
  /** Hears every letter: whoever searches decides when to. */
  onChanged: (text: string) => void;
}

/** The bar of a page that searches. */
export function SearchTextFieldAppBar({ text, onChanged }: SearchTextFieldAppBarProps) {
  const hint = useTr()('SEARCH.HINT_TEXT');
  return (
    <MainAppBar
      titleWidget={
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
        />
      }
    />
  );
}
