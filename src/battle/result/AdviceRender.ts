import { AppConfig } from '#core/config/AppConfig'
import { oz_game_mode } from '#core/names/views'
import { row } from '#ui/base/view'
import { go, is_locked, type Way } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './AdviceRender.skin.xml'

export interface Advice {
  name: string
  picture: string
  way: Way
  /** Something can be done there at once. */
  due?: boolean
}

/** On the edge of the round picture, which is narrower than the name below it. */
const CORNER = { right: 16, top: -2 }

/** One way to grow stronger. */
export class AdviceRender extends row(skin)<Advice> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      const way = this.data?.way
      if (!way) return
      if (!is_locked(way)) AppConfig.game_mode = oz_game_mode.normal
      go(way)
    })
  }

  override oz_dataChanged(): void {
    oz_grayfy(this, !this.data || !is_locked(this.data.way))
    set_tishi(this, !!this.data?.due, CORNER)
  }
}
