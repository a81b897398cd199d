import type { ProductType } from '@/account/wallets';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { aboveZero, anInt, asFlag, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { TimeSystem } from '@/core/time/time_system';
import { asHtml, asWords } from '@/core/words';
import { spaceThousands } from '@/values/money';

/** What a tournament is about, by the back-end's numbers. */
export const ProductTypeId = { casino: 1, sport: 2 } as const;
export type ProductTypeId = (typeof ProductTypeId)[keyof typeof ProductTypeId];

export const productOf = (product: ProductTypeId): ProductType =>
  product === ProductTypeId.casino ? 'casino' : 'sport';

export const StageEnum = { canceled: -1, finished: 1, running: 2, future: 3, all: 4 } as const;
export type StageEnum = (typeof StageEnum)[keyof typeof StageEnum];

const CLASSIC = 1;

/** Times are in milliseconds. */
export interface TournamentModel {
  id: number;
  product: ProductTypeId;
  name: string;
  /** The rules. */
  description: string;
  isFree: boolean;
  currencyId: string;
  startDate: number;
  endDate: number;
  registrationStartDate: number;
  registrationEndDate: number;
  /** Null for a stage that this client doesn't know. */
  stage: StageEnum | null;
  minRounds: number;
  /** Null: as many as the player likes; the same for the highest bet. */
  maxRounds: number | null;
  minBet: number;
  maxBet: number | null;
  joinedPlayersCount: number;
  registrationAmount: number;
  prizeFund: number;
  isJoinable: boolean;
  isParticipated: boolean;
  /** Addresses; empty where the partner has none. */
  picture: string;
  banner: string;
}

const moment = (value: unknown): number => TimeSystem.parseUtc(asText(value)).getTime();

/** The partner has pictures by language; the first is in the player's. */
const firstImage = (languages: unknown): string =>
  asText(asMap(asList(asMap(asList(languages)[0]).Images)[0]).ImageUrl);

/** A tournament without its number or one of its times is left out: `moment` throws where there is no time. */
export const readTournament =
  (product: ProductTypeId) =>
  (record: JsonMap): TournamentModel | null => {
    const id = asNumber(record.Id);
    const stage = Object.values(StageEnum).find(
      (one) => one === anInt(record.Stage) && one !== StageEnum.all,
    );
    const picture = firstImage(record.LobbyBannerImages);
    if (!id) return null;
    return {
      id,
      product,
      name: asWords(record.Name),
      description: asHtml(record.Description),
      isFree: anInt(record.TypeId) === CLASSIC,
      currencyId: asText(record.CurrencyId),
      startDate: moment(record.StartDate),
      endDate: moment(record.EndDate),
      registrationStartDate: moment(record.RegistrationStartDate),
      registrationEndDate: moment(record.RegistrationEndDate),
      stage: stage ?? null,
      minRounds: asNumber(record.MinRounds),
      maxRounds: aboveZero(record.MaxRounds) ?? null,
      minBet: asNumber(record.MinBet),
      maxBet: aboveZero(record.MaxBet) ?? null,
      joinedPlayersCount: asNumber(record.JoinedPlayersCount),
      registrationAmount: asNumber(record.RegistrationAmount),
      prizeFund: asNumber(record.PrizeFund),
      isJoinable: asFlag(record.IsJoinable),
      isParticipated: asFlag(record.IsParticipated),
      picture,
      banner: firstImage(record.DetailsBannerImages) || picture,
    };
  };

export const writeMoment = (time: number): string => TimeSystem.toTime(time / 1_000);

/** "25 000 EUR". With a comma, who reads German would take it for 25 euros. */
export function writeSum(sum: number, { currencyId }: Pick<TournamentModel, 'currencyId'>): string {
  const maximumFractionDigits = CurrenciesConfig.shownDecimals(currencyId);
  const text = sum.toLocaleString('en', { maximumFractionDigits, useGrouping: false });
  return `${spaceThousands(text)} ${currencyId}`;
}

export interface PrizeStructure {
  placeNumber: number;
  prizePercent: number;
}

export const readPrize = ({ PlaceNumber, PrizePercent }: JsonMap): PrizeStructure => ({
  placeNumber: asNumber(PlaceNumber),
  prizePercent: asNumber(PrizePercent),
});

/** A row of the leaderboard. */
export interface Player {
  playerId: number;
  externalIdMasked: string;
  /** Points. */
  amount: number;
  /** 0 for a player who has none yet. */
  place: number;
}

/** Points come as numbers, and as texts. */
export const readPlayer = ({ PlayerId, ExternalIdMasked, Amount, Place }: JsonMap): Player => ({
  playerId: asNumber(PlayerId),
  externalIdMasked: asText(ExternalIdMasked),
  amount: Number.parseFloat(String(Amount)) || 0,
  place: asNumber(Place),
});
