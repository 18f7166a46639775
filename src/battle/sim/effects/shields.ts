/*
 * Weakens or cancels hits before they reach HP. `hurt` asks the cancel hooks first, before any
 * coefficient, and runs the absorb hooks on the reduced damage before shares are passed on; hits
 * with realdmg skip both. Damage is negative here, and an absorb handler returns what is left of
 * it. Shields keep their remaining strength in the buff's tempValue, whereas a barrier goes into
 * the pool of the whole side.
 */
import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { cleanType, hit_type, zdbuff } from '#core/battle/enums'
import { creatFactorys } from '../buffs/factory'
import { checkClean, checkLimit, checkState, cleanBuff } from '../buffs/live'
import { buffValue, get_value } from '../buffs/value'
import { add_jj } from '../hit/barrier'
import { effect_record } from '../hit/record'
import { effect } from '../hooks'
import { attributeOf } from '../roles/attributes'
import { show_bars, show_hit } from '../show'
import type { Battle, Buff, Skill } from '../state'

/** The blows of the skill that has it go past shields. */
effect('ignoreshield', { zd: zdbuff.hiteff })
const passesShields = ({ EffectParam, skill_level }: Skill): boolean =>
  parseEffects(EffectParam, skill_level).some(({ type }) => type === buff_name.ignoreshield)

effect('shieldbreak', {
  zd: zdbuff.hiteff,
  start: (b, { hero_id }) => cleanBuff(b, hero_id, ({ type }) => type === buff_name.shield),
})

/** Absorbs damage up to its amount, then breaks. */
effect('shield', {
  start: (b, role, buff) => {
    // The bonus is that of the role which bears the shield: 1000 with a shieldadd of 0.2 gives
    // 1200.
    buff.tempValue = Math.round(get_value(b, buff) * (1 + attributeOf(b, role, 'shieldadd')))
    show_bars(b, role)
  },
  on: {
    'self.hit.absorb': [
      60,
      (b, role, buff, damage, hit) => {
        if (hit.atk && passesShields(hit.atk.skill)) return damage
        // A shield of 300 against -1000 takes 300, returns -700 and is cleaned. Against -200 it
        // returns 0 and keeps 100.
        const taken = Math.min(buff.tempValue, -damage)
        buff.tempValue -= taken
        show_hit(b, role.hero_id, -taken, hit, hit_type.shield)
        show_bars(b, role)
        if (buff.tempValue <= 0) checkClean(b, buff, cleanType.use)
        return damage + taken
      },
    ],
  },
})
/** Before the first round barriers wait for the whole side. */
function raiseBarrier(b: Battle, buff: Buff): void {
  // Only the seq is queued. add_jj sums the maxHp of the side at the moment it runs, so an early
  // call would miss roles that join later.
  if (b.round_num === 0) b.jj_buff.push(buff.seq)
  else add_jj(b, buff)
}
// untilBroken is what atk_jj looks for when the side's pool reaches 0: it then cleans these buffs.
effect('barrier', {
  untilBroken: true,
  start: (b, _role, buff) => raiseBarrier(b, buff),
  onSide: raiseBarrier,
})

/** No hit takes more than a part of the HP. */
effect('beitian', {
  on: {
    'self.hit.absorb': [
      10,
      (b, role, buff, damage) => {
        const most = buffValue(buff, role.maxHp)
        if (-damage <= most) return damage
        // The limit is charged only when the cap has cut something off; smaller hits return above.
        checkLimit(b, buff)
        return -most
      },
    ],
  },
})
effect('immune', {
  single: true,
  on: { 'self.hit.absorb': [20, (_b, _role, buff, damage) => Math.min(damage + buffValue(buff, 0), 0)] },
})

const DAZE = 'hui#control#0|0|0|0|0|2|0'
effect('zui', {
  single: true,
  on: {
    'self.hit.absorb': [
      30,
      (b, role, buff, damage, hit) => {
        const attacker = b.ix.roles.get(hit.from_id)
        if (!attacker || !checkState(b, attacker, buff_name.zhufu)) return damage
        if (buff.value >= 1) creatFactorys(b, buff.skillInfo, role.hero_id, DAZE)
        // This one raises the damage, -1000 becomes -1200, but only from an attacker in the zhufu
        // state.
        return damage * 1.2
      },
    ],
  },
})
effect('fuzhu', {
  single: true,
  on: {
    'self.hit.absorb': [
      40,
      (_b, role, buff, damage) => {
        // What is taken can't exceed the hit. It is also collected in tempValue, which stops at
        // maxHp while the absorbing goes on.
        const taken = Math.min(buffValue(buff, -damage), -damage)
        buff.tempValue = Math.min(buff.tempValue + taken, role.maxHp)
        return damage + taken
      },
    ],
  },
})
effect('jianmian', {
  zd: zdbuff.passive,
  on: {
    'self.hit.absorb': [
      50,
      (b, role, buff, damage, hit) => {
        const attacker = b.ix.roles.get(hit.from_id)
        const mighty = [buff_name.jiuwuboss, buff_name.jiuwuboss2]
        if (attacker && mighty.some((state) => checkState(b, attacker, state))) return damage
        // With 4000 maxHp and valuePre 0.25 no hit passes on more than 1000; attackers in either
        // of the two states above are exempt.
        return Math.max(damage, -role.maxHp * buff.valuePre)
      },
    ],
  },
})

/** Attacks that the state was told of do not count. */
effect('mianctrl', {
  on: {
    'self.hit.cancel': [
      10,
      (_b, _role, buff, hit) => {
        // The attack id of a buff goes before that of the attack itself. Without an id, or with
        // one that oinfos does not hold, the hit goes on.
        const atk_id = hit.buff?.atk_id || hit.atk?.atk_id
        if (!atk_id || buff.oinfos[atk_id] === undefined) return undefined
        buff.nowCD = 3
        return true
      },
    ],
  },
})
effect('miandamage', {
  on: {
    'self.hit.cancel': [
      20,
      (b, role, buff) => {
        const { skillInfo, type, valuePre } = buff
        effect_record(b, { hero_id: role.hero_id, skill_id: skillInfo.skill_id, type, round: b.round_num })
        if (valuePre) creatFactorys(b, skillInfo, role.hero_id, `AD#buff#0|0|0|${100 * valuePre}|0|3|0`)
        // A value of 3 cancels three hits: it falls to 2, then to 1, and the third hit cleans the
        // buff.
        if (buff.value > 1) buff.value--
        else checkClean(b, buff, cleanType.use)
        return true
      },
    ],
  },
})
