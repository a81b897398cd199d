/*
 * Shows the search bar with its text held in local state.
 */
import { useState } from 'react';
import { SearchTextFieldAppBar } from './search_text_field_app_bar';

export function InTheAppBar() {
  const [text, setText] = useState('Ashenley');
  return <SearchTextFieldAppBar text={text} onChanged={setText} />;
}
