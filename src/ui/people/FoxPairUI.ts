/*
 * Shows one side of a fox pair at a time, swapping at a fixed interval. Each swap starts a coming
 * or a going clip, and the end of that clip decides what follows: the comer goes on to its staying
 * clip, the goer is hidden.
 */
import type { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { BasicUI } from '#ui/base/BasicUI'

/** How long one of them stays. */
const TURN = 8000
const CLIPS = { come: 'cxian', stay: 'zding', go: 'xshi' }
const MALE = 'nanhu'
const FEMALE = 'nvhu'

/** Two foxes who take turns: he, and she, whose third figure is another for each of them. `adata`: its number. */
export class FoxPairUI extends BasicUI<number> {
  /**
   * Flipped before it is read, so the first turn is his.
   */
  private his_turn = false
  private foxes: readonly Animation[] = []

  static readonly can_be_shown = (): boolean => animations.has(MALE)

  override pre_init(): void {
    const foxes = [MALE, FEMALE, FEMALE + this.adata].map((name) => this.make(name))
    // If one animation is lacking, no turns start at all.
    if (!foxes.every((fox) => fox !== null)) return
    this.foxes = foxes
    this.take_turns()
    // The first turn has just told both females to leave, though they never came.
    for (const fox of foxes.slice(1)) fox.visible = false
    this.oz_interval(this.take_turns, this, TURN)
  }

  private make(name: string): Animation | null {
    const fox = animations.make(name)
    if (!fox) return null
    const scale = name === MALE ? 1.4 : 1.2
    const x = name === MALE || name === FEMALE ? 360 : 336
    fox.name = name
    fox.x = x
    fox.verticalCenter = 0
    fox.scaleX = scale
    fox.scaleY = scale
    this.oz_evter(fox, 'complete', () => this.next_clip(fox))
    return this.addChildAt(fox, 0)
  }

  private take_turns(): void {
    this.his_turn = !this.his_turn
    for (const fox of this.foxes) {
      const comes = (fox.name === MALE) === this.his_turn
      // Whoever left last time was hidden when the clip ended.
      fox.visible = true
      if (comes) this.setChildIndex(fox, this.numChildren - 1)
      fox.play(comes ? CLIPS.come : CLIPS.go, 1)
    }
  }

  private next_clip(fox: Animation): void {
    if (fox.current === CLIPS.go) fox.visible = false
    else if (fox.current === CLIPS.come) fox.play(CLIPS.stay, 0)
  }
}
