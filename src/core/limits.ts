import content from '../../content/constants.json'

/**
 * What no table tells and the game heeds before it asks, as `limits` of content/constants.json has it. The server has to
 * allow as much:
 * - `care_of_cat`: how often a day the palace cat is fed and played with, for nothing and for gold;
 * - `embodiment_levels`, `star_practice`: the top levels of an embodiment and of the star map's practice;
 * - `practice_a_level`: how many of each item a hero's practice takes for each of the hero's levels;
 * - `temple_trials`: trials of the temple a day, without what the examiner's stars add;
 * - `food_boxes`: boxes of food a day for companions;
 * - `outfits`: outfits she can keep, and one more for each VIP level;
 * - `weapons_melted`, `mayflies_parted`, `gems_parted`, `gear_burnt`: how many go at once;
 * - `garden_guests`: how many move into the palatial garden at once;
 * - `lake_boss_sweeps`: fights against the lake's boss that one request sweeps;
 * - `team_room`: how many seconds a room for a team's challenge stays open;
 * - `wing_gates`: up to which level (`cap`) the co-op wing grows until its keepsake has the level `keepsake`.
 */
export const limits = content.limits
