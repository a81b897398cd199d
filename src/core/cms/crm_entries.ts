import { asMap, asText, isMap, type JsonMap } from '../json';
import { getValue, MapParsingHelper } from '../map_parsing';

/** A banner or a pop-up that the partner has picked for one player. */
export interface CrmEntry {
  type: string;
  id: number;
  /** The account that a pop-up is for. */
  clientId: number;
  /** The group of banners in which a banner is to stand, by any of the group's names. */
  groups: readonly string[];
  isMobile: boolean;
}

const isEntry = (value: unknown): value is JsonMap =>
  isMap(value) && ['type', 'id', 'Id'].some((key) => key in value);

function readEntry(map: JsonMap): CrmEntry {
  const { id, slug, title } = asMap(map.component);
  return {
    type: asText(map.type),
    id: MapParsingHelper.parseInt(getValue(map, 'Id', 'id')),
    clientId: MapParsingHelper.parseInt(map.ClientId),
    groups: [id, slug, title].flatMap((name) => (name == null || name === '' ? [] : String(name))),
    isMobile: 'mobile' in asMap(map.platforms),
  };
}

/** Reads the entries, which stand in the map itself, or one level deeper. */
export const parseCmsNotificationEntries = (map: JsonMap): CrmEntry[] =>
  Object.values(map)
    .flatMap((value) => (isEntry(value) ? [value] : Object.values(asMap(value)).filter(isEntry)))
    .map(readEntry);
