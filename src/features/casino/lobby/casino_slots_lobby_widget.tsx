import { BlinkWell } from '@/components/buttons/blink_well';
import { LongList } from '@/components/common/long_list';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { CasinoProduct } from '../browser/casino_product';
import { useOpenCategory } from '../browser/use_open_category';
import { FewCasinoGames, SkeletonCasinoGamesList } from '../shared/casino_games_grid';
import type { CasinoMenuCategoryModel } from '../shared/game_model';
import { useGames } from '../shared/use_games';
import styles from './casino_slots_lobby_widget.module.css';

const SHOWN = 4;
const ROW_HEIGHT = 320;

interface LobbyProps {
  product: CasinoProduct;
  openCategory: (id: string) => void;
}

/** The first games of each category. */
export function CasinoSlotsLobbyWidget({ product, openCategory }: LobbyProps) {
  const categories = useNotifier(product.categories, ({ data }) => data) ?? [];
  return (
    <LongList items={categories} keyOf={({ id }) => id} height={ROW_HEIGHT}>
      {(category) => <CategoryRow product={product} category={category} openCategory={openCategory} />}
    </LongList>
  );
}

function CategoryRow({
  product,
  category: { id, title },
  openCategory,
}: LobbyProps & { category: CasinoMenuCategoryModel }) {
  const tr = useTr();
  const list = product.gamesOf(id);
  useGames(list);
  useOpenCategory(product, id);
  const isWaiting = list.status === 'idle' || list.status === 'loading';
  // A category that has failed is asked for again in its own tab.
  if (product.isNoneOffered(id) || (!isWaiting && !list.games.length)) return null;
  const text = tr('CASINO.VIEW_ALL_BUTTON');
  return (
    <section>
      <div className={styles.head}>
        <Text as="h2" style="headingS16_20" maxLines={1}>
          {title}
        </Text>
        {list.games.length >= SHOWN && (
          <BlinkWell
            isSmall
            className={styles.all}
            label={`${text}: ${title}`}
            onTap={() => openCategory(id)}
          >
            <Text style="bodyS12_16">{text}</Text>
          </BlinkWell>
        )}
      </div>
      {isWaiting ? (
        <SkeletonCasinoGamesList count={SHOWN} />
      ) : (
        <FewCasinoGames games={list.games.slice(0, SHOWN)} origin="CASINO_SLOTS_LOBBY_WIDGET" />
      )}
    </section>
  );
}
