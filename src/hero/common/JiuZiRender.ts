import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import skin from './JiuZiRender.skin.xml'

const TOP = 6

/** One of the nine words: grey before its first level, with a star for each further one. */
export class JiuZiRender extends row(skin)<{ id: number; level: number; scale?: number }> {
  override oz_dataChanged(): void {
    const { id = 1, level = 0, scale = 1 } = this.data ?? {}
    this.di_p.source = `round-${level ? (level < TOP ? 4 : TOP) : 1}_png`
    this.zi_t.text = Lang.h0092[id - 1] ?? ''
    this.xji.init_multiui({ num: Math.max(0, level - 1), total: TOP - 1 })
    this.scaleX = this.scaleY = scale
  }

  show_jf(): void {
    void flash(this)
  }
}
