/*
 * Shows the search fields with sample hints, two of them with state that keeps what they report.
 */
import { useState } from 'react';
import { Text } from '../text/text';
import { NorvoSearchTextField } from './norvo_search_text_field';
import { SearchTextField } from './search_text_field';
import { TypedSearchField } from './typed_search_field';

export function Plain() {
  // Set a second after the last letter, or at once on clearing, so the line below lags behind the
  // typing.
  const [text, setText] = useState('');
  return (
    <>
      <SearchTextField onChanged={setText} />
      <Text style="bodyR14">Searched for: {text || '–'}</Text>
    </>
  );
}

export const OverAList = () => <NorvoSearchTextField hint="Search teams" onChanged={() => {}} />;

export function WhileTyping() {
  const [text, setText] = useState('');
  return <TypedSearchField text={text} hint="Search sports and matches" onChanged={setText} />;
}
