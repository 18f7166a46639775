import { chance } from '#core/chance'
import { animations } from '#engine/motion/animations'
import { BasicUI } from '#ui/base/BasicUI'

/** With more than these in the air none is launched. */
const MOST = 4
/** ms: how often the sky is looked at, and the latest launch after that. */
const INTERVAL = 300
const LATEST = 1000
/** Where they burst. */
const SKY = { width: 720, height: 400 }
const COLOURS = ['hong', 'lv', 'zi']

/** Fireworks over its parent, for as long as it is there. */
export class YanHuaUI extends BasicUI<{ yhscale?: number } | undefined> {
  constructor(adata?: { yhscale?: number }) {
    super(adata)
    this.left = 0
    this.right = 0
    this.top = 0
    this.bottom = 0
    this.touchEnabled = false
    this.touchChildren = false
  }

  override pre_init(): void {
    this.schedule()
    this.oz_interval(this.schedule, this, INTERVAL)
  }

  private schedule(): void {
    if (this.numChildren <= MOST) this.oz_time(this.launch, this, chance.next() * LATEST)
  }

  private launch(): void {
    const colour = chance.pick(COLOURS)
    const firework = animations.make('yh', colour)
    if (!firework || !this.inSight || this.numChildren > MOST) return
    const scale = chance.next() * (this.adata?.yhscale ?? 1)
    const place = { x: chance.next() * SKY.width, y: chance.next() * SKY.height, scaleX: scale, scaleY: scale }
    firework.asLoaded = true
    firework.on('complete', () => firework.removeSelf())
    this.addChild(Object.assign(firework, place, { timeScale: 0.5 + chance.next() })).play(colour, 1)
  }
}
