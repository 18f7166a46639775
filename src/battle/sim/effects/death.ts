import { attrAll } from '#core/battle/attr/keys'
import { cleanType, hit_type, role_type, target_type, zdbuff } from '#core/battle/enums'
import { cal_atk_damage } from '../attack/formulas'
import { creatFactorys } from '../buffs/factory'
import { checkClean, checkUse } from '../buffs/live'
import { buffValue } from '../buffs/value'
import { cal_damage } from '../hit/damage'
import { cureHp } from '../hit/hp'
import { effect_record, get_effect_num, newHit } from '../hit/record'
import { type EffectRow, effect } from '../hooks'
import { attributes, newBase } from '../roles/attributes'
import { add_mp } from '../roles/mana'
import { findRoles, get_team_info, isDead } from '../roles/table'
import type { Battle, Buff, Role } from '../state'

const text = (value: number | string | undefined): string => (typeof value === 'string' ? value : '')

// ---- a lethal hit

effect('lockhp', { on: { 'self.hp.floor': [10, (_b, role, buff) => buffValue(buff, role.maxHp)] } })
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
        const { con_info, skillInfo, valuePre, value } = buff
        const id = role.hero_id
        if (con_info.cd !== undefined && buff.cd && b.round_num - buff.cd < Number(con_info.cd)) return undefined
        if (con_info.eftlimit !== undefined && con_info.eftr !== 2) {
          effect_record(b, { hero_id: id, skill_id: skillInfo.skill_id, type: buff.type })
        }
        if (con_info.xhzs !== undefined) creatFactorys(b, skillInfo, id, `AD#buff#0|0|0|${con_info.xhzs}|0|3|0`)
        if (con_info.doef !== undefined) {
          // The holder counts as the creator of what its own protection does.
          const effects = con_info.doef === 'fmclean' ? REFRESH : text(con_info.doef)
          creatFactorys(b, { ...skillInfo, hero_id: id }, id, effects, { buff })
        }
        checkUse(b, buff)
        if (b.show) b.show.push({ kind: 'saved', id, a: 'diemian' })
        if (value) add_mp(b, role, value, buff)
        if (valuePre) cureHp(b, role, valuePre * role.maxHp, newHit({ from_id: hit.from_id, buff }))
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
    'foe.die.reward': [10, (b, role, buff) => creatFactorys(b, buff.skillInfo, role.hero_id, text(buff.con_info.doef))],
  },
})

effect('shenji', {
  zd: zdbuff.onhit,
  on: {
    'die.book': [
      10,
      (b, role, buff, dying) => {
        const use = { hero_id: role.hero_id, skill_id: buff.skillInfo.skill_id, type: buff.type }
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
        if (isDead(role) || get_effect_num(b, einfo)) return undefined
        return { hpPre: buff.valuePre, mp: buff.value, type: 1, eff: 'jn_fyss_sc', einfo }
      },
    ],
  },
})

// ---- what the dying role leaves behind

effect('dubao', {
  on: {
    'self.die.rattle': [
      10,
      (b, role) => {
        const ult = role.skills.find(({ action_s }) => action_s === 'ult')
        for (const enemy of ult ? findRoles(b, role.hero_id, { camp: target_type.enemy }) : []) {
          if (ult && !isDead(enemy)) creatFactorys(b, ult, enemy.hero_id, ult.EffectParam)
        }
      },
    ],
  },
})
effect('btst', {
  on: {
    'self.die.rattle': [
      20,
      (b, role, buff) => {
        get_team_info(b, role.hero_id).shield += Math.round(buffValue(buff, role.maxHp))
      },
    ],
  },
})
effect('xbslzeng', {
  on: {
    'self.die.rattle': [
      30,
      (b, _role, buff) => creatFactorys(b, buff.skillInfo, 1, `AD#aura#4#ceng99|0|0|${100 * buff.valuePre}|0|999|0`),
    ],
  },
})
const DAWN = 'redebuff#3|0|0|0|0|0|0$cure_HP#effect#3|0|0|100|0|0|0$mpup#effect#3|1000|0|0|0|0|0'
effect('sguang', {
  zd: zdbuff.onhit,
  on: { 'self.die.rattle': [40, (b, role, buff) => creatFactorys(b, buff.skillInfo, role.hero_id, DAWN)] },
})
effect('wangyu', {
  on: {
    'self.die.rattle': [
      60,
      (b, _role, buff, killer) => creatFactorys(b, buff.skillInfo, killer, text(buff.con_info.doef)),
    ],
  },
})

/** The boss grows by what the dying role had. */
function inherit(b: Battle, boss: Role, dying: Role, buff: Buff): void {
  for (const key of attrAll) {
    const more = Number(dying.hero_info[key])
    if (key !== 'HP' && more) boss.hero_info[key] = Number(boss.hero_info[key] ?? 0) + more
  }
  newBase(b, boss.hero_id)
  creatFactorys(b, buff.skillInfo, boss.hero_id, 'largen#state#0#ceng3|0|0|10|0|999|0')
}
effect('sxzy', {
  on: {
    'die.after': [
      10,
      (b, role, buff, dying) => {
        const boss = findRoles(b, role.hero_id, { type: 1, roletype: [role_type.boss] })[0]
        if (role === dying && boss) inherit(b, boss, dying, buff)
      },
    ],
  },
})
const percent = (buff: Buff): number => 100 * buff.valuePre
effect('guisha', {
  on: {
    'die.after': [
      20,
      (b, role, buff, dying) => {
        if (role !== dying || buff.valuePre <= 0) return
        creatFactorys(b, buff.skillInfo, buff.creatHeroId, `AD#addbuff#1|0|0|${percent(buff)}|0|999|0`, { buff })
      },
    ],
  },
})
effect('zhulei', {
  zd: zdbuff.passive,
  on: {
    'die.after': [
      30,
      (b, _role, buff, dying) => {
        if (buff.creatHeroId * dying.hero_id < 0) return
        creatFactorys(b, buff.skillInfo, buff.creatHeroId, `cure_HP#buff#3|0|0|${percent(buff)}|0|0|0`, { buff })
      },
    ],
  },
})
effect('diebao', {
  on: {
    'die.after': [
      40,
      (b, role, buff, dying, killer) => {
        if (role !== dying) return
        const target = `skill_-1_1_${buff.con_info.tar ?? 'random'}`
        const amount = `${buff.value}|0|${percent(buff)}|0|0|0`
        creatFactorys(b, buff.skillInfo, killer, `sdamage#effect#${target}#poison&self&byattr1|${amount}`, {
          eff: 'wd_sc',
        })
      },
    ],
  },
})
/** Grows with every enemy that falls. */
effect('queyue', {
  zd: zdbuff.passive,
  on: {
    'die.gone': [
      10,
      (b, role, buff, dying) => {
        if (role.hero_id * dying.hero_id > 0) return
        creatFactorys(b, buff.skillInfo, role.hero_id, `AD#addbuff#0|0|0|${percent(buff)}|0|999|0`, { buff })
      },
    ],
  },
})

/** Its healing by an attack ends in poison. */
effect('dusha', {
  on: {
    'self.healed': [
      10,
      (b, role, buff, hit) => {
        if (!hit.atk || buff.skillInfo.skill_id < 9408) return
        const damage = 3 * cal_atk_damage(buff.fight_info, attributes(b, role))
        cal_damage(b, role, -damage, newHit({ from_id: buff.creatHeroId, buff, hittype: hit_type.dotdamage }))
      },
    ],
  },
})
