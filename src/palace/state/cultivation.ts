/** How the grown-ups of the palace are cultivated. The server judges by the same rules. */
import { item } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { xl_type } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { prices } from '#core/prices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { lookup } from '#core/tools/lookup'
import { is_child, is_dead, is_small, type Person } from './records'

const { MAX_MB_CHARM, MAX_SHINE_STAR, MAX_SHINE_TALENT_STAR } = OZ_COMMON

/** A child is left to its lessons until it has come of age and been given its title. */
export const is_grown = (who: Person): boolean =>
  !is_child(who) || (!is_small(who) && !is_dead(who) && !!who.fenghao && !who.hunpei)

/** Heroes and the game's own consorts have their charm for good. */
export const gains_charm = (who: Person): boolean =>
  is_grown(who) && (is_child(who) || who.mid >= OZ_COMMON.SC_MID_BASE)

/** From this charm on she travels and is refined. */
export const CHARMING = 100
export const REFINING_LEVEL = 43

export function strengthening(): Ladder {
  const rows = ApiTool.getAPI('UPGRADE_ATTR_COST')
  return by_steps(rows.length, (level) => [item(OZ_ITEM.lxi, rows[level]?.cost ?? 0)])
}

/** Levels from one further side attribute to the next. */
const GRADE = 10
const SIDES = 12
/** Coprime to their number, so that no two neighbours begin alike. */
const STRIDE = 5

/** Her side attributes one level higher: each grade begins with a new one, every other level raises the lowest. */
export function strengthened({ id, sideAttribute, strengthen_level }: Person): string {
  const sides = sideAttribute ? sideAttribute.split('|').map((entry) => entry.split('_').map(Number)) : []
  if (strengthen_level % GRADE === 0 || !sides.length) {
    const known = sides.map(([side]) => side)
    const turn = Array.from({ length: SIDES }, (_, place) => ((Number(id) + place) * STRIDE) % SIDES || SIDES)
    sides.push([turn.find((side) => !known.includes(side)) ?? SIDES, 0])
  } else {
    const lowest = Math.min(...sides.map(([, level = 0]) => level))
    const first = sides.find(([, level]) => level === lowest)
    if (first) first[1] = lowest + 1
  }
  return sides.map((side) => side.join('_')).join('|')
}

/** From its first level on. */
export function skill_ladder(): Ladder {
  const rows = ApiTool.getAPI('JNXX')
  return by_steps(rows.at(-1)?.level ?? 1, (level) => rows.find((row) => row.level === level + 1)?.cost)
}

/** In ingots, to forget a skill's levels and have their cost back. */
export const FORGET_PRICE = prices.forget_skill

/** The first stage adds charm by its own item, a point a time; the second has ten dear steps. */
export const charm_ladder = (): Ladder =>
  by_steps(MAX_MB_CHARM + ApiTool.getAPI('ZINV_MIBAO_ADVANCE').length, (level) =>
    level < MAX_MB_CHARM
      ? ApiTool.getAPINode('ZINV_MIBAO', { id: 1 })?.cost
      : ApiTool.getAPINode('ZINV_MIBAO_ADVANCE', { meili: level - MAX_MB_CHARM + 1 })?.cost,
  )

/** Charm items lead up to here, and the secret treasure goes on. */
export const SECRET_FROM = 125

/** What a refining takes, by its kind. */
export const REFINING_COST: Readonly<Record<number, readonly { id: number; num: number }[]>> = {
  [xl_type.mengjing]: [{ id: OZ_ITEM.tianerong, num: 10 }],
  [xl_type.shengjie]: [
    { id: OZ_ITEM.sjjing, num: 1 },
    { id: OZ_ITEM.tianerong, num: 20 },
  ],
  [xl_type.anying]: [
    { id: OZ_ITEM.ajjing, num: 1 },
    { id: OZ_ITEM.tianerong, num: 20 },
  ],
  [xl_type.leiming]: [{ id: OZ_ITEM.ltzs, num: 2 }],
}

/** The shining form of her portrait. */
export function shining(who: Person): Row<'LIHUIRES'> | undefined {
  const [, form] = ApiTool.getAPINodes('LIHUIRES', { main_id: Number(who.avatar) || -1 }) ?? []
  return form
}

/** Lines whose talents go as far as their stars, and the one that has costs of its own. */
const STARRY = [75, 95, 125, 140]
const APART = 92

/** Lighting is the step from 0. */
export const shine_ladder = (card: number): Ladder =>
  by_steps(MAX_SHINE_STAR, (star) => {
    const { shine_num = 1, expend = 0 } = ApiTool.getAPINode('LIHUISHINESTAR', { star }) ?? {}
    return [item(card, shine_num), item(OZ_ITEM.syxc, expend)]
  })

export function talent_ladder(who: Person): Ladder {
  const line = lookup.get_fz_whq(who)
  const xuetong_id = line === APART ? APART : 0
  return by_steps(
    STARRY.includes(line) ? MAX_SHINE_STAR : MAX_SHINE_TALENT_STAR,
    (star) => ApiTool.getAPINode('LIHUISHINETSTAR', { star, xuetong_id })?.equip_id,
  )
}

/** Below this talent star the shine star must be ahead. */
const FREE_FROM = 5
export const talent_waits = ({ shine_star, shine_talent_star: talent }: Person): boolean =>
  talent < FREE_FROM && talent >= shine_star

/** How many star herbs a portrait's card is worth. */
export const CARD_WORTH = prices.portrait_card
