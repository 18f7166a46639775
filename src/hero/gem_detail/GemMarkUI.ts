/*
 * Compares the current level of a gem's wings or stamp with the next one and sets up the step that
 * raises it. mark_field names the field that holds the level, and is_wing picks the sums, the
 * texts and the request, so both kinds share one path. Nothing is stored between calls: fresh_pop
 * derives everything from the record it is given.
 */
import { keyOf } from '#core/battle/attr/keys'
import { gem_stamp_add, gem_wing_add } from '#core/battle/power/sources/gems'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { is_wing, mark_field, mark_ladder } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './GemMarkUI.skin.xml'

/** Asks for a level of the wings, or of the stamp. */
export const mark_request = (gem: GemRecord, level: number) =>
  is_wing(gem)
    ? ({ t: OZ_NETS.CS_WING_LV, gem_id: gem.id, level } as const)
    : ({ t: OZ_NETS.CS_GEM_STAMP_LVUP, gem_id: gem.id, level } as const)

/** The level of a gem's wings or stamp. */
export class GemMarkUI extends widget(skin) {
  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    const { info } = shown
    const field = mark_field(info)
    const ladder = mark_ladder(info)
    const level = info[field]
    const rises = level < ladder.top
    // Works on a copy whose level field is replaced, so the shown record stays untouched. At level
    // 5 of 10, adds(5) stands against adds(6); at the top the second column is undefined.
    const adds = (at: number) => {
      const gem = { ...info, [field]: at }
      const sums = is_wing(info) ? gem_wing_add(gem) : gem_stamp_add(gem)
      return Object.fromEntries(Object.entries(sums).map(([id, value]) => [keyOf(id), value]))
    }
    this.compare.set_data({
      lines: attr_lines(adds(level), rises ? adds(level + 1) : undefined),
      names: [`${level}${Lang.ji}`, rises ? `${level + 1}${Lang.ji}` : undefined],
      of: info.id,
    })
    this.step.set_data({
      ladder,
      level,
      request: (to) => mark_request(info, to),
      label: is_wing(info) ? Lang.wing08 : Lang.wing01,
      top: is_wing(info) ? Lang.wing12 : Lang.stamp05,
      judge: 'server',
      one_key: {
        short: Lang.wing11,
        open: (c_max) => Tools.pop_view('WingSJConfirmAlert', { id: info.id, level, c_max }),
      },
    })
  }
}
