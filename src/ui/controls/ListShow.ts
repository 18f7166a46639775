import type { Label } from '#engine/text/Label'
import type { BasicUI } from '#ui/base/BasicUI'

interface Options {
  /** Whose labels they are. */
  render: Pick<BasicUI, 'oz_tween' | 'oz_interval' | 'oz_remove_time'>
  ui_arr: readonly Label[]
}

const STAY = 2000
const FADE = 300

/** Labels that share a place take turns; those without text are left out, and one alone stands still. */
export class ListShow {
  private turns: readonly Label[] = []
  private now = 0
  private timer = 0

  constructor(private readonly options: Options) {}

  /** The texts have changed. */
  check_show(): void {
    const { ui_arr } = this.options
    this.show_end()
    this.turns = ui_arr.filter((label) => label.text)
    this.now = 0
    for (const label of ui_arr) label.alpha = label === this.turns[0] ? 1 : 0
    this.show()
  }

  show(): void {
    if (this.turns.length > 1) this.timer ||= this.options.render.oz_interval(this.turn, this, STAY + FADE)
  }

  /** They stand as they are. */
  show_end(): void {
    if (this.timer) this.options.render.oz_remove_time(this.timer)
    this.timer = 0
  }

  private turn(): void {
    this.fade(0)
    this.now = (this.now + 1) % this.turns.length
    this.fade(1)
  }

  private fade(alpha: number): void {
    const label = this.turns[this.now]
    if (label) this.options.render.oz_tween(label).to({ alpha }, FADE)
  }
}
