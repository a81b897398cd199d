import { useState } from 'react';
import { SessionUserData } from '@/core/session/session_user_data';
import { useNotifier } from '../use_provider';

/** What is typed as a sum of money. In another currency it would be another sum: there, nothing has been typed yet. */
export function useSumText(initial = ''): [text: string, setText: (text: string) => void] {
  const currency = useNotifier(SessionUserData.currencyChanges, () => SessionUserData.currency);
  const [typed, setTyped] = useState({ text: initial, currency });
  return [typed.currency === currency ? typed.text : '', (text) => setTyped({ text, currency })];
}
