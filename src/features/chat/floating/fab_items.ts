/*
 * Turns the edition's chat settings into the list of chats on offer, built anew at each call. The
 * common chat comes before the assistant, and the list may be empty.
 */
import type { IconName } from '@/components/icons/icon';
import { ChatEdition } from '../settings';

/** A chat that the floating button opens. */
export interface FabItemModel {
  view: 'common' | 'assistant';
  /** Key of its text. */
  label: string;
  icon: IconName;
  needsLogin: boolean;
}

export function fabItems(): FabItemModel[] {
  const { socialEngineChat, bettingAssistanceChat } = ChatEdition.mainFabButton;
  // The assistant needs both its flag and a base URL that isn't empty: with the flag alone it is
  // left out.
  return [
    ...(socialEngineChat.enabled
      ? [{ view: 'common', label: 'MAIN_FAB_TOOLTIP.CHAT', icon: 'chat', needsLogin: true } as const]
      : []),
    ...(bettingAssistanceChat.enabled && bettingAssistanceChat.baseUrl
      ? [
          {
            view: 'assistant',
            label: 'MAIN_FAB_TOOLTIP.HOORY_BETTING_ASSISTANT',
            icon: 'assistant',
            needsLogin: false,
          } as const,
        ]
      : []),
  ];
}
