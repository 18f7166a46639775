/*
 * Puts an army figure on one side of the field as a summoned role and arms triggers in its name:
 * one for its morale and, where there is evil, a second on the same event. Without a unit for the
 * level, or without morale, nothing is placed or armed. The handler at the end only adds orders
 * for whoever watches.
 */
import { eff2skill } from '#core/battle/effect'
import { event_type, role_type, skill_type } from '#core/battle/enums'
import { colours_of, effects_upto } from '#core/battle/lookup'
import type { Camp } from '#core/battle/record'
import { init_hero } from '../roles/build'
import { findRoles, get_role, signOf } from '../roles/table'
import type { Battle } from '../state'
import { arm, fires } from './arm'

export interface Troupe {
  gj_level: number
  morale_lv: number
  /**
   * Both the skill id and the stage up to which effects are gathered; at 0 the second trigger is
   * not armed.
   */
  evil: number
}

const BESIDE = 9

/** The winner's army stays with its morale: between players it answers enemy ultimates, against monsters the end of rounds. */
export function show_jtuan_jl(b: Battle, camp: Camp, { gj_level = 0, morale_lv = 0, evil = 0 }: Partial<Troupe>): void {
  const mid = colours_of(gj_level)
  if (!mid || morale_lv <= 0) return
  const record = { mid, level: 1, roletype: role_type.jtuan, skill_list: [], pos_id: BESIDE, HP: 100 }
  const figure = init_hero(b, record, signOf(camp), 'summon')
  if (!figure) return
  const { hero_id } = figure
  const spec = b.isPVP ? '4|-1|1' : { Event: event_type.roundEnd, condition: [], count: 1 }
  const morale = { hero_id, skill_id: mid, skill_level: morale_lv, skill_type: skill_type.jtuan }
  arm(b, hero_id, morale, spec, { times: 2, buff: eff2skill(effects_upto('TRAIN_MORALE', {}, morale_lv)) })
  if (evil <= 0) return
  const dark = { hero_id, skill_id: evil, skill_level: 1, skill_type: skill_type.jtuan_mh }
  const buff = eff2skill(effects_upto('HUANGYUARMYEVIL', {}, evil, { lvkey: 'stage' }))
  const every = arm(b, hero_id, dark, spec, { times: 1, buff })
  // Every second match fires; the morale trigger keeps the count that `arm` gave it.
  every.Counter2 = 2
}

/** The army turns to evil: its figure swells, and the enemies feel it. */
fires([skill_type.jtuan_mh], (b, { hero_id }) => {
  if (!get_role(b, hero_id, role_type.jtuan)) return
  for (const { hero_id: id } of findRoles(b, -hero_id))
    b.show?.push({ kind: 'figure', id, op: 'effect', name: 'eff_ult_153' })
})
