import { att_type } from '#core/battle/enums'
import type { Id, Input } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import type { Entry } from '../attack/records'
import { source } from '../hooks'
import { input, need } from '../road'
import { CAREER_MODES, ready_skills } from '../roles/career'
import { findRoles, hero_arr, isDead } from '../roles/table'
import type { Battle, Role, Skill } from '../state'

/** What a member chooses for a round; `skill_id` is the number of an emote if her hero has fallen. */
export interface RoomChoice {
  /** "auto": whatever suits best. */
  type: 'skill' | 'auto' | 'bq'
  skill_id: number
  skill_name?: string
  /** Without it the skill finds its own targets. */
  target: Id[] | null
}
/** By the ids of the roles. */
export type RoomChoices = Record<Id, RoomChoice>

const AUTO: RoomChoice = { type: 'auto', skill_id: 0, target: null }

/** Whom members command, the fallen too. */
export const commanded = (b: Battle): Role[] => hero_arr(b).filter(({ hero_info }) => hero_info.nhid !== undefined)

/** Whom the skill may strike when its user chooses; nobody where there is nothing to choose. */
export const targets_of = (b: Battle, { hero_id, affectcamp, aoenum, target }: Skill): Id[] =>
  aoenum > 1 || target === 'self' ? [] : findRoles(b, hero_id, { camp: affectcamp }).map((role) => role.hero_id)

/** The choice as far as it may be made: a peer can send anything. */
function allowed(b: Battle, role: Role, choice: unknown): RoomChoice | null {
  const { type, skill_id, target } = Object(choice) as Partial<Record<keyof RoomChoice, unknown>>
  if (type === 'auto') return AUTO
  const skill = ready_skills(role).find((ready) => ready.skill_id === skill_id)
  if (type !== 'skill' || !skill) return null
  if (target === null || target === undefined) return { type, skill_id: skill.skill_id, target: null }
  const [id, ...more] = Array.isArray(target) ? target : []
  const may = !more.length && targets_of(b, skill).includes(id)
  return may ? { type, skill_id: skill.skill_id, target: [id] } : null
}

function show_emote(b: Battle, { hero_id: id }: Role, choice: unknown): void {
  const { type, skill_id } = Object(choice) as Partial<RoomChoice>
  const text = type === 'bq' && Lang.room_emotes[Number(skill_id) - 1]
  if (text) b.show?.push({ kind: 'figure', id, op: 'say', text })
}

need('round', (b) =>
  CAREER_MODES.includes(b.mode) && commanded(b).length ? { kind: 'skills', offer: [], unasked: { choices: {} } } : null,
)

input('skills', (b, { choices }: Input) => {
  if (b.at !== 'round' || !CAREER_MODES.includes(b.mode)) return
  const made = Object(choices) as Record<Id, unknown>
  for (const role of commanded(b)) {
    const choice = Object.hasOwn(made, role.hero_id) ? made[role.hero_id] : undefined
    if (isDead(role)) show_emote(b, role, choice)
    else role.own.choice = allowed(b, role, choice)
  }
})

/** Who has not chosen strikes a plain blow in a room, and does what suits best outside of one. */
function obey(b: Battle, entry: Entry): void {
  const role = b.ix.roles.get(entry.hero_id)
  if (!role || role.hero_info.nhid === undefined || entry.atttype !== att_type.atk || entry.skill_id) return
  const ready = ready_skills(role)
  const choice = (role.own.choice as RoomChoice | null | undefined) ?? (b.rec.stage_data?.room_id ? null : AUTO)
  if (choice?.type === 'auto') return
  const chosen = ready.find(({ skill_id }) => skill_id === choice?.skill_id)
  const skill = chosen ?? ready.findLast(({ CD }) => CD === 0)
  if (skill) entry.skill_id = skill.skill_id
  if (chosen && choice?.target) entry.target = choice.target
}

source({ 'turn.entry': [10, obey] }, CAREER_MODES)
