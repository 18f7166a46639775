/*
 * Registers rules for what a role gains and loses over a battle: mana, healing, dispelling,
 * attributes, layers and additions to its next attacks. Simple effects act once in `start`; the
 * others answer hooks and keep their progress on the buff, in `value`, `ceng`, `buffceng` or `cd`.
 * A change of layers runs through `setLayers`, which also marks the holder's attributes for
 * renewal. Handlers that are given an amount must hand it back when they do not apply.
 */
import { buff_name } from '#core/battle/buff_name'
import { CARRIED } from '#core/battle/effect'
import { cleanType, hit_type, skill_type, zdbuff } from '#core/battle/enums'
import { cal_atk_damage } from '../attack/formulas'
import { creatFactorys } from '../buffs/factory'
import { checkUse, cleanBuff, isControl, isDebuff } from '../buffs/live'
import { buffValue } from '../buffs/value'
import { cal_damage } from '../hit/damage'
import { newHit } from '../hit/record'
import { at, type EffectRow, effect } from '../hooks'
import { attributes, isDirty, ownAttack } from '../roles/attributes'
import { add_mp } from '../roles/mana'
import { findRoles, get_team_info, HEROES } from '../roles/table'
import { show_buff } from '../show'
import type { Battle, Buff, Role, Skill } from '../state'

// ---- mana

effect('mpup', { zd: zdbuff.onhit, start: (b, role, buff) => add_mp(b, role, buffValue(buff, role.max_mp), buff) })

/** Takes mana; returns how much was lost. */
function takeMana(b: Battle, role: Role, buff: Buff): number {
  const old = role.mp
  add_mp(b, role, -buffValue(buff, role.max_mp), buff)
  // Taken from the mana itself, as the real change may differ from the amount asked for. A net
  // gain counts as 0, so `stealmp` never passes on a negative amount.
  return Math.max(old - role.mp, 0)
}
effect('mplose', { zd: zdbuff.hiteff, start: takeMana })
/** Its creator gains what is lost. */
effect('stealmp', {
  zd: zdbuff.onhit,
  start: (b, role, buff) => {
    const lost = takeMana(b, role, buff)
    const thief = b.ix.roles.get(buff.creatHeroId)
    if (thief) add_mp(b, thief, lost, buff)
  },
})
effect('seal', { on: { 'self.mp.gain': [10, () => 0] } })
/** A loss that its cause does not force. */
const isForced = (cause: Buff | null): boolean => cause?.con_info.nobuff !== undefined
// The mere presence of `nobuff` on the cause lets the loss through, whatever its value; a loss
// without a cause is stopped.
effect('nomploss', { on: { 'self.mp.loss': [10, (_b, _role, _buff, loss, cause) => (isForced(cause) ? loss : 0)] } })
effect('mianmploss', {
  on: {
    'self.mp.loss': [
      20,
      (b, role, buff, loss, cause) => {
        // A loss of 0 or a forced one leaves before `checkUse`, so it costs no use.
        if (!loss || isForced(cause)) return loss
        checkUse(b, buff)
        // The floor at 0 matters: a negative amount would be a new loss inside the handling of
        // this one.
        add_mp(b, role, Math.max(buff.value, 0), buff)
        return 0
      },
    ],
  },
})

// ---- healing

effect('decure', { on: { 'self.heal': [10, () => 0] } })
// Rounded up, so 5 becomes 3 and a healing of 1 stays 1.
effect('jiyan', { single: true, on: { 'self.heal': [20, (_b, _role, _buff, amount) => Math.ceil(amount / 2)] } })

/** Its healing by an attack ends in poison. */
effect('dusha', {
  on: {
    'self.healed': [
      10,
      (b, role, buff, hit) => {
        // Healing that comes from no attack is left alone.
        if (!hit.atk || buff.skillInfo.skill_id < 9408) return
        const damage = 3 * cal_atk_damage(buff.fight_info, attributes(b, role))
        // Damage is negative where HP is lost. The hit is credited to the buff's creator, not to
        // the role that healed.
        cal_damage(b, role, -damage, newHit({ from_id: buff.creatHeroId, buff, hittype: hit_type.dotdamage }))
      },
    ],
  },
})

// ---- dispelling

const dispels = (kind: (buff: Buff) => boolean): EffectRow => ({
  start: (b, role, { value }) => {
    cleanBuff(b, role.hero_id, kind, { number: value, type: cleanType.clean })
  },
})
effect('redebuff', dispels(isDebuff))
effect('recontrol', dispels(isControl))

// ---- attributes

/** Counts among the extra attributes under its own name. */
const counts: EffectRow = {
  adds: (buff, extra) => {
    const key = buff_name[buff.type]
    // Several buffs of a name add up. A `value` of 0 falls back to `valuePre`, so a buff that
    // fills both counts with `value` alone.
    extra[key] = (extra[key] ?? 0) + (buff.value || buff.valuePre)
  },
}
for (const name of [
  ...(['hurtmp', 'baojimpadd', 'baojidu', 'largen', 'baoji', 'baojidmg', 'bebaoji', 'shieldadd'] as const),
  ...(['cszmsw', 'shenweireduce', 'cmswadd', 'swtadd'] as const),
]) {
  effect(name, counts)
}
// Flat and relative parts go under separate keys, so neither stands in for the other as in
// `counts`.
effect('shenweiadd', {
  adds: (buff, extra) => {
    extra.shenweiadd = (extra.shenweiadd ?? 0) + buff.value
    extra.shenweiaddper = (extra.shenweiaddper ?? 0) + buff.valuePre
  },
})
/** As strong as the strongest hero of its side. */
effect('wushen', {
  on: {
    'self.attribute.AD': [
      10,
      (b, role, _buff, attack) =>
        Math.max(attack, ...findRoles(b, role.hero_id, { roletype: HEROES }).map((other) => ownAttack(b, other))),
    ],
  },
})

