/*
 * Declares the chat settings of an edition: a switch for the floating button, and beneath it one
 * for each of two chats, with the assistant's address and tokens.
 */
import { editionSettings } from '@/core/config/feature_settings';
import { flag, group, map, text } from '@/core/config/settings';
import { aText } from '@/core/json';

/**
 * The outer `enabled` governs `FloatingChatButton`; `fabItems` and `showChat` read the inner flags
 * without looking at it.
 */
export const ChatEdition = editionSettings({
  mainFabButton: group('main_fab_button', {
    enabled: flag('enabled'),
    bettingAssistanceChat: group('betting_assistance_chat', {
      enabled: flag('enabled'),
      baseUrl: text('base_url'),
      /** By short language code; "default" for the others. */
      token: map('token', aText),
    }),
    socialEngineChat: group('social_engine_chat', { enabled: flag('enabled') }),
  }),
});
