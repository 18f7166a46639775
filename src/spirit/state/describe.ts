/** The growth, fates and skills of a spirit in words. */
import { attr_gains, getAttrName } from '#core/battle/attr/display'
import { getsx } from '#core/battle/attr/strings'
import { get_talent } from '#core/battle/lookup'
import { get_skill_desc } from '#core/battle/skill_text'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { spirits } from '#core/tools/spirits'
import { texts } from '#core/tools/texts'
import type { ElfRecord } from './record'

/** Without an id it is empty. */
export interface SkillCell {
  id?: number
  /**
   * The level of the spirit, not one of the skill's own.
   */
  lvl?: number
  scale?: number
  /** Without its name. */
  notype?: boolean
}

interface SkillOptions extends Pick<SkillCell, 'scale' | 'notype'> {
  /** Empty cells fill the list up to this length. */
  len?: number
  /** False: the ultimate comes last. */
  reverse?: boolean
}

/**
 * Filled cells come first, then blanks up to `len`. Three passive skills make 5 cells, so the
 * default of 16 adds 11 blanks; a longer list is not cut.
 */
export function get_elf_skill_list(
  { ult_skill, special_skill, passive_skill, level }: ElfRecord,
  { scale, notype = false, len = 16, reverse = true }: SkillOptions = {},
): SkillCell[] {
  const empty = { scale: scale || 1, notype }
  // Only the ultimate and the special skill change places; the passive ones keep their order
  // either way.
  const ids = reverse ? [ult_skill, special_skill, ...passive_skill] : [...passive_skill, special_skill, ult_skill]
  // An id of 0 still takes up a cell, so the skills after it do not move.
  const cells = ids.map((id) => (id > 0 ? { ...empty, id, lvl: level } : empty))
  // The blanks are all one object, so a cell must not be changed in place. `Math.max` matters when
  // there are more cells than `len`, as a negative array length throws.
  return [...cells, ...Array<SkillCell>(Math.max(0, len - cells.length)).fill(empty)]
}

export const get_ly_attr_desc = ({ growth }: ElfRecord): { key: string; txt: string; value: number }[] =>
  Object.entries(growth).map(([key, value]) => ({ key, txt: getAttrName(key), value }))

/** What a skill that can be learnt does in battle at its first level, the only one of a passive skill. */
export function effect_text(id: number): string {
  const own = ApiTool.getAPINode('ELFSKILLEFFECT', { id })
  const told = own && get_skill_desc(own.desc, String(own.effect))
  return told ? texts.format(told.desc, ...told.strS) : ''
}

export function get_passive_desc(row: Row<'ELFPASSIVE'>): { name: string; desc: string } {
  const { name = '', text } = row
  const gains = attr_gains(getsx(row.effect_textjoin)).join(',')
  // Either line may be empty and is then filtered out, which avoids a blank line.
  const lines = [text ? `${text}：${gains}` : gains, effect_text(row.id)]
  return { name, desc: lines.filter(Boolean).join('\n') }
}

const BY_SKILLS = 0
const BY_LEVEL = 1
const BY_SHINE = 2
const EARTHLY = 5

function condition_of({ skill_passive, level, Talent, transfer }: Row<'ELFFATE'>): string {
  // The first match wins: passive skills, then level, then talent. Talent 6 with `transfer` 0
  // takes row 3 of `Lang.lyfate`, with `transfer` 1 row 4; talent 5 or less takes row 2.
  const kind = skill_passive ? BY_SKILLS : level ? BY_LEVEL : Talent > EARTHLY ? BY_SHINE + 1 + transfer : BY_SHINE
  return texts.format(Lang.lyfate[kind] ?? '', skill_passive || level)
}

export const elf_fate_arr = (spirit: ElfRecord): { title: string; open: boolean; condition: string; gain: string }[] =>
  (ApiTool.getAPINodes('ELFFATE', { Talent: get_talent(spirit.mid) }) ?? []).map((row) => {
    // `Add_num` and `Add_type` run in parallel: in "5|10" the 10 belongs to the second attribute.
    // Both need the same number of parts.
    const values = String(row.Add_num).split('|')
    const gains = row.Add_type.split('|').map((key, place) => `${getAttrName(key)}${Lang.zjia}${values[place]}`)
    const open = spirits.check_elf_fate(spirit, row)
    return { title: row.title, open, condition: condition_of(row), gain: gains.join(',') }
  })

const ACTIVE = 1
const PASSIVE = 3

/** The items that teach a skill. */
export const elf_skill_books = (): number[] =>
  ApiTool.getAPI('ELFSKILLEFFECT').flatMap(({ id, type }) => {
    // Skills of other types have no table here and add nothing to the list.
    const table = type === ACTIVE ? 'ELFACTIVE' : type === PASSIVE ? 'ELFPASSIVE' : undefined
    // A missing row or an `equip_id` of 0 becomes an empty list, which `flatMap` drops.
    return (table && ApiTool.getAPINode(table, { id })?.equip_id) || []
  })
