import { Lang } from '#core/tables/Lang'
import type { ElfRecord } from '#spirit/state/record'
import { row } from '#ui/base/view'
import skin from './LYaoZhuZhanRender.skin.xml'

export interface AssistantSlot {
  elf: ElfRecord | undefined
  /** The host's level that opens it, 0 for an open one. */
  lock: number
}

/** A place for an assistant. */
export class LYaoZhuZhanRender extends row(skin)<AssistantSlot> {
  override oz_dataChanged(): void {
    const { elf, lock = 0 } = this.data ?? {}
    this.partner.visible = !!elf
    if (elf) this.partner.data = elf
    this.partner.name_t.visible = false
    this.free_g.visible = !elf
    this.mark_p.source = lock ? 'lock_png' : 'sign-plus_png'
    this.lock_t.text = lock ? `${lock}${Lang.ji}` : ''
  }
}
