import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { luggage_for } from '../state/trips'

/** Heroes of nations apart have no line in common: their souls are asked for by quality. */
const APART = 4
const SOULS = 1

/** What may be packed for a nation, a line a kind: how many of it, and what they add. */
export function luggage_rules(nation: number): TextRun[] {
  const { Talent = '', xuetong = 0 } = ApiTool.getAPINode('TRAVELNATION', { nation_id: nation }) ?? {}
  const line = `${Tools.get_wh_name(xuetong)}${Lang.fzxt}${Lang.h0101}${Lang.xx020}`
  const kinds = [line, Lang.youxue013, Lang.youxue011, Lang.youxue012, Lang.youxue022]
  const groups = new Map(luggage_for(nation).map((each) => [`${each.kind}_${each.need}_${each.rate}`, each]))
  return [...groups.values()].flatMap(({ kind, need, rate }, place) => {
    const souls = kind === SOULS && Number(Talent) === APART
    const name = souls ? Tools.format(Lang.hszd006, Lang.cjg0021[APART + place]) : kinds[kind - 1]
    return [{ text: `${name} ×${need}　` }, { text: `+${rate}%\n`, style: { textColor: colors.green } }]
  })
}
