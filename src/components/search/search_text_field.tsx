import { CustomTextField } from '../fields/custom_text_field';
import { useTr } from '../use_tr';
import { ClearButton, SearchMark } from './search_marks';
import { useSearchText } from './use_search_text';

const PAUSE_MS = 1_000;

interface SearchTextFieldProps {
  onChanged: (text: string) => void;
  /** Fills or empties the field from outside: a recent search, or "clear all filters". */
  value?: string;
}

/** A search field that narrows down the list below it. */
export function SearchTextField({ onChanged, value }: SearchTextFieldProps) {
  const tr = useTr();
  const { text, change, clear } = useSearchText(PAUSE_MS, onChanged, value);
  const hint = tr('COMPONENTS.SEARCH_TEXT_FIELD.HINT_TEXT');
  return (
    <CustomTextField
      value={text}
      onChanged={change}
      label={hint}
      isLabelHidden
      hint={hint}
      enterKeyHint="search"
      autoComplete="off"
      prefix={<SearchMark />}
      suffix={text && <ClearButton onTap={clear} />}
    />
  );
}
