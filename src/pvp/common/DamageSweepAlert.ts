import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type DamageSweep, MANY } from '#pvp/state/damage_sweeps'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import skin from './DamageSweepAlert.skin.xml'

export interface SweepOffer extends DamageSweep {
  /** Fights that she has left. */
  left: number
  note: string
  /**
   * So many fights at once at most, by its two buttons: one or ten, where nothing else is said. The buttons tell how many she
   * has left of them, and of equal ones there is one.
   */
  sizes?: readonly [few: number, many: number]
  ask(num: number): Request
}

/** With no fights left it is one, of which the server says what is lacking. */
const at_most = (count: number, left: number): number => Math.max(1, Math.min(count, left))

/** Repeats the best fight against a boss, once or ten times where nothing else is said. A subclass says what that brings. */
export abstract class DamageSweepAlert<P> extends popup(skin)<P> {
  protected abstract get offer(): SweepOffer

  override init_view_by_type(): void {
    const { damage, awards, extra, note, sizes, left } = this.offer
    this.damage_t.text = amount_text(damage)
    this.awards_ui.set_data(awards)
    this.extra_g.present = !!extra?.awards.length
    write_line(this.extra_t, extra?.title)
    this.extra_ui.set_data(extra?.awards)
    this.note_t.text = note
    const [few, many] = sizes ? [at_most(sizes[0], left), at_most(sizes[1], left)] : [1, MANY]
    if (sizes) {
      this.one_b.label = Tools.format(Lang.sweep_size, few)
      this.many_b.label = Tools.format(Lang.sweep_size, many)
    }
    this.one_b.present = few !== many
    this.oz_evter(this.many_b, 'touchTap', () => this.repeat(many))
    this.oz_evter(this.one_b, 'touchTap', () => this.repeat(few))
  }

  /** It closes at once, so that a second tap repeats nothing. */
  private repeat(count: number): void {
    const { left, ask } = this.offer
    this.close_self()
    Tools.cs_data(ask(at_most(count, left)))
  }
}
