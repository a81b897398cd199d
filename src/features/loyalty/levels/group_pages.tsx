/*
 * Lays out the groups of levels as tabs above a carousel, with one page for each group. Tabs and
 * carousel share a single index in GroupPages, so a tap on one and a turn of the other keep both
 * in step. A page narrows all benefits down to those of its group, shows them as cards, and ends
 * with a table of the group's levels, their points and their level-up bonuses. Benefits and table
 * come from separate sources, so either can be on the page before the other.
 */
import { UserProvider } from '@/account/user_provider';
import { CustomDynamicCarousel } from '@/components/carousel/custom_dynamic_carousel';
import { useLoaded } from '@/components/common/use_loaded';
import { TabList } from '@/components/tab_bar/tab_list';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { spaceThousands, withDecimal } from '@/values/money';
import { LoyaltyInfo, type LoyaltyInfoModel } from '../domain/loyalty_info';
import type { LoyaltyGroup } from '../shared/loyalty_groups';
import { MyCardNew } from './benefit_card';
import { benefitsOfGroup, LoyaltyBenefits, levelNames } from './benefits';
import { LevelPicture } from './level_picture';
import styles from './levels.module.css';
import { useGroupColors } from './use_group_colors';
import { useLevel } from './use_level';

interface GroupPagesProps {
  groups: readonly LoyaltyGroup[];
  /** The place of the player's group, which is in front at first. */
  first: number;
}

/** All levels, a page for each group of them. */
export function GroupPages({ groups, first }: GroupPagesProps) {
  const colorsOf = useGroupColors();
  // The key includes the place of the player's group, so a page remembered under levels.group.2
  // isn't taken up once the player's group is the one at place 3.
  const [index, setIndex] = useReloaded(`levels.group.${first}`, first);
  return (
    <>
      <TabList
        index={index}
        onTap={setIndex}
        className={styles.groups}
        tabClassName={styles.tab}
        tabs={groups.map((group, i) => (
          <span key={group.title} className={styles.group} style={colorsOf(group.color)}>
            <LevelPicture src={group.picture} color={group.color} place={i} size={32} />
            <span>
              <b>{group.title}</b>
              <i>
                <Figures>
                  {group.levels[0]?.alias}-{group.levels.at(-1)?.alias}
                </Figures>
              </i>
            </span>
          </span>
        ))}
      />
      <CustomDynamicCarousel index={index} onPageChanged={setIndex}>
        {groups.map((group) => (
          <div key={group.title} className={styles.page} style={colorsOf(group.color)}>
            <GroupPage group={group} groups={groups} />
          </div>
        ))}
      </CustomDynamicCarousel>
    </>
  );
}

function GroupPage({ group, groups }: { group: LoyaltyGroup; groups: readonly LoyaltyGroup[] }) {
  const tr = useTr();
  // Stays empty until the benefits are there. The heading waits for it, so the page doesn't
  // announce a count of 0 in the meantime.
  const all = useProvider(LoyaltyBenefits, ({ data }) => data);
  // Two conditions: the benefit's range overlaps the group's, and levelNames finds names for it,
  // which drops benefits whose first level is in no group. The count in the heading is taken after
  // both, so it matches the cards below. A benefit on places 3 to 4 appears on the page of 1 to 3
  // and again on that of 4 to 6.
  const benefits = benefitsOfGroup(all ?? [], group).filter((benefit) => levelNames(benefit, groups));
  const info = useLoaded(useProviderItself(LoyaltyInfo));
  return (
    <>
      {all && (
        <Text as="h3" style="bodyS16">
          {tr('LOYALTY_V2.CARDS_COUNT', { length: benefits.length })}
        </Text>
      )}
      {benefits.map((benefit) => (
        <MyCardNew key={benefit.id} benefit={benefit} />
      ))}
      {info && <LevelTable group={group} info={info} />}
    </>
  );
}

function LevelTable({ group, info }: { group: LoyaltyGroup; info: LoyaltyInfoModel }) {
  const tr = useTr();
  const { id: levelId } = useLevel();
  // The parent currency goes first, and the player's own is used where that is empty. It both
  // selects the bonus and supplies the symbol beside the amount, so the two can't disagree.
  const currency = useProvider(UserProvider, (user) => user.parentCurrency || user.userModel.currency);
  // The rows are the levels of LoyaltyInfo, in its order, matched to the group by id. A level of
  // the group that LoyaltyInfo lacks gets no row.
  const levels = info.levels.filter(({ id }) => group.levels.some((level) => level.id === id));
  // Leaves out the heading along with the table. It has to stay below the hooks, which React needs
  // to be called in the same order on each render.
  if (!levels.length) return null;
  // Level and currency both have to match. Without such a bonus the row remains and its last cell
  // is empty.
  const bonusOf = (id: number) =>
    info.levelUpBonuses.find((bonus) => bonus.levelId === id && bonus.currency === currency);
  return (
    <>
      <Text as="h3" style="bodyS16">
        {tr('LOYALTY_V2.LOYALTY.LEVEL_UP_BONUS')}
      </Text>
      <table className={styles.table}>
        <thead>
          <tr>
            <th scope="col">{group.title}</th>
            <th scope="col">{tr('LOYALTY_V2.XP')}</th>
            <th scope="col">{tr('LOYALTY_V2.INFO_PAGE.BONUS')}</th>
          </tr>
        </thead>
        <tbody>
          {levels.map(({ id, name, minPoint }) => {
            const bonus = bonusOf(id);
            // The `|| undefined` makes React leave the attribute out on the other rows, where
            // false would be written as "false".
            return (
              <tr key={id} aria-current={id === levelId || undefined}>
                <th scope="row">{name}</th>
                <td>{spaceThousands(String(minPoint))}</td>
                <td>
                  {bonus && <Figures>{addCurrencySymbol(withDecimal(bonus.amount), currency)}</Figures>}
                </td>
              </tr>
            );
          })}
        </tbody>
      </table>
    </>
  );
}
