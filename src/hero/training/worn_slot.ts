/*
 * Builds the data of one gear slot for a hero: the worn piece if there is one, the look of the
 * slot and what a tap does. A tap opens the worn piece, or else the list of the line, provided the
 * function is open.
 */
import { jqeq } from '#core/names/gear'
import { MODULE_NAME } from '#core/names/modules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GearSlot } from '#hero/common/GearSlotUI'
import { type GearFront, JQ_FRONT } from '#hero/common/gear_fronts'
import { worn_by } from '#hero/state/gear/wearing'
import type { HeroRecord } from '#hero/state/record'

/** The piece that a hero wears of a line, and the way to it or to the list. */
export function worn_slot(line: GearFront, hero: HeroRecord): GearSlot {
  const own = line.own()
  const info = worn_by(own, hero.mid)
  // Counts pieces owned by anyone in the line, worn or not. It greys the slot and picks the type
  // with which the list opens.
  const has = Object.keys(own.infos).length > 0
  const locked = !Tools.check_fun_open(MODULE_NAME.zhanfa, false)
  const act = (): void => {
    if (locked && line === JQ_FRONT) Tools.float(Lang.jq08)
    if (!Tools.check_fun_open(MODULE_NAME.zhanfa)) return
    if (info) Tools.pop_view(line.views.worn, { info })
    else Tools.pop_view(line.views.list, { type: has ? jqeq.zb : jqeq.yl })
  }
  // With nothing worn, type, id and star are left out altogether.
  return {
    ...(info && { type: line.item, id: info.id, star: info.star }),
    locked,
    grayfy: !has,
    word: Lang.worn_names[line.key],
    act,
    tishi: !locked && Tools.get_tishi(`bbu_battle_${hero.id}_${line.key}`),
  }
}
