import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { useClose, useRoute } from './route_context';

/** The way out of a page that couldn't bring its own. A main tab needs none. */
export function BackButton() {
  const tr = useTr();
  const close = useClose();
  return useRoute() && <NorvoButton text={tr('NAVIGATION.BACK')} style="text" onTap={() => close()} />;
}
