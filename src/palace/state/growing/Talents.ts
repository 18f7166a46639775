import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { OZ_COMMON } from '#core/names/common'
import type { Question, Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { change } from '../address'
import { skill_ladder } from '../cultivation'
import type { Person } from '../records'
import { show_linked_power } from './linked'
import { charm_growth, further_charm_growth, person_skill_growth, person_skill_reset } from './outcomes'

const { MAX_MB_CHARM, MAX_MEILI } = OZ_COMMON
/** What answers about charm call a child. */
const CHILD = 1
/** What answers about skills call a consort. */
export const SKILLED_CONSORT = 1001

function charmed(who: Person, meili: number, mb_inc_charm: number): void {
  change(who, { meili, mb_inc_charm })
  show_linked_power(who, true)
}

/** The window knows her by what it has asked; the answer may name her by another of her numbers. */
function show_charm({ type, id }: Question<'SC_MEILI_MIBAO'>, reached: number): void {
  fronts.fresh_view({ type: Number(type), id: Number(id), reached }, 'MiBaoAlert')
}

/** Whose charm has grown: a child, or the consort of that `mid`, else of that record, else the one who is shown. */
function charming({ type, id }: { type: number; id: number }): Person | undefined {
  const palace = retrv('PalaceProxy')
  if (type === CHILD) return palace.get_hz1_by_id(id)
  return palace.get_curr_mn_bymid(id) ?? palace.get_curr_mn(id) ?? palace.get_curr_mn()
}

/** Writes the level of one skill. One that she does not have changes nothing. */
function learnt({ type, fzid, skill_id, new_level }: Replies['SC_JNXX_LVUP' | 'SC_JNXX_RESET']): boolean {
  const palace = retrv('PalaceProxy')
  const who = type === SKILLED_CONSORT ? palace.get_curr_mn(fzid) : palace.get_hz1_by_id(fzid)
  const slot = who?.skill.indexOf(skill_id) ?? -1
  if (!who || slot < 0) return false
  const power = retrv('HeroProxy').teamzl
  change(who, { skill_level: who.skill.map((_, place) => (place === slot ? new_level : who.skill_level[place]) || 1) })
  retrv('HeroProxy').check_zl_tishi(power)
  return true
}

/** Charm from secret treasures, and the levels of skills. */
export class Talents {
  update_mibao_meili = answer<'SC_MEILI_MIBAO'>({
    [charm_growth.bad]: 'mibao17',
    [charm_growth.short]: 'mibao9',
    [charm_growth.top]: 'mibao16',
    [charm_growth.capped]: () => fronts.float(Lang.mibao15.replace('{0}', String(MAX_MEILI))),
    [charm_growth.done]: ({ type, id, itemId, itemNum, addNum, total }, { request }) => {
      awards.check_xh([{ id: itemId, num: itemNum }])
      const who = charming({ type, id })
      if (who) charmed(who, total, addNum)
      show_charm(request, addNum)
    },
  })

  update_mibao_meili_up = answer<'SC_MEILI_MIBAO_UP'>({
    [further_charm_growth.done]: ({ type, id, need, total }, { request }) => {
      awards.check_xh(need)
      const who = charming({ type, id })
      if (!who) return
      charmed(who, total, who.mb_inc_charm + 1)
      show_charm(request, who.mb_inc_charm - MAX_MB_CHARM)
    },
    other: entry_by_state('mibao24'),
  })

  jnxx_up_level_callback = answer<'SC_JNXX_LVUP'>({
    [person_skill_growth.done]: (reply) => {
      if (!learnt(reply)) return
      spend_items(skill_ladder().cost(reply.new_level - 1, reply.new_level))
      fronts.pop_view('ZNSkillUpAlert', { skill_id: reply.skill_id, new_level: reply.new_level })
    },
    [person_skill_growth.gone]: 'peiyang011',
    other: entry_by_state('jnxx_upLevel_tips'),
  })

  jnxx_reset_callback = answer<'SC_JNXX_RESET'>({
    [person_skill_reset.too_poor]: (reply) => {
      jumps.offer_gold()
      entry_by_state('jnxx_reset_tips')(reply)
    },
    [person_skill_reset.done]: (reply) => {
      if (!learnt(reply)) return
      entry_by_state('jnxx_reset_tips')(reply)
    },
    [person_skill_reset.gone]: 'peiyang011',
    other: entry_by_state('jnxx_reset_tips'),
  })
}
