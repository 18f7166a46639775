import { oz_log } from '#core/log'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { type GuideEvent, type GuideStep, wait_after } from './steps'

/** A step whose end is awaited. Its wait text holds what is still missing. */
interface Awaited extends Omit<GuideStep, 'wait'> {
  wait: string
  wait_count: number
}

/** The steps of the row that is played: shown one at a time, tapped, and maybe awaited. */
export abstract class GuideSteps {
  /** Those that are still to come. */
  c_steps: GuideStep[] | undefined
  /** The one that is shown, until the player has tapped it. */
  c_step: GuideStep | undefined
  wait_obj: Awaited | undefined
  private tapped: GuideStep | undefined

  /** Shows what comes next. */
  abstract get_guide(): void
  /** The row is done. */
  abstract next_guide(): void

  get left_guide_step(): number {
    return this.c_steps?.length ?? 0
  }

  /** The player has tapped the step: it is done, or its end is awaited from now on. */
  tap_step(step: GuideStep): void {
    this.c_step = undefined
    this.tapped = step
    if (step.wait) this.set_wait_obj(step)
  }

  set_wait_obj(step: GuideStep): void {
    this.wait_obj = { ...step, wait_count: 0 }
  }

  /** Something happened that a step may wait for. */
  check_net_wait(event: GuideEvent): void {
    const { wait_obj } = this
    if (!OZ_MARK.IN_GUIDE || !wait_obj) return
    const wait = wait_after(wait_obj.wait, event)
    if (wait !== wait_obj.wait) wait_obj.wait_count++
    if (wait) wait_obj.wait = wait
    else this.end_wait()
  }

  /** What the step waited for is there, or will not come any more. */
  end_wait(): void {
    const { wait_obj } = this
    if (!wait_obj) return
    const [key, , asks = 1] = wait_obj.wait.split('|')
    this.wait_obj = undefined
    fronts.notice(OZ_NOTICE.SET_GUIDE_SHOW, true)
    if (wait_obj.next) this.next_guide()
    else if (key === 'fix' || Number(asks) >= 1) this.get_guide()
  }

  /** What the tapped step was to bring has failed: it shows again. */
  repeat_step(): void {
    this.wait_obj = undefined
    this.c_step = this.tapped
    this.get_guide()
  }

  /** The same where the step's view has closed meanwhile: the row leads there again. */
  repeat_row(): void {
    this.forget()
    this.get_guide()
  }

  /** The control of the shown step does not come: on to the next one. */
  pass_step(): void {
    oz_log(`The guide points at nothing: ${this.c_step?.scene} ${this.c_step?.touchrect}`, 'error')
    this.c_step = undefined
    this.get_guide()
  }

  protected forget(): void {
    this.c_steps = this.c_step = this.wait_obj = this.tapped = undefined
  }
}
