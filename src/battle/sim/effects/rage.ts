import { amount_in, set_amount } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { event_type, skill_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { creatFactorys } from '../buffs/factory'
import { getAllState } from '../buffs/live'
import { addEvent, awaited } from '../events'
import { effect } from '../hooks'
import { buffchange, newBase } from '../roles/attributes'
import { largen, show_buff } from '../show'
import { wind_up } from '../sources/gear'
import type { Battle, Buff, Role } from '../state'

/** This one rages without growing stronger by it. */
const CALM = 9061
const MOST_STEPS = 31
const MOST_EVENTS = 5
/** It is a tenth larger with each of the first three levels. */
const GROWTH = 0.1
const GROWN_UP = 3

/** What the first levels of rage bring; higher ones go on as the last. */
function steps_of(b: Battle, level: number, kind: number): string {
  if (b.mode === battle_mode.hysz2) return fconfig.fight018
  const more = kind === 2 ? fconfig.kbao03 : fconfig.kbao02
  const ruthless = level === 1 ? '$jiuwuboss2#state#0|0|0|0|0|999|0' : ''
  return fconfig.kbao01 + (more[Math.min(level, more.length) - 1] ?? '') + ruthless
}

function show_kbgr(b: Battle, { hero_id, mid }: Role, level: number, kind: number, snum: number): void {
  const skill = { hero_id, skill_id: 100 * mid + 1, skill_level: 1, skill_type: skill_type.kbgr }
  creatFactorys(b, { ...skill, type_info: String(level), snum }, hero_id, steps_of(b, level, kind))
}

/** In the guard of the palace no more levels than these may have come by a round; what is cut off never comes. */
function granted(b: Battle, { oinfos }: Buff, levels: number): number {
  if (b.mode !== battle_mode.wlm) return levels
  const most = fconfig.kbao09[b.round_num - 1] ?? Number.POSITIVE_INFINITY
  const cut = Math.min(levels, most - (oinfos.kbnum ?? 0))
  if (cut > 0) oinfos.kbnum = (oinfos.kbnum ?? 0) + cut
  return cut
}

/** A boss grows with all the damage that bosses have taken. */
function check_kbao(b: Battle, role: Role, buff: Buff): void {
  const kind = Number(buff.con_info.kbgr ?? 1)
  const level = buff.buffceng
  const due = Math.floor(b.boss_damage / Math.max(buff.value, 1)) - level
  const wanted = b.mode === battle_mode.hysz2 ? Math.min(due, fconfig.kbao_max - level) : due
  if (wanted <= 0) return
  buff.buffceng += wanted
  const levels = granted(b, buff, wanted)
  if (levels <= 0) return
  wind_up(b, levels)
  if (kind === 2) thicken(b, role, b.boss_damage < (fconfig.kbao06[battle_mode[b.mode]] ?? 0) ? 1 : levels)
  else if (buff.otherinfo) strengthen(b, role, buff.otherinfo, levels)
  if (role.mid !== CALM) {
    const step = Math.ceil(levels / fconfig.kbao17)
    for (let done = 0, steps = 0; done < levels && steps < MOST_STEPS; done += step, steps++)
      show_kbgr(b, role, level + done + 1, kind, Math.min(step, levels - done))
  }
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'effect', name: 'zd_stronger' })
  if (b.mode !== battle_mode.hysz2) largen(b, role, GROWTH * Math.min(buff.buffceng, GROWN_UP))
  if (!awaited(b, event_type.kbao)) return
  for (let event = 0; event < Math.min(levels, MOST_EVENTS); event++)
    addEvent(b, { Event: event_type.kbao, EventPlayer: role.hero_id })
}

/** Attributes that grow once a level. */
function strengthen(b: Battle, role: Role, text: string, levels: number): void {
  for (const [key, value] of Object.entries(getatt(text)))
    set_amount(role.hero_info, key, amount_in(role.hero_info, key) + value * levels)
  newBase(b, role.hero_id)
}

/** What was given beside the rage gains a layer a level. */
function thicken(b: Battle, role: Role, levels: number): void {
  for (const buff of getAllState(b, role, buff_name.attrAdd)) {
    buff.ceng = Math.min(buff.ceng + levels, Number(buff.con_info.ceng) || 1)
    buffchange(b, buff)
    show_buff(b, buff)
  }
}

effect('kuangbao', { on: { 'self.hp.changed': [30, check_kbao] } })
/** Brings the attributes that its condition "attadd" names. */
effect('attrAdd', {})
