import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { mark_field } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemFaceUI.skin.xml'

/** A gem with its level, its stars and who wears it: the face of every cell of one. */
export class GemFaceUI extends widget(skin) {
  set_data(gem: GemRecord, dotted?: unknown): void {
    const { equip_gem, quality, level, star, mid, refine_level } = gem
    const marks = gem[mark_field(gem)]
    this.when_ready(() => {
      const lines = [refine_level && `${Lang.gem_badges.refined}${refine_level}`]
      lines.push(marks && `${Lang.gem_badges[mark_field(gem)]}${marks}`)
      this.raised_t.text = lines.filter(Boolean).join('\n')
      this.cell.data = { type: itemtype.GEM, id: equip_gem, level, star, dotted }
      this.wearer.visible = !!mid
      if (mid) this.wearer.set_data(mid, quality)
    })
  }
}
