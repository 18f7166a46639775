/*
 * Draws one step of a track: its free and paid awards, its place on the rail, and either a claim
 * button or a line of text. `TrackUI` adds `next_reached` and `others_ready` to the record,
 * because a row cannot see its neighbours. The first colours the lower part of the rail; the
 * second decides whether a tap asks about claiming everything.
 */
import { Lang } from '#core/tables/Lang'
import { claim_of, type Step, step_standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Awards } from '#ui/cells/AwardsUI'
import { colors } from '#ui/theme/colors'
import skin from './TrackRender.skin.xml'

export interface TrackStep extends Step {
  /** The level, day or count at which it is reached; up to five figures. */
  mark: string | number
  free: { award: Awards; done: unknown }
  /**
   * Left out where the track has no paid side; the row then takes its `free` state.
   */
  paid?: { award: Awards; done: unknown; bought: unknown } | undefined
  claim: Action
  /** Offered instead while other steps are ready too. */
  claim_all?: Action | undefined
}

/** A step in its track. */
type PlacedStep = TrackStep & { next_reached: boolean; others_ready: boolean }

/** A step of a pass, a fund or a ladder of levels. */
export class TrackRender extends row(skin)<PlacedStep> {
  override init_render(): void {
    this.oz_evter(this.claim_b, 'touchTap', this.claim_click)
    // Set once and for all: the button is visible only while the step is ready, so its dot never
    // has to be taken off.
    set_tishi(this.claim_b, true)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { free, paid, reached } = this.data
    const state = claim_of(step_standing(this.data))
    this.currentState = paid ? 'both' : 'free'
    this.free.set_data(free.award, { has_get: free.done })
    // Before the step is reached, `locked` is false even if the paid side has not been bought.
    this.paid.set_data(paid?.award, { has_get: paid?.done, locked: reached && !paid?.bought })
    this.face_p.visible = this.claim_b.visible = state === 'ready'
    this.rule_r.visible = this.state_t.visible = state !== 'ready'
    // A step can be reached and still wait; it then gets a text of its own instead of the usual
    // word for waiting.
    this.state_t.text = state === 'waiting' && reached ? Lang.claim_in_turn : Lang.tylistbtn1[state === 'done' ? 2 : 4]
    this.state_t.textColor = state === 'done' ? colors.green : colors.softInk
    this.draw_rail(this.data)
  }

  private draw_rail({ mark, reached, next_reached }: PlacedStep): void {
    const text = String(mark)
    this.above_r.color = reached ? colors.goldShade : colors.straw
    // With 25 of 40 steps reached, step 25 is gold above and straw below, where step 26 begins.
    // The last step has no next one and is given its own `reached`.
    this.below_r.color = next_reached ? colors.goldShade : colors.straw
    this.mark_p.source = reached ? 'mark-on_png' : 'mark_png'
    this.mark_t.text = text
    // "25" is drawn at 24, "100" at 18.
    this.mark_t.size = text.length > 2 ? 18 : 24
    this.mark_t.textColor = reached ? colors.ivory : colors.softInk
  }

  private claim_click(): void {
    const { claim, claim_all, others_ready } = this.data ?? {}
    const claim_one = () => act(claim)
    // The second button claims this step alone, so it travels as `cancel`. Without `no_close`,
    // closing the question would count as `cancel` too and claim the step.
    const look = { setqueding: Lang.task10, setquxiao: Lang.claim_this, cancel: claim_one, no_close: true }
    if (claim_all && others_ready) Tools.ask_first(Lang.acty85_zl_lq, () => act(claim_all), look)
    else claim_one()
  }
}
