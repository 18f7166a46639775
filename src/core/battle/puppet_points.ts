import { OZ_COMMON } from '#core/names/common'

/** What shown damage is worth in the guild's puppet trial. */
export const get_puppet_jifen = (damage: number): number => Math.floor(damage / OZ_COMMON.WLM_DMG)
