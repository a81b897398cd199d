import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { MessageDialog } from '@/navigation/dialog/message_dialog';
import { showOverEverything } from '@/navigation/dialog/top_layer';
import { openLink } from '@/platform/open_link';

const TEXTS = 'EXTRA_MESSAGE';

/** Shows the message over everything: neither the end of a login nor a link leads past it. */
export const showExtraMessage = (url: string): void =>
  void showOverEverything(<ExtraMessageWidget url={url} />);

/** This client is at its end, and only leads to the partner's new app. */
function ExtraMessageWidget({ url }: { url: string }) {
  const tr = useTr();
  return (
    <MessageDialog title={tr(`${TEXTS}.TITLE`)} text={tr(`${TEXTS}.DESCRIPTION`)}>
      <NorvoButton isWide text={tr(`${TEXTS}.DOWNLOAD_BUTTON`)} onTap={() => openLink(url)} />
    </MessageDialog>
  );
}
