import { itemtype } from '#core/names/items'
import { fz_skill } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { lookup } from './lookup'
import { is_systemFZ } from './pictures'
import { get_item_name } from './things'

type Racial = Row<'RACIALSKILL'>
interface LevelText {
  desc: string
  name?: string
  mid?: number
}

/** From this row on a generation counts its levels in a new way. */
const NEW_SCHEME = 1224
/** Limits of drops that are no plain number. */
const LIMITS: Record<string, number> = { zinvskill_mtgh2: 10 }
/** Skills whose third level is told as another one. */
const BASE_LEVEL: Record<string, number> = { '89#2': 1, '90#2': 1 }

const row_of = (id: Cell): Racial | undefined => ApiTool.getAPINode('RACIALSKILL', { id })
const segments = (text: Cell | undefined): string[] => String(text ?? '').split('$')
const place_in = (list: readonly string[], value: Cell): number =>
  list.findIndex((part) => part.split(/[#|]/).includes(String(value)))
const texts_of = (id: number): Record<string, LevelText> | undefined => Lang.racialskill01?.[id]

/** Does the skill's generation use the new scheme? */
export function check_new_racial2(id: Cell): boolean {
  const rows = ApiTool.getAPINodes('RACIALSKILL', { daishu: row_of(id)?.daishu }) ?? []
  return (rows.at(-1)?.id ?? 0) >= NEW_SCHEME
}

/** What a racial skill can bring, by level. */
const get_racial_item = (id: Cell): string[] => segments(row_of(id)?.value2)

const BY_VALUE2: readonly number[] = [fz_skill.hqzy, fz_skill.zrzm, fz_skill.fcbx]

/** Levels that do not follow the place of the value. */
const ODD_LEVELS: Record<number, (place: number, value: number) => number> = {
  [fz_skill.sbyj]: (place, value) => (value ? place : 0),
  [fz_skill.ylys]: (place, value) => (value ? place : 1),
  [fz_skill.flzy]: (place, value) => (value ? place : 1),
  [fz_skill.tlmbll]: (place) => (place > 0 ? 1 : 0),
  [fz_skill.xlqb]: (_, value) => (value === 50 ? 2 : 0),
  [fz_skill.cymx]: (_, value) => (value === 3412 ? 2 : 0),
  [fz_skill.yhtt]: (place) => [0, 1, 2, 2, 2, 3][place] ?? place,
}

/** The level of a racial skill that a value stands for. */
function get_racial_type(id: number, value: Cell): number {
  const row = row_of(id)
  if (id === fz_skill.xmgs) return place_in(String(row?.value2 ?? '').split(/[$|]/), value)
  if (id === fz_skill.xczl) return place_in(segments(row?.value1), value)
  if (id > fz_skill.yhtt || BY_VALUE2.includes(id) || check_new_racial2(id))
    return place_in(segments(row?.value2), value)
  const place = get_racial_item(id).indexOf(String(value))
  return ODD_LEVELS[id]?.(place, Number(value)) ?? place
}

/** Whose skill each level text speaks of, where it does not say. */
function init_skill_mid(): void {
  for (const [id, levels] of Object.entries((Lang.racialskill01 ?? {}) as Record<string, Record<string, LevelText>>)) {
    const row = row_of(id)
    const entries = Object.values(levels)
    if (!row) continue
    const alone = entries.length === 1 || is_systemFZ(row.mid)
    const line = alone
      ? []
      : (ApiTool.getAPINodes('HEROHOUGONG', { wenhua: lookup.get_fz_whq({ mid: row.mid }) }) ?? [])
    for (const [place, entry] of entries.entries()) entry.mid ??= alone ? row.mid : line[place]?.id
  }
}

/** The racial skill of a blood line. */
const get_skill_bywh = (line: Cell): Racial | undefined => ApiTool.getAPINode('RACIALSKILL', { daishu: line })

interface RacialSkill {
  id: number
  name: string
  title: string
  desc: string
  hero_id: number
  skill_type: number
}

/** Which text tells a level, counted from 1, and the level that is shown. */
function text_level(skill: Racial, level: number): [text: number, shown: number] {
  if (skill.id === fz_skill.xmgs) {
    const told = [0, 1, 2, 1, 2, 3][level] ?? level
    return [told, told]
  }
  const counted = skill.id === fz_skill.nmhl && level > 0 ? level - 1 : level
  const base = BASE_LEVEL[`${skill.mid}#${counted}`]
  return [base ?? counted, base ?? level]
}

/** Title and text of a racial skill at a level. */
function get_racial_skill(id: Cell, level: number): RacialSkill {
  const skill = get_skill_bywh(lookup.get_fz_whq({ mid: row_of(id)?.mid }))
  const empty = { id: Number(id), name: '', title: '', desc: '', hero_id: 0, skill_type: level }
  if (!skill) return empty
  const [text, skill_type] = text_level(skill, level)
  const shown = { ...empty, id: skill.id, hero_id: skill.mid, skill_type }
  const entry = Object.values(texts_of(skill.id) ?? {})[text - 1]
  if (!entry) return shown
  const owner = skill.id <= fz_skill.xmgs && entry.mid ? ApiTool.getAPINode('HERO', { id: entry.mid })?.hero_name : ''
  const item = segments(skill.value2)[text - 1] ?? ''
  const title = entry.name ?? `${skill.name}·${owner || get_item_name(itemtype.ITEM, item)}`
  return { ...shown, desc: entry.desc, title, name: title }
}

/** Racial skills of consorts. */
export const racial = {
  get_racial_item,
  get_racial_type,
  get_racial_skill,
  get_skill_bywh,
  init_skill_mid,
  /** The number that a limit's key stands for, or -1. */
  get_racial_limit: (key: string): number => LIMITS[key] ?? -1,
}
