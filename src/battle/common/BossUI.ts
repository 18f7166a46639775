import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import type { AwardBox } from '#ui/awards/BoxRender'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { left_text } from '#ui/cells/amounts'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import skin from './BossUI.skin.xml'
import type { RoleXX } from './RoleXX'

type Line = string | TextRun[]

interface Boss {
  figure: RoleXX['role_info']
  name: string
  /** What is remarkable about it. */
  special?: Line | undefined
  /** It says one of them now and then. */
  sayings?: readonly string[]
}

export interface BossFight {
  label: string
  /** What it takes, or how often it is possible. It stands above the button. */
  cost?: Line
  /** Told in place of the fight. */
  refusal?: string | undefined
  /** Then leads to what is lacking. */
  way?: () => void
  /** It looks closed, and can be pressed all the same. */
  dimmed?: boolean
  lit?: unknown
  action: Action
}

/** How she stands with it. */
export interface BossStanding {
  total: Line
  best?: Line
  /** Its own, where everybody fights one boss together. */
  life?: { now: number; max: number }
  /** Awards for what she has done to it. */
  bar?: { points: number; boxes: readonly AwardBox[] }
  /** What its fights take, as "4|617". */
  item?: string
  /** Leads to more of it, in place of the usual way. */
  more_items?: () => void
  countdown?: Countdown | undefined
  /** The challenge, and up to two ways to fight several times at once. */
  fights: readonly [BossFight, BossFight?, BossFight?]
}

/** What stands above and below a boss, with what not each sheet has, and how tall it is at most. */
const AROUND = 800
const BAR = 140
const STOCK = 62
const TALLEST = 560
/**
 * Where it speaks: beside its head, on a high stage so far above the foot, on a low one clear of the sheet. Farther to the
 * right its longest line would leave the stage. Where buttons leave no room beside its face, it speaks above its head, unless
 * others' blows pass there.
 */
const SPEECH = { top: 470, above_head: 322, overhead: 870, lowest: 530, right: 460 }
/** Below this height of the stage others' blows come one at a time, or they would hide the boss's face. */
const LOW = 1180
const ONE_BLOW = 26
const STATES = ['alone', '', 'three']

/**
 * A boss that is fought for damage. Its host has the scene behind it and the buttons beside it, and adds what others do to
 * it meanwhile.
 */
export class BossUI extends widget(skin) {
  /** What its host has between the title and the boss's name. */
  above = 0
  /** And right below the boss's name. */
  below = 0
  /** How much its host's buttons take at the right: others' blows and its own words keep clear of them. */
  beside = 0
  /** And at the left. */
  beside_left = 0
  /** How much lower its head is than a person's. */
  shorter = 0

  private fights: BossStanding['fights'] | undefined
  private is_struck = false
  private stage_height = 0

  override pre_init(): void {
    const top = Number(this.bullets.top) + this.above
    const { height: usual } = this.bullets
    this.oz_fit((height) => {
      this.stage_height = height
      const is_low = height < LOW
      // A low stage has no room to keep others' blows clear of it.
      const below = is_low ? 0 : this.below
      this.bullets.top = top + below
      this.bullets.height = is_low ? ONE_BLOW : usual - below
    })
    this.plate_g.top = Number(this.plate_g.top) + this.above
    this.bullets.right = this.beside
    this.bullets.left = this.beside_left
    this.saying.x = Math.min(Number(this.saying.x), SPEECH.right - this.beside)
    for (const [place, button] of this.buttons.entries()) this.oz_evter(button, 'touchTap', () => this.press(place))
  }

  /** Who it is. */
  set_boss({ figure, name, special, sayings = [] }: Boss): void {
    this.when_ready(() => {
      this.figure.role_info = figure
      // What the boss before it was just saying ends.
      if (this.name_t.text !== name) this.saying.set_data([])
      this.name_t.text = name
      write_line(this.special_t, special)
      this.saying.set_data(sayings)
    })
  }

  set_data(standing: BossStanding): void {
    this.when_ready(() => this.draw(standing))
  }

  add_blows(lines: readonly Line[]): void {
    this.is_struck ||= lines.length > 0
    this.when_ready(() => this.bullets.add(lines))
  }

  private get buttons(): readonly Button[] {
    return [this.fight_b, this.sweep_b, this.sweeps_b]
  }

  private draw({ total, best, life, bar, item, more_items, countdown, fights }: BossStanding): void {
    this.fights = fights
    this.currentState = STATES[fights.length - 1] ?? ''
    const has_stock = !!item || !!countdown
    const missing = (bar ? 0 : BAR) + (has_stock ? 0 : STOCK)
    this.figure.height = Math.min(TALLEST, this.stage_height - AROUND - this.above + missing)
    this.saying.top = this.speech_top(!!bar)
    write_line(this.total_t, total)
    write_line(this.best_t, best)
    this.life_g.present = !!life
    if (life) {
      this.life.set_value(Math.max(0, life.now) / (life.max || 1))
      this.life_t.text = left_text(life.now, life.max)
    }
    this.boxes.present = !!bar
    if (bar) this.boxes.set_data(bar.points, bar.boxes)
    this.stock_g.present = has_stock
    this.item_ui.visible = !!item
    if (item) this.item_ui.set_data(item)
    this.item_ui.on_add = more_items
    this.time_t.set_data(countdown)
    const costs = [this.fight_t, this.sweep_t, this.sweeps_t]
    for (const [place, button] of this.buttons.entries()) draw_fight(button, costs[place], fights[place])
    this.sweep_g.present = !!fights[1]
    this.sweeps_g.present = !!fights[2]
  }

  private speech_top(has_bar: boolean): number {
    const overhead = this.stage_height - SPEECH.overhead - (has_bar ? BAR : 0)
    const usual = this.beside && !this.is_struck ? SPEECH.above_head : SPEECH.top
    const top = Math.max(usual + this.above, overhead) + this.shorter
    return Math.min(top, this.stage_height - SPEECH.lowest)
  }

  private press(place: number): void {
    const fight = this.fights?.[place]
    if (!fight?.refusal) {
      act(fight?.action)
      return
    }
    Tools.float(fight.refusal)
    fight.way?.()
  }
}

function draw_fight(button: Button, cost_t: Label | undefined, fight: BossFight | undefined): void {
  if (!fight) return
  const { label, cost, refusal, dimmed = false, lit } = fight
  button.label = label
  button.dimmed = dimmed || !!refusal
  set_tishi(button, lit)
  if (cost_t) write_line(cost_t, cost)
}
