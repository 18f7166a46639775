import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { luggage_for } from '../state/trips'

/** Heroes of nations apart have no line in common: their souls are asked for by quality, those of a consort by name. */
const APART = 4
const QUALITIES = 2
const SOULS = 1

function souls_apart(place: number, line: number): string {
  if (place < QUALITIES) return Tools.format(Lang.hszd006, Lang.cjg0021[APART + place])
  const consort = ApiTool.getAPINode('SYSFZINFO', { wenhua: line })?.feizi_name
  return Tools.format(Lang.hszd007, Tools.get_wh_name(line), consort)
}

/** What may be packed for a nation, a line a kind: how many of it, and what they add. */
export function luggage_rules(nation: number): TextRun[] {
  const { Talent = '', xuetong = 0 } = ApiTool.getAPINode('TRAVELNATION', { nation_id: nation }) ?? {}
  const line = `${Tools.get_wh_name(xuetong)}${Lang.fzxt}${Lang.h0101}${Lang.xx020}`
  const kinds = [line, Lang.youxue013, Lang.youxue011, Lang.youxue012, Lang.youxue022]
  const groups = new Map(luggage_for(nation).map((each) => [`${each.kind}_${each.need}_${each.rate}`, each]))
  return [...groups.values()].flatMap(({ kind, need, rate }, place) => {
    const name = kind === SOULS && Number(Talent) === APART ? souls_apart(place, xuetong) : kinds[kind - 1]
    return [{ text: `${name} ×${need}　` }, { text: `+${rate}%\n`, style: { textColor: colors.green } }]
  })
}
