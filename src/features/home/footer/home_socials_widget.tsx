/*
 * Draws a row of icons that lead to the partner's pages on social networks, as the footer settings
 * list them. Names are looked up exactly as written in the table, so an unknown one, or 'Facebook'
 * with a capital, gets the globe. A link without a name is labelled with its address.
 */
import {
  mdiAt,
  mdiCameraOutline,
  mdiChatOutline,
  mdiFacebook,
  mdiForumOutline,
  mdiLinkedin,
  mdiMusicNote,
  mdiPinterest,
  mdiPlayBoxOutline,
  mdiPostOutline,
  mdiReddit,
  mdiSendVariantOutline,
  mdiSkype,
  mdiSoundcloud,
  mdiTwitch,
  mdiTwitter,
  mdiWeb,
} from '@mdi/js';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Svg } from '@/components/icons/icon';
import { openAddress } from '@/navigation/links/open_address';
import styles from './home_footer.module.css';
import { FooterSettings } from './settings';

/** The icons of the social networks, by their names in the settings. */
const ICONS: Record<string, string> = {
  instagram: mdiCameraOutline,
  telegram: mdiSendVariantOutline,
  youtube: mdiPlayBoxOutline,
  facebook: mdiFacebook,
  twitter: mdiTwitter,
  whatsapp: mdiChatOutline,
  tiktok: mdiMusicNote,
  pinterest: mdiPinterest,
  reddit: mdiReddit,
  vk: mdiForumOutline,
  blog: mdiPostOutline,
  linkedin: mdiLinkedin,
  twitch: mdiTwitch,
  skype: mdiSkype,
  medium: mdiPostOutline,
  threads: mdiAt,
  soundcloud: mdiSoundcloud,
  imo: mdiChatOutline,
  discord: mdiForumOutline,
  gmail: mdiAt,
};

/** An application that can't be installed from here. */
const isPackage = (url: string) => url.endsWith('app.apk');

/** Where else the partner can be found. */
export function HomeSocialsWidget() {
  // Entries without an address lead nowhere and are dropped, as are those ending in 'app.apk'.
  const links = FooterSettings.socialIcons.filter(({ url }) => url && !isPackage(url));
  // Checked after the filter, so settings that hold nothing but dropped entries leave no empty
  // list in the footer.
  if (links.length === 0) return null;
  // The address is also the key of each item, so React counts on no two links sharing one.
  return (
    <ul className={styles.socials}>
      {links.map(({ network, url }) => (
        <li key={url}>
          <BlinkWell
            role="link"
            className={styles.social}
            label={network || url}
            onTap={() => openAddress(url)}
          >
            <Svg path={ICONS[network] ?? mdiWeb} size={22} />
          </BlinkWell>
        </li>
      ))}
    </ul>
  );
}
