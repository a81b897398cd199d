/*
 * Draws a player's picture from its stored word: an icon on a gradient of the picture's hue, or
 * the plain profile icon where the word has no entry. `UserAvatar` follows the player's own
 * choice, while `AvatarPicture` draws any word it is given.
 */
import { Icon, Svg } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { avatars } from './avatars';
import styles from './user_avatar.module.css';
import { UserAvatarProvider } from './user_avatar_provider';

/** A picture that is no longer offered is as good as none. */
export function AvatarPicture({ avatar, size }: { avatar: string; size: number }) {
  // The empty word for no picture has no entry either, so it takes the same path as an unknown
  // one.
  const picture = avatars[avatar];
  if (!picture) return <Icon name="profile" size={size} className={styles.none} />;
  const { path, hue } = picture;
  return (
    <span
      className={styles.avatar}
      style={{
        width: size,
        height: size,
        backgroundImage: `linear-gradient(145deg, hsl(${hue} 50% 42%), hsl(${hue} 60% 24%))`,
      }}
    >
      <Svg path={path} size={Math.round(size * 0.6)} />
    </span>
  );
}

export const UserAvatar = ({ size }: { size: number }) => (
  <AvatarPicture avatar={useProvider(UserAvatarProvider, (own) => own.avatar)} size={size} />
);
