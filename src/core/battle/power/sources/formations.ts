import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { type AttrObject, keyOf } from '../../attr/keys'
import { cutProp } from '../../attr/numbers'
import { add_attr_prop } from '../../attr/strings'
import { get_hero_type } from '../../lookup'
import type { Many } from '../records'
import {
  type Adds,
  achieved,
  add_to,
  all_of,
  attributes,
  by_quality,
  first_reward,
  HEROES,
  mixed,
  stepped,
  total,
} from './rules'

export interface Formation {
  way_id: number
  level: number
  refine_level?: number
  eye?: readonly number[]
  zhenjue_level?: number
}

export const EyeNum = 6

const row_of = ({ way_id }: Formation) => ApiTool.getAPINode('WAR_LAYOUT', { id: way_id })
const eyes_of = ({ eye }: Formation): number[] =>
  Array.from({ length: EyeNum }, (_, place) => Number(eye?.[place]) || 0)

/** What a formation's level gives a hero of that kind. */
export function way_level_add(formation: Formation, mid: number): AttrObject {
  const sums: AttrObject = {}
  const row = row_of(formation)
  const text = [row?.herotype1, row?.herotype2, row?.herotype3][get_hero_type(mid) - 1] ?? ''
  for (const entry of String(text).split('#')) {
    const [id, base = 0, each = 0] = entry.split('|').map(Number)
    if (id) add_attr_prop(sums, keyOf(id), base + formation.level * each)
  }
  return sums
}

/** What its eyes add to heroes or to spirits (0: to either), and the fraction by which all of them raise its refining. */
function get_way_zy(formation: Formation, kind = HEROES): { prop: AttrObject; jladd: number } {
  const eyes = { prop: {}, jladd: 0 }
  for (const [place, level] of eyes_of(formation).entries()) {
    const row = level > 0 ? ApiTool.getAPINode('WAR_LAYOUT_EYELV', { level }) : undefined
    if (!row) continue
    eyes.jladd += Number(row.refining_add) || 0
    if (!kind || ApiTool.getAPINode('WAR_LAYOUT_EYE', { id: place + 1 })?.att_type === kind)
      add_to(eyes.prop, attributes(row[`layout_eye${place + 1}`]))
  }
  return eyes
}

function way_refine(formation: Formation, kind = HEROES): Adds {
  const { refine_level: level } = formation
  const row = level ? ApiTool.getAPINode('REFINING', { quality: row_of(formation)?.quality ?? 0, level }) : undefined
  return attributes(kind === HEROES ? row?.hero_add : row?.elf_add)
}

/** The bonus of the set of eyes: the last one that all six have reached. */
export function get_way_zt(formation: Formation): Adds {
  const lowest = Math.min(...eyes_of(formation))
  const rows = lowest ? ApiTool.getAPINodes('WAR_LAYOUT_ACHIEVEMENT', { type: 3 }) : []
  const row = rows?.findLast(({ level }) => level <= lowest)
  return row ? first_reward(row) : {}
}

/** The set of eyes, the eyes, refining, the formation's art. */
const PARTS = ['zt', 'zy', 'jl', 'zj'] as const

export function get_way_attr(
  formation: Formation,
  kind = HEROES,
  parts: readonly (typeof PARTS)[number][] = PARTS,
): AttrObject {
  const sums: AttrObject = {}
  const eyes = get_way_zy(formation, kind)
  if (parts.includes('jl')) add_to(sums, way_refine(formation, kind), 1 + eyes.jladd)
  if (parts.includes('zy')) add_to(sums, eyes.prop)
  if (parts.includes('zt')) add_to(sums, get_way_zt(formation))
  if (parts.includes('zj') && formation.zhenjue_level) {
    const rows = ApiTool.getAPINodes('WAR_JUE_ADD', { type: row_of(formation)?.quality1 ?? 0 })
    add_to(sums, stepped(rows, formation.zhenjue_level, kind === HEROES ? 'hero_att' : 'elf_att'))
  }
  return cutProp(sums)
}

function get_way_info(formations: Many<Formation> | undefined) {
  const all = all_of(formations)
  return {
    tlevel: total(all, ({ level }) => level),
    quality: by_quality(all.map((formation) => row_of(formation)?.quality ?? 0)),
    eye_tlevel: total(all.flatMap(eyes_of), (level) => level),
  }
}

interface Goal {
  type: number
  level: number
  num: number
  quality: number
}
/** Levels together, how many there are by quality, and the levels of all eyes. */
export type Progress = { tlevel: number; quality: Record<number, number>; eye_tlevel?: number }

/** Goals of type 3 are the eye sets of single formations. */
export function reaches({ tlevel, quality, eye_tlevel = 0 }: Progress, goal: Goal): boolean {
  if (goal.type === 1) return goal.level <= tlevel
  return goal.type === 2 ? goal.num <= (quality[goal.quality] ?? 0) : goal.type === 4 && goal.level <= eye_tlevel
}

/** The achievements of all formations. */
export function way_attr(formations: Many<Formation> | undefined) {
  const info = get_way_info(formations)
  const rows = info.tlevel ? ApiTool.getAPI('WAR_LAYOUT_ACHIEVEMENT') : []
  return { ...achieved(rows, (row) => reaches(info, row), first_reward), ...info }
}

/** What the stages of a barrier and of an assist team give to every hero. */
export const barrier_add = ({ en_id, en_level }: { en_id: number; en_level: number }): Adds =>
  attributes(ApiTool.getAPINode('BARRIERADVANCEE', { barrier_id: en_id, stage: en_level })?.add)
export const assist_add = ({ assist_team_id, level }: { assist_team_id: number; level: number }): Adds =>
  mixed(ApiTool.getAPINode('HEROSUPPORTADVANCE', { support_id: assist_team_id, stage: level })?.add)

export interface Embodiment {
  epitome_id: number
  epitome_level: number
  /** Kind of the hero to whom it is bound. */
  mid?: Cell
  /** Is the consort also in the player's palace? */
  has_epi_wife?: unknown
}

const kind_of = ({ epitome_id }: Embodiment) => ApiTool.getAPINode('HUASHENFZ', { id: epitome_id })

/** Twice as much while the consort is in the palace. */
export const hseng_add = (embodiment: Embodiment): AttrObject =>
  add_to({}, attributes(kind_of(embodiment)?.att), embodiment.epitome_level * (embodiment.has_epi_wife ? 2 : 1))

function hseng_tling(embodiments: Many<Embodiment> | undefined): Progress {
  const all = all_of(embodiments)
  return {
    tlevel: total(all, ({ epitome_level }) => epitome_level),
    quality: by_quality(all.map((each) => kind_of(each)?.quality ?? 0)),
  }
}

/** The achievements of all embodiments. */
export function hseng_tling_attr(embodiments: Many<Embodiment> | undefined) {
  const info = hseng_tling(embodiments)
  return {
    ...achieved(info.tlevel ? ApiTool.getAPI('HUASHENTL') : [], (row) => reaches(info, row), first_reward),
    info,
  }
}
