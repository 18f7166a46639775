import { buff_name } from '#core/battle/buff_name'
import { eff2skill, parseEffects, push_ef } from '#core/battle/effect'
import { skill_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Attack, Hit } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { isDead } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role } from '../state'
import { reads } from '../tables'

/** What a mount does once its rider's HP has fallen to a percentage, and a river, so often, to who strikes her. */
interface Sunvo {
  trigger: number
  level: number
  EffectParam: string
}
interface Attendants {
  mounts: Sunvo[]
  river: Sunvo | null
}

const MOUNT = 1
const RIVER = 2

/** The effects of a line up to a level, merged; nothing below its first row. */
function skill_of(rows: readonly Row<'HEROSUNVOSKILL'>[]): Sunvo | null {
  const last = rows.at(-1)
  if (!last) return null
  const list: Parameters<typeof push_ef>[1] = []
  for (const { skill } of rows) push_ef(String(skill), list)
  return { trigger: last.trigger, level: last.level, EffectParam: eff2skill(list) }
}

/** Without a level the table need not be there. */
function rows_of(type: number, level: unknown): Row<'HEROSUNVOSKILL'>[] {
  const rows = Number(level) > 0 ? ApiTool.getAPINodes('HEROSUNVOSKILL', { type }) : undefined
  return rows?.filter((row) => row.level <= Number(level)) ?? []
}

function set_sunvo_eff(_b: Battle, { own, hero_info }: Role): void {
  const mounts = rows_of(MOUNT, hero_info.level_mount)
  const triggers = [...new Set(mounts.map(({ trigger }) => trigger))].sort((one, other) => other - one)
  const river = skill_of(rows_of(RIVER, hero_info.level_river))
  if (!mounts.length && !river) return
  own.sunvo = {
    mounts: triggers.flatMap((trigger) => skill_of(mounts.filter((row) => row.trigger === trigger)) ?? []),
    river,
  } satisfies Attendants
}

/** Shows that wait for their moment, in their order. */
interface Due {
  hero_id: Id
  target: Id
  type: number
  skill: Sunvo
  /** Whose blow has called for it. */
  from_id: Id
}
const due = (b: Battle): Due[] => {
  b.own.sunvo ??= []
  return b.own.sunvo as Due[]
}

/** Each threshold is answered once in a battle; the answer may keep her from falling further. */
function check_mount_skill(b: Battle, role: Role, left: { hp: number }, { from_id }: Hit): void {
  const { hero_id, maxHp, own } = role
  for (const skill of (own.sunvo as Attendants | undefined)?.mounts ?? []) {
    const used = { hero_id, skill_id: skill.trigger, skill_type: skill_type.sunvo }
    if ((100 * left.hp) / maxHp > skill.trigger || get_effect_num(b, used)) continue
    effect_record(b, used)
    const lock = parseEffects(skill.EffectParam).find(({ type }) => type === buff_name.lockhp)
    if (lock) left.hp = Math.max(left.hp, Math.min(role.hp, (maxHp * lock.valuePre) / 100))
    due(b).push({ hero_id, target: hero_id, type: MOUNT, skill, from_id })
  }
}

function struck(b: Battle, { hero_id, own }: Role, { hero_id: target }: Attack): void {
  const skill = (own.sunvo as Attendants | undefined)?.river
  const used = { hero_id, skill_id: RIVER, skill_type: skill_type.sunvo }
  if (!skill || target * hero_id > 0 || get_effect_num(b, used) >= skill.trigger) return
  effect_record(b, used)
  due(b).push({ hero_id, target, type: RIVER, skill, from_id: target })
}

/** Between two turns. Who is gone by then is passed over. Players see a contest with the attendant of whoever struck. */
function check_sunvo_show(b: Battle): boolean {
  const next = (b.own.sunvo as Due[] | undefined)?.shift()
  if (!next) return false
  const { hero_id, target, type, skill, from_id } = next
  const owner = b.ix.roles.get(hero_id)
  if (!owner || isDead(owner) || !b.ix.roles.has(target)) return true
  const info = { hero_id, skill_id: type, skill_level: 1, skill_type: skill_type.sunvo }
  const rival = b.isPVP && from_id * hero_id < 0 ? b.ix.roles.get(from_id) : undefined
  show_skill(b, info, { level: skill.level, ...(rival && { win: true }) })
  if (rival) {
    const level = Number(type === MOUNT ? rival.hero_info.level_mount : rival.hero_info.level_river) || 0
    show_skill(b, { ...info, hero_id: from_id }, { level, win: false })
  }
  creatFactorys(b, info, target, skill.EffectParam)
  return true
}

reads('level_mount', ['HEROSUNVOSKILL'])
reads('level_river', ['HEROSUNVOSKILL'])
source({
  'role.enter': [76, set_sunvo_eff],
  'hp.keep': [10, check_mount_skill],
  'role.struck': [40, struck],
  'turn.pending': [10, check_sunvo_show],
})
