/*
 * Shows the text area empty and required, then with a text of two lines and an error that stays
 * whatever is typed.
 */
import { useState } from 'react';
import { NorvoTextArea } from './norvo_text_area';

export function Empty() {
  const [text, setText] = useState('');
  return <NorvoTextArea label="Reason" value={text} onChanged={setText} isRequired />;
}

export function Wrong() {
  const [text, setText] = useState('I have been playing more than I wanted to,\nand would like a break.');
  return <NorvoTextArea label="Reason" value={text} onChanged={setText} errorText="200 characters at most" />;
}
