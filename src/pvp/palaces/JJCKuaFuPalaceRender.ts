import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Point } from '#engine/display/layout'
import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import skin from './JJCKuaFuPalaceRender.skin.xml'

/** A palace on the map, and the guild that holds all of it. */
export interface PalaceTile {
  id: number
  name: string
  holder: string
  /** She has a seat there. */
  me: boolean
  /** No taller than its row, or it would take the taps on the palace behind it. */
  height: number
  force_pos: Point
}

/** Of a tile's height beside its house. */
const WORDS = 56

/** Its house; the first two keep their own hour. */
const HOUSES: Readonly<Record<number, string>> = {
  1: 'palace_png?time:day',
  2: 'palace_png?time:night',
  3: 'pagoda_png',
  4: 'temple_png',
  5: 'hall_png',
  6: 'gate_png',
  7: 'pavilion_png',
  8: 'teahouse_png',
  9: 'forge_png',
  11: 'garden_png',
  12: 'arena_png',
}

export class JJCKuaFuPalaceRender extends row(skin)<PalaceTile> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, holder, me, height } = this.data
    const house = HOUSES[id] ?? 'hall_png'
    this.house_p.source = `house-${house}${house.includes('?') ? '' : AppConfig.get_time_wish()}`
    this.height = height
    this.house_p.width = this.house_p.height = height - WORDS
    this.name_t.text = name
    write_line(this.holder_t, holder)
    this.holder_g.visible = !!holder
    this.own_g.visible = me
    if (me) this.tx_ui.show({ avatar: retrv('GameProxy').user_avatar })
  }
}
