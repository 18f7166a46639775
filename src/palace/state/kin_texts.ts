/** Attributes and skills of a child or consort, as lines. */
import { get_zn_main_attr_val, get_zn_side_attr_val } from '#core/battle/power/sources/attendants'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'
import type { TextRun } from '#engine/text/look'
import type { Person } from './records'

/** What a record and a list's copy of it both have. */
type Gifted = Pick<Person, 'meili' | 'mainAttribute' | 'sideAttribute' | 'side_attribute' | 'skill' | 'skill_level'>

const MAIN = 0xd25d86
const RARE = 0xf72b26
const UNTRAINED = 0xffea22
/** The type of the side attributes that everybody has. */
const COMMON = 2

const seed = (id: number | string) => ApiTool.getAPINode('ATTRIBUTE_SEED', { id })
const main_seed = (who: Gifted) => seed(who.mainAttribute || 1)
/**
 * The value is a fraction: 0.125 becomes "12.50%".
 */
const main_value = (who: Gifted): string => `${(get_zn_main_attr_val(who) * 100).toFixed(2)}%`
const side_values = (who: Gifted) => Object.entries(get_zn_side_attr_val(who))

/**
 * The main attribute comes first, then the sides, then the extra one from `side_attribute`. An id
 * without a table row is dropped, since its `att` could not be told.
 */
export function get_zn_attr_prop(who: Gifted): { type: string; txt: string | number }[] {
  // "7_30" gives id "7" and amount "30". An empty text splits into one empty id, which is falsy,
  // so no extra line is added.
  const [extra, amount = 0] = who.side_attribute.split('_')
  const sides = [...side_values(who), ...(extra ? [[extra, amount] as const] : [])]
  const lines = [[main_seed(who), main_value(who)] as const, ...sides.map(([id, value]) => [seed(id), value] as const)]
  return lines.flatMap(([row, txt]) => (row ? { type: row.att, txt } : []))
}

/**
 * With `show_all` false only the main attribute and the COMMON sides are left. `side_attribute` is
 * not read here, unlike in `get_zn_attr_prop`.
 */
export function get_zn_attr_text(who: Gifted, textColor = MAIN, show_all = true): TextRun[] {
  const main = { text: `${main_seed(who)?.name ?? ''}: +${main_value(who)}`, style: { textColor } }
  const sides = side_values(who).flatMap(([id, value]): TextRun[] => {
    const row = seed(id)
    const text = `${row?.name}: +${value}`
    if (row?.type === COMMON) return [{ text }]
    // A side without a row ends here, so its "undefined" name never reaches the view.
    return row && show_all ? [{ text, style: { textColor: RARE } }] : []
  })
  // The main run shifts the sides by one, so the last place equals `sides.length`: with two sides,
  // places 0 and 1 get a line break and 2 does not.
  return [main, ...sides].map((run, place) => (place < sides.length ? { ...run, text: `${run.text}\n` } : run))
}

/**
 * The number shown is the slot's own, so a skill without a row leaves a gap. A level that is 0 or
 * absent gets the UNTRAINED colour.
 */
export const get_zn_skill_text = ({ skill, skill_level }: Gifted): TextRun[] =>
  skill.flatMap((id, slot) => {
    const row = ApiTool.getAPINode('ZINVSKILL', { id })
    const level = skill_level[slot]
    const textColor = level ? colours.get_skill_color(level) : UNTRAINED
    return row ? { text: `${Lang.jineng}${slot + 1}：${row.name}\n`, style: { textColor } } : []
  })
