import { is_told, known_lack } from '#core/growth/cost'
import { type Ladder, reach } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { when_agreed } from '#ui/alerts/untold'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './StepUI.skin.xml'
import { type ShortTexts, tell_short } from './short'

/** The button that goes as far as the stock does. */
interface OneKey {
  label?: string
  /** Asked first, with the level in its {0} and the cost below it. */
  question?: string
  /** By default the step's. */
  request?: (level: number) => Request
  /** In place of question and request, such as a slider up to that level. */
  open?: (level: number) => void
  /** What it says when her things pay for no step, where only the server checks the price of a single one. */
  short?: string
}

export interface Step extends ShortTexts {
  ladder: Ladder
  level: number
  /** Asks for the level. */
  request: (level: number) => Request
  /** In place of that: she picks a level up to this one, unless she lacks what the next one costs. */
  pick?: (highest: number) => void
  /**
   * Holds her at a level below the top, and says why: `last`, only when nothing is short. Where the server is the `judge`, it is
   * written there all the same, but a tap asks: she may be allowed more.
   */
  gate?: { cap: number; text: string; last?: boolean; judge?: 'server' }
  one_key?: OneKey
  /** A button in the place of the one key, which stays at the top. */
  beside?: { label: string; dimmed?: boolean; act(): void }
  /** Of the step's button. */
  label?: string
  /** The note at the top. */
  top?: string
  /** Whether a button tells how much all further steps take; by default it does. */
  counted?: boolean
  /** The count tip adds up to this level, by default the top, and names it in this unit: "lv", "star", "jie", "duan". */
  goal?: number
  unit?: string
  /** The cost alone, of something that is not hers. */
  preview?: boolean
  /** She has a chest with what it costs: a dot leads there. */
  in_chest?: boolean
}

/** The next step of a ladder: its cost, where to find it, and the buttons that take it. The state "low" has no caption. */
export class StepUI extends widget(skin) {
  private step: Step | undefined

  override pre_init(): void {
    const on_tap = (button: typeof this.ok_b, act: (step: Step) => void): void =>
      this.oz_evter(button, 'touchTap', () => this.step && act(this.step))
    on_tap(this.ok_b, (step) => this.climb(step))
    on_tap(this.yj_b, (step) => (step.beside ? step.beside.act() : this.climb_all(step)))
    on_tap(this.numtip_b, (step) => this.show_num(step))
    on_tap(this.getway_b, () => this.cost.show_sources())
  }

  set_data(step: Step): void {
    this.step = step
    this.when_ready(() => this.draw(step))
  }

  private draw(step: Step): void {
    const { ladder, level, one_key, beside, preview = false, counted = true, in_chest } = step
    const at_top = level >= ladder.top
    const held = at_top ? '' : held_by(step)
    const cost = ladder.cost(level, preview ? ladder.top : level + 1)
    this.cost.set_data(cost, { preview })
    this.cost_g.visible = !at_top && cost.some(is_told)
    this.button_g.visible = (!at_top || !!beside) && !preview
    this.ok_b.present = !at_top
    this.getway_b.visible = !preview && this.cost.sources.length > 0
    this.numtip_b.visible = this.getway_b.visible && counted
    set_tishi(this.getway_b, in_chest)
    this.max_t.text = at_top ? (step.top ?? Lang.xy00025) : ''
    this.gate_t.text = held
    this.ok_b.label = step.label ?? Lang.tyviewbtn19
    this.yj_b.label = (beside ?? one_key)?.label ?? Lang.tyviewbtn18
    // Nobody knows how far her stock goes where no price is told.
    this.yj_b.present = !!beside || (!!one_key && cost.every(is_told))
    this.ok_b.dimmed = !!held
    this.yj_b.dimmed = !!(beside ? beside.dimmed : held)
  }

  private refused(step: Step, texts: ShortTexts = step): boolean {
    const held = step.gate?.judge ? '' : held_by(step)
    if (step.gate?.last && tell_short(this.cost.cost, texts)) return true
    Tools.float(held)
    return !!held || tell_short(this.cost.cost, texts)
  }

  private climb(step: Step): void {
    if (this.refused(step)) return
    if (step.pick && !known_lack(this.cost.cost)) step.pick(this.highest(step))
    else when_agreed(this.cost.cost, () => Tools.cs_data(step.request(step.level + 1)))
  }

  /** As far as the stock goes; where it pays for no step and the server is the judge, one step. */
  private highest({ ladder, level, gate }: Step): number {
    return Math.max(level + 1, reach(ladder, level, { cap: gate?.cap }).level)
  }

  private climb_all(step: Step): void {
    const { ladder, level, one_key = {} } = step
    if (this.refused(step, one_key.short ? one_key : step)) return
    const { open, question, request = step.request } = one_key
    const target = this.highest(step)
    if (open) open(target)
    else if (!question) Tools.cs_data(request(target))
    else
      Tools.pop_view('XYSJAlert', {
        title: this.yj_b.label,
        param: Tools.format(question, target),
        item: ladder.cost(level, target),
        success: () => Tools.cs_data(request(target)),
      })
  }

  private show_num({ ladder, level, goal = ladder.top, unit = 'lv' }: Step): void {
    const max = Math.min(goal, ladder.top)
    Tools.show_num_need({ ui: this.numtip_b, need: ladder.cost(level, max), type: unit, max })
  }
}

const held_by = ({ gate, level }: Step): string => (gate && level >= gate.cap ? gate.text : '')
