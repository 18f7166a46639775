import { Lang } from '#core/tables/Lang'
import { is_ready, step_standing } from '#core/tools/claims'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { TrackRender, type TrackStep } from './TrackRender'
import skin from './TrackUI.skin.xml'

/** The steps of a pass or a fund, in their order. Its layout gives it its size. */
export class TrackUI extends widget(skin) {
  free_head: string = Lang.acty102_10
  paid_head: string = Lang.acty102_11

  private steps: readonly TrackStep[] = []
  private unlock: Action | undefined

  override pre_init(): void {
    this.list.renderer = TrackRender
    this.oz_evter(this.paid_b, 'touchTap', () => this.lock_p.present && act(this.unlock))
  }

  /** `unlock` is what a tap on the head of the paid side does while that is locked. */
  set_data(steps: readonly TrackStep[], unlock?: Action): void {
    this.when_ready(() => {
      const first = !this.steps.length
      const several = steps.map(step_standing).filter(is_ready).length > 1
      this.steps = steps
      this.unlock = unlock
      this.currentState = steps.some(({ paid }) => paid) ? '' : 'free'
      this.lock_p.present = steps.some(({ paid }) => paid && !paid.bought)
      this.list.data = steps.map((step, index) => {
        const next_reached = (steps[index + 1] ?? step).reached
        return { ...step, next_reached, others_ready: several }
      })
      if (first) this.show_current()
    })
  }

  /** Scrolls to the first step that is ready, or else the last that is reached: at first by itself, later for another tier. */
  show_current(): void {
    this.when_ready(() => {
      const { list, steps } = this
      const ready = steps.map(step_standing).findIndex(is_ready)
      const current = ready < 0 ? steps.findLastIndex(({ reached }) => reached) : ready
      list.onceShown(() => list.scrollTo(Math.max(0, current)))
    })
  }
}
