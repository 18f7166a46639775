import { amount_in, keyOf } from '#core/battle/attr/keys'
import { buff_name } from '#core/battle/buff_name'
import { buff_type, hit_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { oz_log } from '#core/log'
import { rowOf } from '../hooks'
import { attributes, buffchange, get_teamall_sx } from '../roles/attributes'
import { checkBoss } from '../roles/boss'
import type { Battle, Buff } from '../state'
import { check_condition } from './conditions'

/** The buff's amount against a base number. */
export const buffValue = (buff: Buff, base: number): number => buff.value + buff.valuePre * base

/** Damage that the creator's side dealt in this round. */
function dealtThisRound(b: Battle, buff: Buff): number {
  const only = buff.con_info.dmgtype === 'shenwei' ? hit_type.shenwei : 0
  return b._dmg_info2
    .filter(
      (sum) => sum.hero_id * buff.creatHeroId > 0 && sum.round === b.round_num && (!only || sum.hit_type === only),
    )
    .reduce((total, { dmg }) => total + dmg, 0)
}

/** The number that the conditions of the buff measure it on. */
function baseOf(b: Battle, buff: Buff, attribute: number): number {
  const { byattr, teamsx, self, baseattr, byhp } = buff.con_info
  const role = b.ix.roles.get(buff.buffdim)
  const id = Number(byattr ?? attribute)
  const key = keyOf(id)
  if (!role) return 0
  if (teamsx !== undefined) return get_teamall_sx(b, buff.creatHeroId, key)
  const record = self !== undefined ? buff.fight_info : baseattr !== undefined ? role.hero_info : attributes(b, role)
  const base = byhp !== undefined ? role.hp : amount_in(record, key)
  const share = Math.abs(buff.valuePre)
  if (base <= fconfig.boss_hp || !share || key !== 'HP' || !rowOf(buff.type).ofHp) return base
  if (!checkBoss(b, self !== undefined ? buff.creatHeroId : role.hero_id)) {
    oz_log(`高额基础值 ${key} ${base}`)
    return base
  }
  oz_log(`boss目标血量百分比超额属性, ${buff_name[buff.type]} ${base} x ${buff.valuePre}%`)
  return 10 * (buff.fight_info.AD ?? 0) * share
}

/** The buff's amount measured on the attribute of this id, unless its conditions name another base. */
export function get_value(b: Battle, buff: Buff, attribute = 1): number {
  const { bydmg, bybossdmg } = buff.con_info
  if (bydmg !== undefined) return buffValue(buff, dealtThisRound(b, buff))
  // 0 means the whole battle.
  if (bybossdmg !== undefined)
    return buffValue(buff, Number(bybossdmg) ? (b.round_dmg[Number(bybossdmg)] ?? 0) : b.boss_damage)
  return buffValue(buff, baseOf(b, buff, attribute))
}

/** Measures the buff anew; false: it does not act now. */
function recheck(b: Battle, buff: Buff): boolean {
  const { noround, concheck, valcheck, buffmul, hplosemul } = buff.con_info
  if (noround !== undefined) return false
  const asked = { role: b.ix.roles.get(buff.buffdim), creator: buff.creatHeroId, attack: null }
  if (concheck !== undefined && !check_condition(b, buff.con_info, asked)) return false
  if (valcheck !== undefined && buffmul !== undefined) {
    const buffs = (b.ix.all.get(buff.buffdim) ?? []).filter(({ bufftype }) => bufftype === buff_type.buff)
    multiply(buff, buffs.length)
  }
  if (valcheck !== undefined && hplosemul !== undefined) {
    const creator = b.ix.roles.get(buff.creatHeroId)
    const lost = creator ? ((creator.maxHp - creator.hp) * 100) / creator.maxHp : 0
    multiply(buff, Math.floor(lost / (Number(hplosemul) || 1)))
  }
  return true
}

/** Before anybody acts: a buff with changing conditions sleeps while they fail, and its amount follows them. */
export function remeasure(b: Battle, buff: Buff): void {
  const { value, valuePre, asleep } = buff
  buff.asleep = recheck(b, buff) ? 0 : 1
  if (value !== buff.value || valuePre !== buff.valuePre || asleep !== buff.asleep) buffchange(b, buff)
}

function multiply(buff: Buff, times: number): void {
  buff.value = buff.basicValue * times + 0
  buff.valuePre = buff.basicValuePre * times + 0
}
