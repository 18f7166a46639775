import { hit_type } from '#core/battle/enums'
import type { Hit } from '../attack/records'
import type { Battle, EffectUse } from '../state'

/** A hit without a special kind, to be overlaid with what is known of it. */
export function newHit(known: Partial<Hit>): Hit {
  return {
    from_id: 0,
    to_id: 0,
    action_s: '',
    skill_type: 0,
    hittype: hit_type.damage,
    ttype: 1,
    damagetype: 0,
    effects: [],
    nodie: false,
    jjiemul: 1,
    atk: null,
    buff: null,
    infos: [],
    ...known,
  }
}

/** Credits damage to its attacker. A critical hit counts as plain damage. */
export function dmg_record(b: Battle, { from_id, hittype }: Hit, amount: number): void {
  const dmg = Math.round(amount)
  if (!from_id || dmg <= 0) return
  b._dmg_info[from_id] = (b._dmg_info[from_id] ?? 0) + dmg
  const hit = hittype === hit_type.baoji ? hit_type.damage : hittype
  // Sums stand in the order of the rounds.
  for (let place = b._dmg_info2.length - 1; place >= 0; place--) {
    const sum = b._dmg_info2[place]
    if (!sum || sum.round !== b.round_num) break
    if (sum.hero_id === from_id && sum.hit_type === hit) {
      sum.dmg += dmg
      return
    }
  }
  b._dmg_info2.push({ hero_id: from_id, hit_type: hit, round: b.round_num, dmg })
}

/** Damage dealt by a side: 1 or -1. */
export function get_all_dmg(b: Battle, sign: number): number {
  return Object.entries(b._dmg_info).reduce((sum, [id, dmg]) => (Number(id) * sign > 0 ? sum + dmg : sum), 0)
}

/** Notes that a limited effect was used. */
export function effect_record(b: Battle, use: EffectUse): void {
  b.effect_arr.push(use)
}

const matching = (query: EffectUse): ((use: EffectUse) => boolean) => {
  const fields = Object.entries(query) as [keyof EffectUse, number][]
  return (use) => fields.every(([field, value]) => use[field] === value)
}

/** How often a use with these fields was noted. */
export function get_effect_num(b: Battle, query: EffectUse): number {
  return b.effect_arr.filter(matching(query)).length
}

/** The round of the latest such use, or one so long ago that no cooldown counts. */
export function get_effect_cd(b: Battle, query: EffectUse): number {
  return b.effect_arr.findLast(matching(query))?.round ?? -999
}
