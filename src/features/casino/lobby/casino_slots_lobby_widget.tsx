/*
 * Draws the casino lobby as a long list of category rows, each with its first few games and a way
 * to the whole category. The categories come first, behind a skeleton. Each row then takes its own
 * games list from the product and follows its state, so rows fill, fail or vanish independently.
 * Opening a category and returning to all games are left to the callbacks of the parent.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { CasinoProduct } from '../browser/casino_product';
import { useOpenCategory } from '../browser/use_open_category';
import { FewCasinoGames, SkeletonCasinoGamesList } from '../shared/casino_games_grid';
import type { CasinoMenuCategoryModel } from '../shared/game_model';
import { useGames } from '../shared/use_games';
import styles from './casino_slots_lobby_widget.module.css';

/**
 * Both the number of games in a row and the threshold for its "view all" button: 3 games show
 * without the button, 4 or more show 4 with it. The skeleton uses the same count.
 */
const SHOWN = 4;
const ROW_HEIGHT = 320;

interface RowsProps {
  product: CasinoProduct;
  openCategory: (id: string) => void;
}

/** The first games of each category. `onClose` brings back all games. */
export function CasinoSlotsLobbyWidget({
  product,
  openCategory,
  onClose,
}: RowsProps & { onClose: () => void }) {
  const tr = useTr();
  return (
    <Kept answer={product.categories} skeleton={<SkeletonCasinoGamesList />}>
      {(categories) => (
        <div className={styles.lobby}>
          <LongList items={categories} keyOf={({ id }) => id} height={ROW_HEIGHT}>
            {(category) => (
              <CategoryRow
                product={product}
                category={category}
                openCategory={openCategory}
                // The catalogue mostly fails for all of them.
                onRetry={() => {
                  // One tap retries the list of each category, not just that of the row tapped. It
                  // relies on `gamesOf` giving the same list that the row watches.
                  for (const { id } of categories) product.gamesOf(id).retry();
                }}
              />
            )}
          </LongList>
          {/* The games of the chosen providers can be in no category. */}
          <div className={styles.none}>
            <EmptySection title={tr('CASINO.NO_RESULTS_ERROR.TITLE')} picture="no_results">
              <NorvoButton style="secondary" text={tr('CASINO.TABS.ALL')} onTap={onClose} />
            </EmptySection>
          </div>
        </div>
      )}
    </Kept>
  );
}

interface CategoryRowProps extends RowsProps {
  category: CasinoMenuCategoryModel;
  onRetry: () => void;
}

function CategoryRow({ product, category: { id, title }, openCategory, onRetry }: CategoryRowProps) {
  const tr = useTr();
  const list = product.gamesOf(id);
  useGames(list);
  useOpenCategory(product, id);
  // Games count for more than the status: a list that has some goes on showing them even when its
  // status is "error".
  const hasGames = list.games.length > 0;
  // Comes after the hooks, which must run on each render. An empty list hides the row only once it
  // is loaded; before that the skeleton stands there, and after an error the retry button does.
  if (product.isNoneOffered(id) || (list.status === 'loaded' && !hasGames)) return null;
  // The same words stand in each row, so the button's label adds the category's title to tell them
  // apart.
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
      {hasGames && <FewCasinoGames games={list.games.slice(0, SHOWN)} origin="CASINO_SLOTS_LOBBY_WIDGET" />}
      {!hasGames && list.status !== 'error' && <SkeletonCasinoGamesList count={SHOWN} />}
      {!hasGames && list.status === 'error' && (
        <div className={styles.failed}>
          <NorvoButton style="quiet" text={tr('CASINO.SLOTS.NO_GAME_RETRY')} onTap={onRetry} />
        </div>
      )}
    </section>
  );
}
