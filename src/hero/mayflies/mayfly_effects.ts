import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { level_rows } from '#hero/state/awakening/mayfly_rules'
import type { Stage } from '#ui/growth/StagesUI'
import { colors } from '#ui/theme/colors'

/** Which text tells that the chance, the count or the strength has grown. */
const GROWN = [2, 3, 1]

/** What a mayfly does in battle from which level on: the first line tells it whole, the others what has grown. */
export function level_effects(mayfly_mid: number): Stage[] {
  const rows = level_rows(mayfly_mid).filter(({ effect }) => effect)
  const numbers = rows.map(({ effect }) => String(effect).split('#').map(Number))
  return rows.map(({ level: at }, place) => {
    const now = numbers[place] ?? []
    const before = numbers[place - 1] ?? now
    const grown = GROWN.findLast((_, part) => (now[part] ?? 0) > (before[part] ?? 0)) ?? place
    const text = Tools.format(Lang.mayfly11[place ? grown : 0] ?? '', ...now)
    const hint = place ? Tools.format(Lang.mayfly12[1], at) : Lang.mayfly12[0]
    return { at, text: Tools.setKeywordColor2(text, [colors.green]), hint }
  })
}

/** What all mayflies together reach. */
export const achievements = (): Stage[] =>
  ApiTool.getAPI('MAYFLYTL').map(({ level: at, text }, place) => ({
    at,
    text,
    hint: Tools.format(place ? Lang.mayfly41 : Lang.mayfly40, at),
  }))
