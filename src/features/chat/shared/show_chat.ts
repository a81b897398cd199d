import { ChatEdition } from '../settings';

/** Whether the partner has chats for players at all. */
export const showChat = (): boolean => ChatEdition.mainFabButton.socialEngineChat.enabled;
