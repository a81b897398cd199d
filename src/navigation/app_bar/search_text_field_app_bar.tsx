import { CustomTextField } from '@/components/fields/custom_text_field';
import { ClearButton, SearchMark } from '@/components/search/search_marks';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from './main_app_bar';

const MOST_LETTERS = 50;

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
          maxLength={MOST_LETTERS}
          enterKeyHint="done"
          autoFocus
          autoComplete="off"
          prefix={<SearchMark />}
          suffix={text && <ClearButton onTap={() => onChanged('')} />}
        />
      }
    />
  );
}
