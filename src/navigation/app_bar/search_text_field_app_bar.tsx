import { TypedSearchField } from '@/components/search/typed_search_field';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from './main_app_bar';

interface SearchTextFieldAppBarProps {
  text: string;
  /** Called with every letter: the page decides when to search. */
  onChanged: (text: string) => void;
}

/** The bar of a page that searches. */
export function SearchTextFieldAppBar({ text, onChanged }: SearchTextFieldAppBarProps) {
  const hint = useTr()('SEARCH.HINT_TEXT');
  return (
    <MainAppBar
      pageName={hint}
      titleWidget={
        <TypedSearchField text={text} hint={hint} onChanged={onChanged} enterKeyHint="done" autoFocus />
      }
    />
  );
}
