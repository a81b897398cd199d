/*
 * Lists the pictures as radio buttons, with none as the first choice, and stores the tapped one
 * through the provider.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { avatars } from './avatars';
import { AvatarPicture } from './user_avatar';
import styles from './user_avatar.module.css';
import { UserAvatarProvider } from './user_avatar_provider';

/** The pictures to choose from. A tap takes one, and leads back to where it is shown. */
export function UserChangeAvatarPage() {
  const tr = useTr();
  const close = useClose();
  // Serves only to store the choice; the value to mark is read through the listening hook below.
  const provider = useProviderItself(UserAvatarProvider);
  // A stored word without an entry in the table counts as empty, so the choice for none is marked,
  // in line with the placeholder that `AvatarPicture` draws for it.
  const chosen = useProvider(UserAvatarProvider, ({ avatar }) => (avatar in avatars ? avatar : ''));
  const title = tr('USER.AVATAR.TITLE');
  // The picture is stored before the page closes. A tap on the one already chosen closes the page,
  // too.
  const choose = (avatar: string) => {
    provider.choose(avatar);
    close();
  };
  // The empty word has no letters for a key, so it falls back to `USER.AVATAR.NONE`, while
  // `soccer` gives `USER.AVATAR.SOCCER`.
  return (
    <Page appBar={<MainAppBar title={title} />}>
      <ForPlayers>
        <div className={styles.avatars} role="radiogroup" aria-label={title}>
          {['', ...Object.keys(avatars)].map((avatar) => (
            <BlinkWell
              key={avatar}
              role="radio"
              label={tr(`USER.AVATAR.${avatar.toUpperCase() || 'NONE'}`)}
              aria-checked={avatar === chosen}
              className={styles.choice}
              onTap={() => choose(avatar)}
            >
              <AvatarPicture avatar={avatar} size={56} />
            </BlinkWell>
          ))}
        </div>
      </ForPlayers>
    </Page>
  );
}
