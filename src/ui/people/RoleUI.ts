/*
 * Draws a head within a ring coloured by quality. Heroes and spirits differ just in how the head's
 * picture is found; the rest goes through `draw`.
 */
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { within } from '#ui/cells/quality'
import skin from './RoleUI.skin.xml'

/** A small badge that tells whose something is. */
export class RoleUI extends widget(skin) {
  set_data(mid: Cell, quality?: Cell): void {
    this.draw(() => Tools.get_mn_res(mid, 'tx', 0), quality)
  }

  /** A spirit. */
  set_elf_data(id: Cell, quality?: Cell): void {
    this.draw(() => Tools.get_elf_res(id, 'tx'), quality)
  }

  /** Either of them. */
  set_unit(mid: number, quality?: Cell): void {
    if (Tools.check_lyao(mid)) this.set_elf_data(mid, quality)
    else this.set_data(mid, quality)
  }

  /**
   * `head` is a function, so the picture's name is looked up only once the widget is ready.
   */
  private draw(head: () => string, quality?: Cell): void {
    this.when_ready(() => {
      this.head_p.source = head()
      this.ring_p.source = `round-${within(quality)}_png`
    })
  }
}
