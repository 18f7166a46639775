import { buff_name } from '#core/battle/buff_name'
import { buff_type, target_type, zdbuff } from '#core/battle/enums'
import { comparator } from '#core/tables/comparator'
import { creatFactorys } from '../buffs/factory'
import { checkLimit, checkState, checkUse, isDebuff } from '../buffs/live'
import { type EffectRow, effect } from '../hooks'
import type { Buff, Role } from '../state'

const no = (): false => false

/** The holder cannot act. */
export const stops: EffectRow = { on: { 'self.action.may': [20, no] } }
/** Nor can it be selected as a target. */
const away: EffectRow = { on: { 'self.action.may': [20, no], 'self.target.may': [10, no] } }

effect('palsy', { on: { 'self.action.may': [10, no] } })
effect('vertigo', stops)
effect('meteor', stops)
effect('hui', stops)
effect('bye', stops)
effect('suspend', stops)
effect('freeze', stops)
effect('bingning', stops)
effect('lethargy', { ...stops, zd: zdbuff.onhit })
effect('rydd', away)
effect('unittd', away)
effect('freeze2', { ...away, noBoss: true })
effect('bangke', { ...away, noBoss: true })
effect('rydd2', { on: { 'self.action.may': [20, no], 'self.there': [10, no] } })

const PARALYSE = 'palsy#control#0#rnd50|0|0|0|0|1|0'
/** Each bewitchment may paralyse its holder when its turn comes. */
effect('hong', {
  zd: zdbuff.onhit,
  on: {
    'self.action.may': [
      30,
      (b, role, buff) => {
        creatFactorys(b, buff.skillInfo, role.hero_id, PARALYSE)
        return checkState(b, role, buff_name.palsy) ? false : undefined
      },
    ],
  },
})

/** Only plain attacks are left. */
effect('silence', {
  on: { 'self.skill.may': [10, (_b, _role, _buff, action_s) => (action_s === 'atk' ? undefined : false)] },
})
/** Strikes its own side. */
const confused: EffectRow = {
  on: { 'self.target.camp': [10, (_b, _role, _buff, camp) => (camp < 0 ? target_type.friend : undefined)] },
}
effect('chaos', {
  ...confused,
  start: (b, { hero_id }) => {
    if (hero_id > 0) b.mj_cjiu.bechaos_num++
  },
})
effect('meihuo', { ...confused, noBoss: true })
/** Enemies do not see it. */
effect('hid', { on: { 'self.target.may': [10, (_b, _role, _buff, camp) => (camp < 0 ? false : undefined)] } })

const STUNS: readonly number[] = [buff_name.vertigo, buff_name.meteor, buff_name.hui]

effect('unvertigo', {
  on: {
    'self.receive.refuse': [
      40,
      (_b, _role, _buff, coming) => (STUNS.includes(coming.type) && coming.con_info.nobuff !== 1 ? 1 : undefined),
    ],
  },
})
effect('unchaos', {
  on: {
    'self.receive.refuse': [
      30,
      (_b, _role, _buff, coming, force) => (coming.type === buff_name.chaos && force < 1 ? 1 : undefined),
    ],
  },
})

/** Immunity to control; a value of 2, or none, covers debuffs too. */
effect('imcontrol', { on: { 'self.receive.immune': [10, (_b, _role, buff) => (buff.value === 1 ? 1 : 2)] } })

/** Whether every condition of the immunity fits the effect that comes. */
function fits({ con_info }: Buff, coming: Buff): boolean {
  return Object.entries(con_info).every(([key, value]) => {
    if (key === 'type' || key === 'name') return buff_name[String(value) as 'HP'] === coming.type
    if (key === 'bufftype') return value === buff_type[coming.bufftype] || value === coming.bufftype
    return coming.con_info[key] === value
  })
}
effect('mianbuff', {
  on: {
    'self.receive.refuse': [
      10,
      (_b, _role, buff, coming, force) => (force === 0 && fits(buff, coming) ? 2 : undefined),
    ],
  },
})
effect('dkdef', {
  on: {
    'self.receive.refuse': [
      20,
      (b, _role, buff, _coming, force) => {
        if (force !== 0) return undefined
        checkLimit(b, buff)
        return 2
      },
    ],
  },
})

effect('uncontrol', {
  on: {
    'self.receive.control': [
      10,
      (b, _role, buff) => {
        checkUse(b, buff)
        return 1
      },
    ],
  },
})
effect('undebuff', {
  on: {
    'self.receive.debuff': [
      10,
      (b, _role, buff) => {
        checkUse(b, buff)
        return 2
      },
    ],
  },
})
/** No control takes hold while the holder carries a debuff. */
effect('fenghou', {
  on: {
    'self.receive.control': [20, (b, role) => ((b.ix.all.get(role.hero_id) ?? []).some(isDebuff) ? 1 : undefined)],
  },
})
/** Its victim's resistance to debuffs of the same creator is gone. */
effect('gelie', {
  on: {
    'self.receive.resistance': [
      10,
      (_b, _role, buff, resistance, coming) =>
        coming.bufftype === buff_type.debuff && buff.creatHeroId === coming.creatHeroId ? 0 : resistance,
    ],
  },
})

/** "htalent:<=5" and the like: only victims of such a talent. */
const reaches = (buff: Buff, victim: Role | undefined): boolean =>
  buff.con_info.htalent === undefined || comparator.compare_n(victim?.talent2 ?? 0, buff.con_info.htalent)
const forces = (kind: buff_type): EffectRow => ({
  on: {
    'foe.receive.force': [
      10,
      (b, _role, buff, coming) =>
        coming.bufftype === kind && reaches(buff, b.ix.roles.get(coming.buffdim)) ? true : undefined,
    ],
  },
})
effect('igdebuff', forces(buff_type.debuff))
effect('igcontrol', forces(buff_type.control))

/** What its creator made cannot be dispelled. */
effect('sly', {
  zd: zdbuff.onhit,
  on: { 'clean.may': [10, (_b, _role, buff, other) => (buff.creatHeroId === other.creatHeroId ? false : undefined)] },
})
