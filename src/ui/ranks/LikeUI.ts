import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { play_then } from '#ui/base/play_then'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import skin from './LikeUI.skin.xml'

export interface Likes {
  count: unknown
  /** Whose they are. When she has just given one, it bursts. */
  of: Id | undefined
  may?: boolean | undefined
  /** Without it there is only the count. */
  like?: Action | undefined
  /** The event is over. */
  closed?: boolean | undefined
}

const LARGE = 1.2
const BEAT = 600
/** Counts have word units from here on. */
const SHORT = 1e4

/** How often somebody was liked, and the way to do so. The heart beats while she may. */
export class LikeUI extends widget(skin) {
  private shown: Likes | undefined

  override pre_init(): void {
    this.oz_evter(this.like_b, 'touchTap', this.tap)
  }

  set_data(likes: Likes): void {
    this.when_ready(() => {
      const { heart_g, like_b } = this
      const before = this.shown
      const free = likes.may && !likes.closed
      this.shown = likes
      this.count_t.text = amount_text(likes.count, SHORT)
      like_b.touchEnabled = !!likes.like
      oz_grayfy(like_b, !likes.like || free)
      this.oz_remove_tween(heart_g)
      heart_g.scaleX = 1
      heart_g.scaleY = 1
      if (likes.like && free)
        this.oz_tween(heart_g, { loop: true })
          .to({ scaleX: LARGE, scaleY: LARGE }, BEAT, 'sineBoth')
          .to({ scaleX: 1, scaleY: 1 }, BEAT, 'sineBoth')
      if (before?.may && !likes.may && before.of === likes.of && Number(likes.count) > Number(before.count))
        play_then(this, { name: 'dzxg', on: heart_g }, () => {})
    })
  }

  private tap(): void {
    const { like, may, closed } = this.shown ?? {}
    if (closed) Tools.float(Lang.xscb16)
    else if (may) act(like)
    else Tools.float(Lang.xscb14)
  }
}
