/*
 * Keeps the spirits' weapons, who wears them and which could be made, and applies the server's
 * answers about them. A weapon and its wearer refer to each other, through `mid` here and
 * `elf_weapon_id` on the spirit, and both must change together; take_off undoes the pair and
 * yaoqi_use ties it. Growth runs through step, which changes the record, pays and refreshes the
 * page. When weapons are loaded, made, put on or taken off, the red dots of the default lineup are
 * worked out again.
 */
import { get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { shortage, sum } from '#core/growth/cost'
import { paid, spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { Paid } from '#core/names/messages/fields'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import {
  spirit_weapon_growth,
  spirit_weapon_making,
  spirit_weapon_removal,
  spirit_weapon_talent,
  spirit_weapon_wearing,
} from './outcomes'
import { ARMED_TALENT, weapon_kind } from './weapon_lines'

/**
 * Records are kept under this `id`, which is also the key into the weapon table, so she has at
 * most one of each.
 */
export interface ElfWeaponRecord {
  id: number
  star: number
  level: number
  talent_star: number
  /** The record id of the spirit that wears it, or 0. */
  mid: number
  quality: number
  talent: number
}

export function new_weapon(sent: Partial<ElfWeaponRecord> & { id: number }): ElfWeaponRecord {
  const { id, star = 1, level = 1, talent_star = 0, mid = 0 } = sent
  // Both come from the table even if the server sends them, and are 0 for an unknown weapon.
  const { quality = 0, talent = 0 } = weapon_kind(id) ?? {}
  return { id, star, level, talent_star, mid, quality, talent }
}

const all = () => retrv('LingYaoProxy')

function check_dots(): void {
  // Only spirits in the default lineup are checked; the dots of others are left as they are.
  for (const id of all().get_team()) all().yq_red_check(id)
}

/** Pays for a step of a weapon, and shows it on the weapon's page. */
function step(id: Id, type: string, change: Partial<ElfWeaponRecord>, reply: Paid): ElfWeaponRecord | undefined {
  // For an unknown weapon nothing is paid, and undefined tells the caller to stop.
  const info = all().yq_infos[id]
  if (!info) return undefined
  Object.assign(info, change)
  spend_items(paid(reply))
  fronts.fresh_view({ type, info }, 'LYaoYQXQScreen')
  return info
}

function take_off(id: Id): void {
  // An id without a record is passed over, so the 0 of an unarmed spirit may be handed in.
  const weapon = all().yq_infos[id]
  if (!weapon) return
  // The wearer is released first, since `mid` is what leads to it.
  all().update_elf({ id: weapon.mid, elf_weapon_id: 0 })
  weapon.mid = 0
}

/** The weapons of spirits. */
export class Weapons {
  yq_infos: Record<string, ElfWeaponRecord> = keyed()
  /** The weapons that she lacks and could combine now. */
  yq_hc_res: Record<string, boolean> = keyed()

  get yq_arr(): ElfWeaponRecord[] {
    return Object.values(this.yq_infos)
  }

  get yq_khc(): boolean {
    return Object.values(this.yq_hc_res).includes(true)
  }

  init_yaoqi({ data }: Replies['SC_YAOQI_INIT']): void {
    if (!data) return
    // All weapons are added before cal_yq_hc runs, or it would take those still to come for
    // lacking ones.
    this.yq_infos = keyed()
    for (const weapon of data) this.add_yq(weapon)
    this.cal_yq_hc()
    retrv('HeroProxy').init_main_2101()
  }

  add_yq(sent: Partial<ElfWeaponRecord> & { id: number }): void {
    this.yq_infos[sent.id] = new_weapon(sent)
  }

  /** What they are made of has come or gone. The red dots ask before the table is there. */
  cal_yq_hc(): void {
    if (!ApiTool.getAPI2('ELFWEAPONMAIN')) return
    const lacking = ApiTool.getAPI('ELFWEAPONMAIN').filter(({ id }) => !this.yq_infos[id])
    // A weapon is marked true when its whole unlock cost is at hand. Owned ones are not listed at
    // all.
    this.yq_hc_res = keyed(Object.fromEntries(lacking.map(({ id, unlock_cost }) => [id, !shortage(sum(unlock_cost))])))
    check_dots()
  }

  yq_red_check(id: Id): void {
    const spirit = all().get_elf_by_id(id)
    if (!spirit || get_talent(spirit.mid) !== ARMED_TALENT) return
    const worn = this.yq_infos[spirit.elf_weapon_id]?.quality ?? 0
    // Only a free weapon of strictly higher quality counts. For a spirit wearing quality 3, a free
    // 4 lights the dot, but another 3, or a 4 on someone else, does not.
    const better = this.yq_arr.some(({ mid, quality }) => !mid && quality > worn)
    light(`bbu_lingyao_${id}_yaoqi_zb`, better)
    light(`bbu_lingyao_${id}_yaoqi_hc`, this.yq_khc)
  }

  yaoqi_hc = answer<'SC_YAOQI_HC'>({
    other: entry_by_state('yaoqi107'),
    [spirit_weapon_making.done]: [
      'yaoqi107.2',
      ({ elf_weapon_id: id }) => {
        if (!id) return
        // The weapon must be added before cal_yq_hc, so that it drops out of the lacking ones.
        all().add_yq({ id })
        spend_items(sum(weapon_kind(id)?.unlock_cost))
        all().cal_yq_hc()
        fronts.fresh_view({ type: 'gz_unlock' }, 'LYaoYQXQScreen')
        fronts.fresh_view({ type: 'jf' }, 'LYaoYQEquipScreen')
        fronts.pop_view('PRewardAlert', { item: [{ type: itemtype.YAOQI, id, num: 1 }] })
      },
    ],
  })

  yaoqi_use = answer<'SC_YAOQI_USE'>({
    other: entry_by_state('yaoqi109'),
    [spirit_weapon_wearing.done]: ({ user_elf_id, elf_weapon_id }) => {
      const spirit = all().get_elf_by_id(user_elf_id)
      const weapon = all().yq_infos[elf_weapon_id]
      if (!spirit || !weapon) return
      // Both old ties are cut before the new one is made. If A wears 5 and takes 8 from B, 5
      // becomes free, B is left unarmed, and then A and 8 are joined.
      for (const id of [spirit.elf_weapon_id, weapon.id]) take_off(id)
      spirit.elf_weapon_id = weapon.id
      weapon.mid = spirit.id
      check_dots()
      retrv('HeroProxy').check_zl_tishi()
      fronts.close_pop('LYaoYQEquipScreen')
      fronts.close_pop('LYaoYQXQScreen')
    },
  })

  yaoqi_unuse = answer<'SC_YAOQI_UNUSE'>({
    [spirit_weapon_removal.bad]: 'yaoqi07.0',
    [spirit_weapon_removal.unworn]: 'zf23',
    [spirit_weapon_removal.done]: ({ elf_weapon_id: id }) => {
      // Asked before take_off, which sets `mid` to 0 and so loses the wearer.
      const fought = all().check_in_team(all().yq_infos[id]?.mid ?? 0)
      take_off(id)
      check_dots()
      if (fought) retrv('HeroProxy').addzl({ add: false })
      fronts.close_pop('LYaoYQXQScreen')
    },
  })

  /** One level, or many at one key. */
  yaoqi_sj = answer<'SC_YAOQI_YJSJ'>({
    [spirit_weapon_growth.bad]: 'acty212_008',
    [spirit_weapon_growth.top]: 'yaoqi02',
    [spirit_weapon_growth.short]: 'zf24',
    [spirit_weapon_growth.done]: (reply) => {
      const { elf_weapon_id: id, newLevel } = reply
      // Read before step, which writes the new level into the same record.
      const before = all().yq_infos[id]?.level ?? 0
      const weapon = step(id, 'sj', { level: newLevel }, reply)
      if (!weapon) return
      const marks = ApiTool.getAPINodes('ELFWEAPONLEVELADD', { talent: weapon.talent }) ?? []
      // Many levels may be gained at once, so every mark passed counts: from 18 to 21 a mark at 20
      // is reached, while one at 18 is not counted again.
      const reached = marks.some(({ level, add }) => add && before < level && level <= newLevel)
      // A mark is enough by itself; without one, the weapon's wearer must stand in a lineup.
      if (reached || all().check_in_team(weapon.mid)) retrv('HeroProxy').addzl()
    },
  })

  yaoqi_sx = answer<'SC_YAOQI_SX'>({
    [spirit_weapon_growth.bad]: 'acty212_008',
    [spirit_weapon_growth.top]: 'yaoqi02',
    [spirit_weapon_growth.short]: 'yaoqi07.3',
    [spirit_weapon_growth.done]: (reply) => step(reply.elf_weapon_id, 'sx', { star: reply.newStar }, reply),
  })

  yaoqi_tfsx = answer<'SC_YAOQI_TFSX'>({
    other: entry_by_state('yaoqi07'),
    [spirit_weapon_talent.done]: [
      'yaoqi07.5',
      (reply) => {
        // step gives undefined for an unknown weapon, and then no success is shown.
        const weapon = step(reply.elf_weapon_id, 'tfsx', { talent_star: reply.newStar }, reply)
        if (weapon) fronts.pop_view('LYaoTFSXSucceedPop', { id: weapon.id, type: 'talentsx' })
      },
    ],
  })
}