/** Layers of a buff and of all that acts with it. */
function setLayers(b: Battle, role: Role, buff: Buff, ceng: number): void {
  // HP changes often without reaching a new layer; leaving here avoids showing the buff and
  // renewing attributes for nothing. The inner buffs are checked too, since one may lag behind.
  if (buff.ceng === ceng && buff.inBuff.every((inner) => inner.ceng === ceng)) return
  buff.ceng = ceng
  show_buff(b, buff)
  for (const inner of buff.inBuff) inner.ceng = ceng
  isDirty(b, role.hero_id)
}
/**
 * Whole parts only: with 650 of 1000 HP left and 5 parts, 350 * 5 / 1000 = 1.75 gives 1.
 */
const lostShare = ({ hp, maxHp }: Role, parts: number): number => Math.floor(((maxHp - hp) * parts) / maxHp)

/** A layer for each percent of HP lost. */
effect('hploseaddIM_CTRL', {
  zd: zdbuff.passive,
  on: { 'self.hp.changed': [10, (b, role, buff) => setLayers(b, role, buff, lostShare(role, 100))] },
})
effect('bengjin', {
  zd: zdbuff.passive,
  on: {
    'self.hp.changed': [
      20,
      (b, role, buff) => {
        // `buffceng` keeps the exact tenths lost, while the layers are whole and capped. At 630 of
        // 1000 HP it is 3.7 and the buff has 3 layers.
        buff.buffceng = (10 * (role.maxHp - role.hp)) / role.maxHp
        setLayers(b, role, buff, Math.min(Math.floor(buff.buffceng), Number(buff.con_info.ceng ?? 10)))
      },
    ],
  },
})

/** Calls for helpers once for each fifth of HP lost. */
effect('tsxk', {
  on: {
    'self.hp.lost': [
      10,
      (b, role, buff) => {
        const now = buff.value
        const tar = lostShare(role, 5)
        // `value` remembers the most fifths reached, so losing healed HP again calls nobody.
        if (tar <= now) return
        // Stored before the call, so a further loss during the summoning starts from the new mark.
        // A fall from full to 350 of 1000 HP makes one call, with `now` 0 and `tar` 3.
        buff.value = tar
        at(b, 'boss.summon', role, { now, tar, sxper: Math.max(buff.valuePre, 0) })
      },
    ],
  },
})

/** A layer more with every round. */
effect('xiaoyao', {
  zd: zdbuff.passive,
  start: (b, role, buff) => setLayers(b, role, buff, buff.buffceng),
  on: {
    'round.begin': [
      10,
      (b, role, buff) => {
        // A missing or zero `ceng` means no limit, because the fallback is the raised number
        // itself.
        buff.buffceng = Math.min(buff.buffceng + 1, Number(buff.con_info.ceng) || buff.buffceng + 1)
        setLayers(b, role, buff, buff.buffceng)
      },
    ],
  },
})

// ---- a role's next attacks

/** Which attacks a raised damage counts for. */
function raises(b: Battle, { con_info }: Buff, skill: Skill, target: number | undefined): boolean {
  const { action } = con_info
  // Asks whether the barrier of the first target's team is gone; without a target the bonus does
  // not count.
  if (action === 'torole') return target !== undefined && get_team_info(b, target).shield <= 0
  if (action === 'cszm' || action === 'jq') return skill.skill_type === skill_type[action]
  // An action not named above, or none at all, lets the bonus count for any attack.
  return action !== 'ult' || skill.action_s === action
}
effect('damageadd2', {
  on: {
    'self.attack.bonus': [
      10,
      (b, _role, buff, bonus, { skill, targets }) => {
        // "tojj" is kept out of the general bonus, as it is added in the second handler below.
        if (buff.con_info.action === 'tojj' || !raises(b, buff, skill, targets[0])) return bonus
        if (buff.usetimes) checkUse(b, buff)
        return bonus + buff.valuePre
      },
    ],
    'self.attack.tojj': [
      10,
      (_b, _role, buff, factor) => (buff.con_info.action === 'tojj' ? factor + buff.valuePre : factor),
    ],
  },
})

/** Once a round, or with every attack, something more for the first target. */
effect('actionef', {
  on: {
    'self.attack.hit': [
      10,
      (b, _role, buff, { damageInfos }) => {
        const { ef, doef } = buff.con_info
        const target = damageInfos[0]?.hero_id
        if (target === undefined) return
        // `cd` holds the round of the last extra damage, so a second attack in that round skips
        // this part. `doef` below has no such limit.
        if (ef === 'shenweit' && buff.cd < b.round_num) {
          creatFactorys(b, buff.skillInfo, target, `sdamage#effect#2#shenwei|${buff.value}|0|0|0|0|0`)
          buff.cd = b.round_num
          if (buff.usetimes) checkUse(b, buff)
        }
        if (typeof doef === 'string') creatFactorys(b, buff.skillInfo, target, doef)
      },
    ],
  },
})
/** "hiteff#" and an effect: it meets everybody whom the holder hits. */
effect('hiteff', {
  on: {
    'self.attack.hit': [
      20,
      (b, _role, buff, { damageInfos }) => {
        // Cuts off the carrying prefix; what remains is the effect text to create.
        const effects = buff.EffectParam.slice(CARRIED.length)
        for (const { hero_id, damage } of damageInfos)
          if (damage < 0) creatFactorys(b, buff.skillInfo, hero_id, effects)
      },
    ],
  },
})

/** Gives its holder a character's mark. */
effect('characters', {
  start: (_b, role, { value }) => {
    // A mark already held is not added twice.
    if (!role.characters.includes(value)) role.characters.push(value)
  },
})
