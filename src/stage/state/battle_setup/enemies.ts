/*
 * Turns heroes as the server sends them into battle records. `cal_enemy_info` starts from the
 * unit's own figures, lays the sent ones over them, and joins in what the owner holds apart from
 * the heroes: refinement of keepsakes and embodiments. The rolls of the keepsake's seats come
 * last, on top of the finished attributes.
 */
import { type AttrObject, amount_in, set_amount } from '#core/battle/attr/keys'
import { role_type } from '#core/battle/enums'
import { keepsake_skill, new_final_cal_fight_info } from '#core/battle/monster'
import type { Embodiment } from '#core/battle/power/sources/formations'
import { sum_of } from '#core/battle/power/sources/rules'
import type { RoleRecord } from '#core/battle/record'

/** Another player's hero as the server sends it, its attributes beside the named fields. Older data names it by `dragon_id`. */
export interface SentHero extends Partial<RoleRecord> {
  dragon_id?: number
  dragon_level?: number
  dragon_quality?: number
  dragon_star?: number
  keepsake_id?: number
  keepsake_star?: number
  keepsake_level?: number
  /** JSON: what its seats have rolled. */
  keepsake_add_pro?: string
  keepsake?: (NonNullable<RoleRecord['keepsake']> & { add_pro?: Record<string, AttrObject> }) | null
}

/** What the heroes' owner has beside them. */
export interface Owner {
  keepsake?: readonly { keepsake_id: number; refining: number; talent_star: number }[]
  epi_info?: readonly Bound[]
}

type Bound = Embodiment & { epitome_good_attr?: AttrObject; epitome_evil_attr?: AttrObject }

/**
 * Missing, malformed or non-object JSON gives an empty record, so one bad field does not stop the
 * whole team.
 */
function read_record(json = ''): Record<string, AttrObject> {
  try {
    const found = JSON.parse(json)
    return found && typeof found === 'object' ? found : {}
  } catch {
    return {}
  }
}

function keepsake_of(hero: SentHero, owner: Owner) {
  const { keepsake_id, keepsake_star: star = 0, keepsake_level: level = 0 } = hero
  if (!keepsake_id) return null
  // If the owner lists no such keepsake, refining counts as 1 and talent stars as 0.
  const { refining = 1, talent_star = 0 } = owner.keepsake?.find((each) => each.keepsake_id === keepsake_id) ?? {}
  return { keepsake_id, star, level, add_pro: read_record(hero.keepsake_add_pro), refining, talent_star }
}

export function embodiment_of(mid: number, all: readonly Bound[] = []) {
  const found = all.find((each) => Number(each.mid) === mid)
  if (!found) return null
  const { epitome_id: id, epitome_level: level, has_epi_wife, epitome_good_attr, epitome_evil_attr } = found
  return { id, level, jqhas: !!has_epi_wife, epitome_good_attr, epitome_evil_attr }
}

/** Battle records of heroes that the server has sent. What it has not said of their attributes is their unit's. */
export function cal_enemy_info(heroes: readonly SentHero[], owner: Owner = {}): RoleRecord[] {
  return heroes.map((hero) => {
    const mid = hero.dragon_id ?? hero.mid ?? 0
    const level = hero.dragon_level ?? hero.level
    const quality = hero.dragon_quality ?? hero.quality
    const star = hero.dragon_star ?? hero.star
    const of_keepsake = keepsake_skill(mid)
    const keepsake = hero.keepsake ?? keepsake_of(hero, owner)
    // The order of the spreads matters: sent values replace the unit's and the full `hp_prc`, and
    // the fields after `...hero` put the values resolved from the `dragon_` names back under the
    // plain ones.
    const record: RoleRecord = {
      ...new_final_cal_fight_info(mid, { mid, level, quality, star }),
      roletype: role_type.hero,
      hp_prc: 100,
      ...hero,
      mid,
      level,
      quality,
      star,
      skill_list: (hero.skill_list ?? []).filter(({ skill_id }) => !of_keepsake.includes(skill_id)),
      keepsake,
      huashen: embodiment_of(mid, owner.epi_info),
    }
    // This adds to the record, so it must follow the spreads; before them, a sent attribute would
    // overwrite the sum.
    for (const [key, more] of Object.entries(sum_of(keepsake?.add_pro, (seat) => seat)))
      set_amount(record, key, amount_in(record, key) + more)
    return record
  })
}
