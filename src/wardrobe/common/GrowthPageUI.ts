import type { AttrObject } from '#core/battle/attr/keys'
import { GainRender, gains } from '#hero/common/GainRender'
import { widget } from '#ui/base/view'
import type { Stages } from '#ui/growth/StagesUI'
import type { Step } from '#ui/growth/StepUI'
import { write_line } from '#ui/text/write_line'
import skin from './GrowthPageUI.skin.xml'

interface Adds {
  title: string
  now: AttrObject
  /** After the next step. */
  next?: AttrObject | undefined
  unit?: string
}

/** A page of steps, or of effects. */
export interface GrowthPage {
  /** At most two: for heroes and for spirits. */
  adds?: readonly Adds[]
  note?: string
  step?: Step
  stages?: Stages
}

/** How high a step with a heading is, and what lies between it and the lines above. */
const STEP = { least: 320, most: 340 }
const GAP = 10

/** On a stage as low as this the page leaves more room for the figure. */
export const is_low = (height: number): boolean => height < 1180

/** One page of something that is raised. */
export class GrowthPageUI extends widget(skin) {
  override pre_init(): void {
    this.first_list.renderer = this.second_list.renderer = GainRender
  }

  set_data({ adds = [], note, step, stages }: GrowthPage): void {
    const blocks = [
      [this.first_t, this.first_list],
      [this.second_t, this.second_list],
    ] as const
    for (const [place, [title_t, list]] of blocks.entries()) {
      const { title, now = {}, next, unit = '' } = adds[place] ?? {}
      write_line(title_t, title)
      list.data = gains(now, next)
        .filter((line) => line.now || line.gain)
        .map((line) => ({ ...line, unit }))
    }
    write_line(this.note_t, note)
    this.level_g.visible = !stages
    this.stages.visible = !!stages
    this.step.visible = !!step
    this.fit_step()
    if (step) this.step.set_data(step)
    if (stages) this.stages.set_data(stages)
  }

  /** A page with many lines has no room for the heading over the costs. */
  private fit_step(): void {
    const { step, level_g, adds_g } = this
    const room = level_g.height - adds_g.height - GAP
    const low = room < STEP.least
    step.currentState = low ? 'low' : ''
    if (!low) step.height = Math.min(room, STEP.most)
  }
}
