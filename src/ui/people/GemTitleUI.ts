import type { Id } from '#core/Main'
import { animations } from '#engine/motion/animations'
import { widget } from '#ui/base/view'
import skin from './GemTitleUI.skin.xml'

/** Levels whose title is an animation, and its clip where it has several. */
const MOVING: Readonly<Record<number, readonly [name: string, clip?: string]>> = {
  4: ['zpmpai', 'mp1'],
  5: ['lhcqin'],
  6: ['zpmpai', 'mp2'],
  7: ['zpmpai', 'mp3'],
  8: ['tmsgui'],
  9: ['cszzi'],
  10: ['jjzxin'],
}
const HIGHEST = 10
/** Plays around the pictures of all titles beyond. */
const GLORY = ['cgchenghao'] as const

/** The title that a player has earned with her gems, by its level. */
export class GemTitleUI extends widget(skin)<Id | undefined> {
  constructor(level?: Id) {
    super(level)
    if (level !== undefined) this.set_data(level)
  }

  set_data(level: Id): void {
    const number = Number(level)
    const [name = '', clip] = number > HIGHEST ? GLORY : (MOVING[number] ?? [])
    this.when_ready(() => {
      this.tip_g.removeChildren()
      const effect = name ? animations.make(name) : null
      this.zpch_p.source = effect && number <= HIGHEST ? '' : `zpch_${number}_png`
      const middle = { x: this.tip_g.width / 2, y: this.tip_g.height / 2 }
      if (effect) this.tip_g.addChild(Object.assign(effect, middle)).play(clip, 0)
    })
  }
}
