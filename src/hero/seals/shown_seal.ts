import { AttrTools } from '#core/battle/AttrTools'
import { getatt } from '#core/battle/attr/strings'
import { get_soul_info } from '#core/battle/lookup'
import { seal_add } from '#core/battle/power/sources/seals'
import { retrv } from '#core/facade/proxies'
import { fyin_type } from '#core/names/gear'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { guild_war } from '#guild/state/seasons/wars'
import {
  EMPTY_SEAL,
  SEAL_LINES,
  type SealLine,
  type SealRules,
  seal_ids,
  seal_rules,
} from '#hero/state/gear/seal_lines'
import type { HeroRecord, Seal } from '#hero/state/record'

/** Which seal of the hero who is trained. */
export interface SealParam {
  type: fyin_type
  item: { id: number }
}

export interface HeldSeal {
  hero: HeroRecord
  line: SealLine
  rules: SealRules
  seal: Seal
}

export function held_seal({ type, item: { id } }: SealParam): HeldSeal | undefined {
  const hero = retrv('HeroProxy').get_chero_info()
  const line = SEAL_LINES[type]
  return hero && { hero, line, rules: seal_rules(line, id, hero.mid), seal: hero[line.field][id] ?? EMPTY_SEAL }
}

/** Its place among the seals of its kind, as requests and names count it. */
export const place_of = ({ hero, line }: HeldSeal, id: number): number => seal_ids(line, hero).indexOf(id) + 1

const NAMES = {
  [fyin_type.hshi]: () => Lang.hshi,
  [fyin_type.bs]: () => Lang.fybs02,
  [fyin_type.holy]: () => Lang.fybs002,
}

export function seal_name({ type, item: { id } }: SealParam, juexing = 0): string {
  const name = type === fyin_type.rjue ? ApiTool.getAPINode('SOUL', { id })?.note : NAMES[type]()[id - 1]
  return juexing ? `${Lang.scfy013}${name}+${juexing}` : String(name)
}

const FORMS = { [fyin_type.rjue]: 'seal', [fyin_type.hshi]: 'ore', [fyin_type.bs]: 'crystal', [fyin_type.holy]: 'star' }
const DYES = ['jade', 'blue', 'red', 'brown', 'purple', 'gold', 'ice', 'silver']

/** Its colour follows its number; the two rare ones come after the common six. */
export const seal_picture = ({ type, item: { id } }: SealParam): string =>
  `thing-${FORMS[type]}_png?dye:${DYES[(id > 10 ? id - 5 : id) - 1] ?? 'jade'}`

/** What it gives, a line for each attribute. */
export function seal_effect({ type, item: { id } }: SealParam, level: number, juexing: number): string {
  const { table } = SEAL_LINES[type]
  if (!table)
    return Tools.format(
      ApiTool.getAPINode('SOUL', { id })?.desc.replaceAll('|', '\n'),
      ...get_soul_info(id, level).value_arr,
    )
  if (!level) return table === 'HSHI' ? Lang.hshi4 : Lang.fybs01
  const gains = Object.entries(seal_add(table, id, level, juexing)).map(([key, value]) =>
    Tools.format(Lang.hshi1, AttrTools.getAttrName(key), AttrTools.attrshow(key, value)),
  )
  return [...gains, ...(table === 'SOULHOLY' ? war_gains(id, level) : [])].join('\n')
}

/** What a holy seal adds in the war of the four guardians only. */
function war_gains(id: number, level: number): string[] {
  const row = ApiTool.getAPINode('SOULHOLY', { id: level })
  const added = getatt(id === 1 ? row?.sszf_AttactSpeed : row?.sszf_HP)
  return Object.entries(added).map(
    ([key, value]) =>
      `${Lang.uniontrail160[guild_war.sszf]}${AttrTools.getAttrName(key)}:${AttrTools.attrshow(key, value)}%`,
  )
}

/** Requests name a seal by the field of its kind. */
export const seal_address = (held: HeldSeal, { type, item: { id } }: SealParam) => ({
  [held.line.id]: id,
  mid: held.hero.mid,
  ...(type === fyin_type.rjue && { id: place_of(held, id), type: 2 }),
})
