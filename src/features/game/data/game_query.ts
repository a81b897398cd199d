import type { OrbelRequest } from '@/core/orbel/queries';
import { fields, lineQuery } from '@/line/line_query';

/** Everything about one game. */
export const gameQuery = (gameId: number): OrbelRequest =>
  lineQuery(
    `SUBS_GAME_${gameId}`,
    {
      // The fields of a game come as a list within a list.
      game: [
        fields(`
          sportcast_id id start_ts team1_name team2_name team1_id team2_id team1_reg_name team2_reg_name type info text_info
          markets_count is_blocked stats is_stat_available show_type is_live order live_events game_info add_info_name
          #competition:name #sport:id #competition:order #competition:bog #competition:id
          #region:id #region:name #region:alias #region:order`),
      ],
      market: fields(`
        display_key base cashout group_name group_id group_order id market_type col_count name order type express_id is_new
        extra_info has_early_payout available_for_betbuilder sequence point_sequence`),
      event: fields(`
        order original_order id type type_1 type_id name price base home_value away_value display_column nonrunner
        sp_enabled ew_allowed extra_info`),
    },
    () => ({ game: { id: gameId } }),
  );
