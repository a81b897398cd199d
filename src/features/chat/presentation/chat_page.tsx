/*
 * Shows the partner's help chat in one of four forms: an empty section where there is none, a
 * button that opens it outside, a script chat, or a framed page. `ChatPage` waits for the account
 * and then mounts `Chat` for it. `Chat` finds the chat once, from the user and the stored
 * conversation, and in the framed form it listens to the page's messages.
 */
import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Frame } from '@/components/frame/frame';
import { useAccount } from '@/components/frame/use_account';
import { WaitingFrame } from '@/components/frame/waiting_frame';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { openOutside } from '@/navigation/links/open_outside';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { useClose } from '@/navigation/route_context';
import { configSet, conversation, readLoaded } from '../domain/conversation';
import { findLiveChat, isTalkNamedHere, openingOf } from '../domain/live_chat';
import { ScriptChat } from './script_chat';

export function ChatPage() {
  const tr = useTr();
  // While this is null the page waits. Afterwards it is the key of `Chat`, so another account
  // drops the old state and finds its chat anew.
  const account = useAccount();
  const title = tr('LIVE_CHAT.TITLE');
  return (
    <ForeignPage appBar={<MainAppBar title={title} />}>
      {account === null ? <WaitingFrame /> : <Chat key={account} title={title} />}
    </ForeignPage>
  );
}

function Chat({ title }: { title: string }) {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // The address is made once: a new one would begin the chat's page anew.
  const [chat] = useState(() => {
    // A stored conversation is used as it is. A new one begins only if none was read and
    // `isTalkNamedHere` holds; otherwise `findLiveChat` gets the empty result.
    const begun = conversation.read(user.id);
    return findLiveChat(user, begun || !isTalkNamedHere() ? begun : conversation.begin(user.id));
  });
  const close = useClose();
  if (!chat) return <EmptySection title={tr('LIVE_CHAT.NOT_AVAILABLE')} picture="no_results" />;
  if (chat.isOutside) {
    return (
      <EmptySection title={title}>
        <NorvoButton text={tr('LIVE_CHAT.OPEN')} onTap={() => openOutside(chat.url)} />
      </EmptySection>
    );
  }
  const { script } = chat;
  // The opening is passed as a function because `ScriptChat` calls it at each `ready` message, so
  // a retry gets a fresh one.
  if (script) return <ScriptChat title={title} opening={() => openingOf(script, user)} onClose={close} />;
  const hear = (data: unknown, answer: (data: unknown) => void) => {
    openFromFrame(data);
    // Null ends the handling without an answer. An empty token is still answered with the
    // language, but it isn't written, so it can't replace a stored one.
    const token = readLoaded(data);
    if (token === null) return;
    if (token) conversation.write(user.id, token);
    answer(configSet(LanguageSystem.getLangCode('short')));
  };
  return <Frame title={title} url={chat.url} onMessage={hear} allow="microphone; fullscreen" />;
}
