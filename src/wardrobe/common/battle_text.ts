import { getatt2 } from '#core/battle/attr/strings'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** What a talent star of a beast brings its side in battle; empty without any. */
export function battle_text(battle_add: string | undefined): string {
  const [first] = getatt2(battle_add, { sm: 1 })
  return first ? `${Lang.guard58}：${Tools.format(Lang.guard59, first.show_attr, `${first.value}%`)}` : ''
}
