import { useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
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
  const field = useRef<HTMLInputElement>(null);
  const change = (next: string) => {
    // The best of what is found stands first, however far down the player was in what was there before.
    if (field.current) scrollParent(field.current)?.scrollTo(0, 0);
    onChanged(next);
  };
  return (
    <MainAppBar
      pageName={hint}
      titleWidget={<TypedSearchField ref={field} text={text} hint={hint} onChanged={change} autoFocus />}
    />
  );
}
