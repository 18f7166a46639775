import { keyOf } from '#core/battle/attr/keys'
import { att_type, role_type, skill_type, sskill_id } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { secret_skill, secret_strength } from '#core/battle/guardian_secrets'
import type { Many } from '#core/battle/power/records'
import type { Camp } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import type { Attack, Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import { get_teamall_sx, newBase } from '../roles/attributes'
import { init_hero } from '../roles/build'
import { findRoles, get_role, isHero, signOf } from '../roles/table'
import { set_look, show_skill } from '../show'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { charge, counter } from './charges'

/** The side's guardian as its record tells it. */
export interface Guard {
  id: number
  level: number
  star: number
  talent_star: number
  /** The colour in which it is shown, and its clothes. */
  is_use: number
  cloth_dress: string | undefined
  /** What it wears. */
  equips: Many<{ equip_id: number; advance: number }> | undefined
  /** The weapon form that it can take. */
  huanhua_info: { huanhua_id: number; level?: number } | undefined
  /** Levels and advances of its secret skills, by their id. */
  secret_level: Readonly<Record<string, number>> | undefined
  secret_advance: Readonly<Record<string, number>> | undefined
  /** What its talent star gives its side in battle: "attribute#percent". */
  battle_add: string | undefined
}

const BESIDE = 7
/** Guardians' skills follow their ids from here on, and those of their weapon forms from there. */
const SKILLS = 950_000
const FORMS = 950_100

function kind_of({ skill_id }: Skill): skill_type {
  if (skill_id > secret_skill(0)) return skill_type.guardj
  return skill_id > FORMS ? skill_type.huanhua : skill_type.guard
}

const secrets_of = ({ secret_level = {}, secret_advance = {} }: Partial<Guard>) =>
  Object.entries(secret_level).flatMap(([id, level]) => {
    const skill_level = secret_strength(level, secret_advance[id])
    return skill_level ? { skill_id: secret_skill(id), skill_level } : []
  })

/** It stands behind the heroes of its side, is never struck and takes no turns. */
function add_guard(b: Battle, camp: Camp): void {
  const { guard } = b.zdinfo[camp]
  const mid = Number(guard?.id)
  if (!guard || !mid) return
  const { level = 1, star = 1, talent_star = 0, is_use = 0, cloth_dress = '', huanhua_info: form } = guard
  const skill_list = [{ skill_id: SKILLS + mid, skill_level: Math.max(star, 1) }]
  if (form) skill_list.push({ skill_id: FORMS + form.huanhua_id, skill_level: Math.max(form.level ?? 1, 1) })
  skill_list.push(...secrets_of(guard))
  const looks = { level, star, talent_star, battle_skin: Number(is_use), cloth_dress }
  const record = { ...looks, mid, HP: 100, mpmax: 0, pos_id: BESIDE, skill_list }
  const role = init_hero(b, { ...record, roletype: role_type.guard }, signOf(camp))
  role?.skills.forEach((skill) => {
    skill.skill_type = kind_of(skill)
  })
}

/** It fights with the strength and the haste of its whole side, as they are now. */
function lean_on_side(b: Battle): void {
  for (const id of [1, -1]) {
    const guard = get_role(b, id, role_type.guard)
    if (!guard) continue
    for (const key of ['AD', 'AttactSpeed'] as const) guard.hero_info[key] = get_teamall_sx(b, id, key)
    newBase(b, guard.hero_id)
  }
}

const bonus = (kind: string, percent: number | string): string => `${kind}|0|0|${percent}|0|2|0`

/** Once a round what it wears, and its talent, help its whole side until the next has ended. */
function check_equip(b: Battle, camp: Camp): void {
  const guard = get_role(b, signOf(camp), role_type.guard)
  const { equips = {}, battle_add } = b.zdinfo[camp].guard ?? {}
  if (!guard || guard.own.equipped === b.round_num) return
  const effects = Object.values(equips).flatMap(({ equip_id: guardian_equip_id, advance }) => {
    const [kind = '', percent] = (
      ApiTool.getAPINode('BEAST_EQUIP_ADVANCE', { guardian_equip_id, advance })?.buff ?? ''
    ).split('#')
    const effect = kind === 'shield' ? 'shield#buff#0#byattr1&self' : `${keyOf(kind)}#buff#0`
    return kind ? bonus(effect, percent ?? 0) : []
  })
  const [talent = '', gain = 0] = (battle_add ?? '').split('#')
  if (talent) effects.push(bonus(`${keyOf(talent)}#buff#0`, gain))
  if (!effects.length) return
  guard.own.equipped = b.round_num
  const { hero_id } = guard
  const skill = { hero_id, skill_id: sskill_id.sswz, skill_level: 1, skill_type: skill_type.skill }
  show_skill(b, skill, { type: 'sswz' })
  for (const role of findRoles(b, hero_id)) creatFactorys(b, skill, role.hero_id, effects.join('$'))
}

const skillIn = ({ skills }: Role, key: string): Skill | undefined =>
  skills.find(({ skill_id }) => skill_id === Number(key.split(':')[1]))

for (const [name, atttype] of [
  ['guard', att_type.guard],
  ['guardj', att_type.guard],
  ['huanhua', att_type.huanhua],
] as const) {
  counter(name, {
    order: 10,
    needs: (_b, guard, key) => skillIn(guard, key)?.CD ?? 1,
    when: () => (name === 'huanhua' ? 'full' : 'gap'),
    all: () => name !== 'huanhua' && fconfig.snum_guard === 1,
    fire: (b, { hero_id, skills }, key, snum) => {
      const skill_info = skills.find(({ skill_id }) => skill_id === Number(key.split(':')[1]))
      if (skill_info) b.temp_atk.push({ hero_id, atttype, skill_info, snum })
    },
  })
}

/** Each ultimate of its side's heroes moves it and its secret skills, and its own skill the weapon that it can become. */
function gather(b: Battle, { hero_id, skill }: Attack): void {
  const role = b.ix.roles.get(hero_id)
  const guard = get_role(b, hero_id, role_type.guard)
  if (!role || !guard || skill.action_s !== 'ult') return
  const by_itself = role === guard
  if (by_itself ? skill.skill_type !== skill_type.guard : !isHero(role.roletype)) return
  for (const { skill_id, skill_type: source } of guard.skills)
    if ((source === skill_type.huanhua) === by_itself) charge(b, guard, `${skill_type[source]}:${skill_id}`)
}

/** For its weapon's skill it takes another shape, and keeps that until its own skill is due. */
function change_shape(b: Battle, role: Role, { atttype, skill_info }: Entry): undefined {
  if (role.roletype !== role_type.guard || !skill_info) return
  const form = atttype === att_type.huanhua
  if (form) {
    const { hero_id, mid } = role
    const { skill_id, skill_type: source } = skill_info
    b.show?.push({
      kind: 'cutin',
      cutin: { view: 'FightHHuaBig', hero_id, units: [{ mid, use_skin: 0 }], skill_id, skill_type: source },
    })
  }
  set_look(b, role, 'change', form ? 'dragon' : '')
}

reads('guard', ['BEAST_EQUIP_ADVANCE'], (guard) => (guard as Guard | undefined)?.equips !== undefined)
source({
  'side.build': [
    10,
    (b) => {
      for (const camp of [1, 2] as const) add_guard(b, camp)
    },
  ],
  'attack.end': [20, gather],
  'turn.gap': [
    5,
    (b) => {
      for (const camp of [1, 2] as const) check_equip(b, camp)
      lean_on_side(b)
    },
  ],
  'turn.role': [5, change_shape],
})
