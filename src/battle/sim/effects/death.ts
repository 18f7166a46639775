/*
 * Registers what happens around a death: what a lethal hit leaves, what the killer's side gains,
 * and which revival is offered for the dying role. A handler declines by returning undefined.
 * Those that save or revive work on the buff itself, reading its `value` and `valuePre` and its
 * conditions, and limit themselves through a spent use, a lowered value or an effect record.
 * Revival handlers just return an offer with HP share and mana; they revive nobody themselves.
 */
import { buff_name } from '#core/battle/buff_name'
import { cleanType, role_type, zdbuff } from '#core/battle/enums'
import { doefOf } from '../buffs/conditions'
import { creatFactorys } from '../buffs/factory'
import { checkClean, checkUse } from '../buffs/live'
import { buffValue } from '../buffs/value'
import { cureHp } from '../hit/hp'
import { effect_record, get_effect_num, newHit } from '../hit/record'
import { type EffectRow, effect } from '../hooks'
import { add_mp } from '../roles/mana'
import { isDead } from '../roles/table'
import { show_word } from '../show'

// ---- a lethal hit

effect('lockhp', { single: true, on: { 'self.hp.floor': [10, (_b, role, buff) => buffValue(buff, role.maxHp)] } })
const unbreakable: EffectRow = { on: { 'self.hp.hold': [10, () => 1] } }
effect('baozang', unbreakable)
effect('bumie', unbreakable)
/** Its hits ask no protection. */
effect('jiuwuboss2', { on: { 'foe.hp.ruthless': [10, () => true] } })

const REFRESH = 'redebuff#1|0|0|0|0|0|0$recontrol#1|0|0|0|0|0|0$mpup#effect#1|1000|0|0|0|0|0'
effect('diemian', {
  on: {
    'self.hp.save': [
      10,
      (b, role, buff, hit) => {
        // Both values are read before any effect is created or a use is spent, so the mana and
        // healing below keep the amounts the buff had at this moment.
        const { con_info, skillInfo, valuePre, value } = buff
        const id = role.hero_id
        // A `buff.cd` of 0 means no wait. With a condition `cd` of 3 and `buff.cd` at 4, round 6
        // declines (2 < 3) and round 7 saves again.
        if (con_info.cd !== undefined && buff.cd && b.round_num - buff.cd < Number(con_info.cd)) return undefined
        if (con_info.eftlimit !== undefined && con_info.eftr !== 2) {
          effect_record(b, { hero_id: id, skill_id: skillInfo.skill_id, type: buff.type })
        }
        if (con_info.xhzs !== undefined) {
          creatFactorys(b, skillInfo, id, `AD#buff#0|0|0|${con_info.xhzs}|0|3|0`)
          effect_record(b, { hero_id: id, type: buff_name.xhzs })
        }
        if (con_info.doef !== undefined) {
          // The holder counts as the creator of what its own protection does.
          const effects = con_info.doef === 'fmclean' ? REFRESH : doefOf(buff)
          creatFactorys(b, { ...skillInfo, hero_id: id }, id, effects, { buff })
        }
        checkUse(b, buff)
        show_word(b, id, 'saved', 'diemian')
        if (value) add_mp(b, role, value, buff)
        if (valuePre) cureHp(b, role, valuePre * role.maxHp, newHit({ from_id: hit.from_id, buff }))
        // Read last, so that healing done just above is part of the answer.
        return role.hp
      },
    ],
  },
})

const LOCK = 'lockhp#state#0|1|0|0|0|1|0'
effect('clockhp', {
  on: {
    'self.hp.lastsave': [
      10,
      (b, role, buff) => {
        creatFactorys(b, buff.skillInfo, role.hero_id, LOCK)
        // Lowered after the lock is created. A value of 2 saves twice: the first leaves 1, the
        // second leaves 0 and removes the buff, yet still returns 1.
        buff.value--
        if (buff.value <= 0) checkClean(b, buff, cleanType.use)
        return 1
      },
    ],
  },
})

// ---- the killer, and revivals

effect('killef', {
  on: {
    'foe.die.reward': [10, (b, role, buff) => creatFactorys(b, buff.skillInfo, role.hero_id, doefOf(buff))],
  },
})

effect('shenji', {
  zd: zdbuff.onhit,
  on: {
    'die.book': [
      10,
      (b, role, buff, dying) => {
        const use = { hero_id: role.hero_id, skill_id: buff.skillInfo.skill_id, type: buff.type }
        // The count belongs to holder, skill and type, not to this buff object. With `maxtime` 1
        // the first death finds 0 and passes, the second finds 1 and declines.
        if (role !== dying || get_effect_num(b, use) >= Number(buff.con_info.maxtime ?? 999)) return undefined
        effect_record(b, use)
        return { hpPre: buff.valuePre, mp: buff.value, type: 1, eff: 'hhsji_3' }
      },
    ],
  },
})
effect('teamdiefuhuo', {
  on: {
    'die.book': [
      20,
      (b, _role, buff, dying) => {
        // Ids of opposite sides differ in sign, so a negative product means an enemy died. The
        // creator's side decides here, not the holder's.
        if (buff.creatHeroId * dying.hero_id < 0) return undefined
        checkUse(b, buff)
        return { hpPre: buff.valuePre, mp: buff.value, type: Number(buff.con_info.fuhuo_type ?? 1) }
      },
    ],
  },
})
effect('diefuhuo', {
  on: {
    'die.book': [
      30,
      (_b, role, buff, dying) => (role === dying ? { hpPre: buff.valuePre, mp: buff.value } : undefined),
    ],
  },
})
/** Once a battle a spirit gives its life for one of its side. */
effect('xisheng', {
  on: {
    'die.book': [
      40,
      (b, role, buff, dying) => {
        if (role === dying || role.roletype !== role_type.yao || role.hero_id * dying.hero_id < 0) return undefined
        const einfo = { hero_id: role.hero_id, skill_id: buff.skillInfo.skill_id, type: buff.type }
        // Nothing is recorded at this point; the record travels with the offer as `einfo`.
        if (isDead(role) || get_effect_num(b, einfo)) return undefined
        return { hpPre: buff.valuePre, mp: buff.value, type: 1, eff: 'jn_fyss_sc', einfo }
      },
    ],
  },
})
