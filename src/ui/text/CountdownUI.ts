import { by_itself } from '#core/cause'
import { rest_of } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { Label } from '#engine/text/Label'
import { styled } from '#ui/theme/styled'

export interface Countdown {
  /** Server time, in seconds. */
  until: number
  /** The time stands in place of its "{0}"; or the whole line for the seconds that are left. */
  text?: string | ((seconds: number) => string)
  /** Stands there once the time is over. */
  over?: string
  /** Called once, when the time runs out. Not for a time that was over already, so it may well set the same one again. */
  done?: () => void
}

const SECOND = 1000

/** A label that tells how long it is until a time. It reads the server's clock, so it is right also after a sleep. */
export class CountdownUI extends Label {
  private countdown: Countdown | undefined
  private timer = 0

  constructor() {
    super()
    styled(this, 'line')
  }

  /** Takes the place of the countdown before; without one the label is empty. */
  set_data(countdown?: Countdown): void {
    this.countdown = countdown
    this.text = ''
    this.run()
  }

  protected override onAdded(): void {
    super.onAdded()
    this.run()
  }

  protected override onRemoved(): void {
    super.onRemoved()
    clock.cancel(this.timer)
  }

  private run(): void {
    clock.cancel(this.timer)
    if (!this.countdown) return
    const { until, text = '{0}', over, done } = this.countdown
    const left = Math.max(0, until - Tools.s_time)
    const line = typeof text === 'string' ? Tools.format(text, rest_of(until)) : text(left)
    this.text = left ? line : (over ?? line)
    if (!left || !this.onStage) return
    this.timer = clock.after(SECOND - (Tools.s_time2 % SECOND), () => {
      this.run()
      if (done && until <= Tools.s_time) by_itself(done)
    })
  }
}
