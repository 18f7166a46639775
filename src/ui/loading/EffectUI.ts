/*
 * Plays a loading animation through start, wait and end, moving on only when a round is complete.
 * A request to hide is merely noted, and the next finished round leads to the end phase. After
 * that, or when the animation can't be had, 'over' tells the owner to remove the view. An order
 * without an animation shows a waiting picture after a delay.
 */
import { chance } from '#core/chance'
import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { ANI_NAME, LOAD_DG } from '#core/names/views'
import type { LoadAni } from '#core/preload/view_order'
import type { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import skin from './EffectUI.skin.xml'
import type { LoadingUI } from './LoadingUI'

const { START, WAIT, END } = ANI_NAME

/** Animations with slots whose pictures are chosen for their end: how many slots, and pictures for each. */
const SLOTS: Readonly<Record<string, { slots: number; pictures: number }>> = { zjxin: { slots: 2, pictures: 5 } }

/** What is there within so many ms needs no word about it. */
const SOON = 500
const BLOOMS = 3

/**
 * The common loading view: the animation that the order names, in three phases; else nothing, and after a while the
 * empress, who waits too.
 */
export class EffectUI extends widget(skin)<LoadAni> implements LoadingUI {
  private animation: Animation | null = null
  /**
   * Empty once everything has been played; `hide_self` then answers 3.
   */
  private phase: string = START
  private end_wanted = false

  override pre_init(): void {
    if (this.adata.loadAni) void this.open(this.adata.loadAni)
    else this.oz_time(this.show_patience, this, SOON)
  }

  hide_self(): 1 | 2 | 3 {
    if (!this.adata.loadAni || !this.phase) return 3
    if (this.end_wanted) return 1
    // This may come while the animation is still loading. The start phase is then played once and
    // the end follows directly, without the wait phase.
    this.end_wanted = true
    return 2
  }

  setProgress(): void {}

  private async open(name: string): Promise<void> {
    const animation = await this.as_dragon(name)
    // The view may have been removed during the load.
    if (this.is_gone) return
    if (!animation) {
      this.finish()
      return
    }
    this.animation = this.addChild(animation)
    this.oz_evter(animation, 'loop', this.next_phase)
    const rising = name === LOAD_DG.ZHAOJIAN
    Object.assign(animation, rising ? { bottom: 0, timeScale: 3 } : { verticalCenter: 0 }, { horizontalCenter: 0 })
    if (rising) this.addChildAt(Object.assign(new Picture('zhaojianbg_png'), { horizontalCenter: 0, bottom: 0 }), 0)
    animation.play(START, 1)
  }

  /** At the end of each round of the animation. */
  private next_phase(): void {
    if (this.phase === END) this.finish()
    else if (this.end_wanted) this.play_end()
    else if (this.phase === START) {
      this.phase = WAIT
      // 0 repeats without end, so `next_phase` is called after every round and can see that the
      // end is wanted.
      this.animation?.play(WAIT, 0)
    }
  }

  private play_end(): void {
    const { loadAni = '', slot } = this.adata
    const { slots = 0, pictures = 1 } = SLOTS[loadAni] ?? {}
    // One draw serves all slots for which the order names no picture.
    const any = chance.below(pictures)
    for (let place = 0; place < slots; place++) this.animation?.choose(`var_slot${place + 1}`, slot?.[place] ?? any)
    this.phase = END
    this.animation?.play(END, 1)
  }

  private finish(): void {
    this.phase = ''
    // The notice goes out before 'over', whose listener may take this view away.
    if (this.adata.wait) notice(OZ_NOTICE.SHOW_CHANGE)
    this.emit('over')
  }

  private show_patience(): void {
    const { patience_g, bloom_g, empress_g } = this
    const empress = this.oz_dragon('role1')
    if (empress) empress_g.addChild(Object.assign(empress, { scaleX: 0.36, scaleY: 0.36 })).play('idle')
    for (let place = 0; place < BLOOMS; place++) {
      const bloom = bloom_g.addChild(new Picture('bloom_png'))
      const after = place * 300
      this.oz_tween(bloom, { loop: true })
        .set({ alpha: 0.25 })
        .wait(after)
        .to({ alpha: 1 }, 300)
        .wait(1200 - after)
        .to({ alpha: 0.25 }, 300)
    }
    patience_g.visible = true
    patience_g.alpha = 0
    this.oz_tween(patience_g).to({ alpha: 1 }, 200)
  }
}
