/*
 * Turns deaths into effects at three moments of dying. The rattle entries act for the dying role
 * itself, while the die.after and die.gone entries receive holder and dying role apart and compare
 * them before they act. Most of the work is handed to creatFactorys as a text spec, into which a
 * fraction such as valuePre 0.2 is written as 20. Which side a role is on follows from the sign of
 * its id, so the product of two ids is positive for allies.
 */
import { amount_in, attrAll, set_amount } from '#core/battle/attr/keys'
import { role_type, target_type, zdbuff } from '#core/battle/enums'
import { doefOf } from '../buffs/conditions'
import { creatFactorys } from '../buffs/factory'
import { buffValue } from '../buffs/value'
import { at, effect } from '../hooks'
import { newBase } from '../roles/attributes'
import { findRoles, get_team_info, isDead } from '../roles/table'
import { show_barrier } from '../show'
import type { Battle, Buff, Role } from '../state'

effect('dubao', {
  on: {
    'self.die.rattle': [
      10,
      (b, role) => {
        // Without an ult the loop below gets an empty list. The list of enemies is fixed before
        // the loop, so isDead is asked again for each one: the effects on an earlier enemy may
        // have killed a later one.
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
        // Adds to the same pool that atk_jj drains, so it also strengthens a barrier that is
        // already up; teamhp stays as it was.
        get_team_info(b, role.hero_id).shield += Math.round(buffValue(buff, role.maxHp))
        show_barrier(b, role.hero_id, 'up')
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
  on: { 'self.die.rattle': [40, (b, role, buff) => creatFactorys(b, buff.skillInfo, role.hero_id, DAWN)] },
})
const MOST_SPLITS = 2
effect('fenlie', {
  on: {
    'self.die.rattle': [
      50,
      (b, role, { value }) => {
        // A value of 0 or 1 may still split, 2 ends the chain. The split also waits until the side
        // of the negative ids has no role left that matches type 1.
        if (value < MOST_SPLITS && !findRoles(b, -1, { type: 1 }).length) at(b, 'boss.split', role, value)
      },
    ],
  },
})
effect('wangyu', {
  on: {
    'self.die.rattle': [60, (b, _role, buff, killer) => creatFactorys(b, buff.skillInfo, killer, doefOf(buff))],
  },
})

/** The boss grows by what the dying role had. */
function inherit(b: Battle, boss: Role, dying: Role, buff: Buff): void {
  // HP is left out, the other amounts are added up: a boss with 1000 of an attribute and a dying
  // role with 300 make 1300. newBase follows only when hero_info holds the finished sums.
  for (const key of attrAll) {
    const more = amount_in(dying.hero_info, key)
    if (key !== 'HP' && more) set_amount(boss.hero_info, key, amount_in(boss.hero_info, key) + more)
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
        // The holder is compared with the dying role because the hook also runs for deaths other
        // than the holder's own.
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
        // Ids 3 and -2 give -6, so the death of a foe of the buff's creator is passed over.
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
        // The reverse of the test in zhulei: -1 and -3 give 3, and a fallen ally adds nothing.
        if (role.hero_id * dying.hero_id > 0) return
        creatFactorys(b, buff.skillInfo, role.hero_id, `AD#addbuff#0|0|0|${percent(buff)}|0|999|0`, { buff })
      },
    ],
  },
})
