/*
 * Keeps which spirit a screen is about and lets her change it in a strip of cards. The owner
 * registers with on_change, which also draws the strip for the first time, and then reads `spirit`
 * whenever it is called back.
 */
import { retrv } from '#core/facade/proxies'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type ElfListEntry, get_elf_by_type } from '#spirit/state/lists'
import type { ElfRecord } from '#spirit/state/record'
import { widget } from '#ui/base/view'
import { LYaoRender } from './LYaoRender'
import skin from './SpiritStripUI.skin.xml'

const CARD = 88
const STEP = 130

/** All her spirits in a line, one of which the screen is about. */
export class SpiritStripUI extends widget(skin) {
  /**
   * Only an id is kept, and 0 stands for no choice yet. When no record is found for it, `spirit`
   * falls back to the first of the list.
   */
  private chosen = 0
  private changed: (() => void) | undefined

  override pre_init(): void {
    this.list.renderer = LYaoRender
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<ElfListEntry>) => item && this.choose(item.id))
    this.oz_evter(this.left_arr, 'touchTap', () => this.scroll(-STEP))
    this.oz_evter(this.right_arr, 'touchTap', () => this.scroll(STEP))
  }

  /** At first the best one is chosen. */
  get spirit(): ElfRecord | undefined {
    const lyproxy = retrv('LingYaoProxy')
    return lyproxy.get_elf_by_id(this.chosen) ?? lyproxy.get_elf_by_id(get_elf_by_type()[0]?.id ?? 0)
  }

  /** Calls back whenever she chooses another. */
  on_change(changed: () => void): void {
    this.changed = changed
    this.when_ready(() => this.draw())
  }

  draw(): void {
    const { spirit } = this
    const look = { width: CARD, on_lacquer: true }
    this.list.data = get_elf_by_type().map((entry) => ({ ...entry, ...look, ring: entry.id === spirit?.id }))
  }

  private choose(id: number): void {
    if (id === this.spirit?.id) return
    // The id has to be set before the drawing and the callback, as both read `spirit`.
    this.chosen = id
    this.draw()
    this.changed?.()
  }

  private scroll(by: number): void {
    this.sco.scrollH += by
  }
}
