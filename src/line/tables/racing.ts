export interface RacingRegionModel {
  regionId: number;
  /** The highest trap that has a coat. */
  trapCount: number;
}

/** The regions whose greyhounds run in coats of their own. */
export const RacingRegionConst = {
  australia: { regionId: 210036, trapCount: 10 },
  usa: { regionId: 2420006, trapCount: 8 },
  mexico: { regionId: 1510184, trapCount: 8 },
  ireland: { regionId: 1140184, trapCount: 6 },
  uk: { regionId: 2410184, trapCount: 6 },
} as const satisfies Record<string, RacingRegionModel>;

const COATS = { australia: 'au', usa: 'usa', mexico: 'usa', ireland: 'uk', uk: 'uk' } as const;

export const GreyhoundIconManager = {
  /** What the dog of a trap wears: "uk_3". Null where nobody knows. */
  getIcon(trap: number, regionId: number): string | null {
    const regions = Object.keys(COATS) as (keyof typeof COATS)[];
    const region = regions.find((name) => RacingRegionConst[name].regionId === regionId);
    if (!region || trap < 1 || trap > RacingRegionConst[region].trapCount) return null;
    return `${COATS[region]}_${trap}`;
  },
};
