import { AttrTools } from '#core/battle/AttrTools'
import { type AttrObject, isAttribute } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { step_of } from '#hero/state/skin_tracks'
import type { CompareLine } from '#ui/growth/CompareRender'
import { colors } from '#ui/theme/colors'

/** A royal skin's name tells its advance, by a colour and the steps above it. */
export function skin_title(hero: HeroRecord, id: number, name: string): { text: string; textColor: number } {
  const advance = Tools.check_royal_skin(id) ? step_of('advance', hero, id) : 0
  if (!advance) return { text: name, textColor: colors.ink }
  const [tier, step] = Tools.cal_hero_scxz_cornow(advance)
  return { text: `${name}+${step - 1}`, textColor: Tools.cal_item_cor(tier + 1) }
}

/** Its level and refinement; nothing for a skin that does not grow. */
export function skin_steps(hero: HeroRecord, id: number): string {
  const level = Tools.check_royal_skin(id) ? step_of('lvup', hero, id) : 0
  return level ? `${Lang.dji}${level} ${Tools.get_pjjl(step_of('refine', hero, id)).desc}` : ''
}

type Columns = Readonly<Record<string, Cell>> | AttrObject

/** A line for each attribute among the columns. Those that end in "_ALL" serve every hero. */
export const skin_lines = (now: Columns = {}, next?: Columns): CompareLine[] =>
  Object.keys(now).flatMap((column) => {
    const key = column.replace('_ALL', '')
    if (!isAttribute(key) || !Number((next ?? now)[column])) return []
    const name = (key === column ? '' : Lang.xz002) + AttrTools.getAttrName(key)
    return { name, now: Number(now[column]), next: next && Number(next[column]) }
  })
