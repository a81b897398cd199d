import { useState } from 'react';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { Frame } from '@/components/frame/frame';
import { useTr } from '@/components/use_tr';
import { asMap, type JsonMap } from '@/core/json';
import { scriptPage } from '../domain/live_chat';

interface ScriptChatProps {
  title: string;
  /** What the chat's page needs to begin. */
  opening: () => object;
  onClose: () => void;
  onMessage?: (message: JsonMap) => void;
}

/** A chat whose service is nothing but a script: `public/chat.js` runs it in a page that reaches nothing of the client's. */
export function ScriptChat({ title, opening, onClose, onMessage }: ScriptChatProps) {
  const tr = useTr();
  const [isLost, setLost] = useState(false);
  if (isLost) {
    return (
      <ErrorPageStateDisplay
        title={tr('DEFUALT_ERRORS.TITLE')}
        description={tr('FRAME.UNSURE')}
        onRetry={() => setLost(false)}
      />
    );
  }
  const hear = (data: unknown, answer: (data: unknown) => void) => {
    const message = asMap(data);
    if (message.type === 'ready') answer(opening());
    else if (message.type === 'closed') onClose();
    else if (message.type === 'failed') setLost(true);
    else onMessage?.(message);
  };
  return (
    <Frame
      title={title}
      url={scriptPage().href}
      isOwnPage={scriptPage().origin === location.origin}
      onMessage={hear}
      allow="microphone; fullscreen"
    />
  );
}
