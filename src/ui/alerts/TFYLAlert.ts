import { popup } from '#ui/base/view'
import skin from './TFYLAlert.skin.xml'
import { type GrowthStep, TFYLRender } from './TFYLRender'

export interface Growth {
  title?: string
  /** Reached so far. */
  star?: number
  ad_api: readonly GrowthStep[]
  /** What grows: "star", "tf" or "spacetf". All look alike. */
  type?: string
}

const AROUND = 320

/** All steps of a growth: those reached are marked, and it opens at the next one. */
export class TFYLAlert<P extends Growth = Growth> extends popup(skin)<P> {
  protected steps(): GrowthStep[] {
    return Object.values(this.adata?.ad_api ?? [])
  }

  override init_view_by_type(): void {
    const { title, star = 0 } = this.adata ?? {}
    const steps = this.steps()
    const next = steps.findIndex((step) => Number(step.star) > star)
    if (title) this.alert_title_t.text = title
    this.sco.maxHeight = this.height - AROUND
    this.step_list.renderer = TFYLRender
    this.step_list.data = steps.map((step, index) => ({
      ...step,
      place: index === next ? 0 : Number(step.star) <= star ? 1 : -1,
    }))
    this.step_list.onceShown(() => this.step_list.scrollTo(Math.max(0, next)))
  }
}
