/*
 * Takes a typed message, shows how much of the allowed length is used, and sends it masked.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import skin from './AdviceAlert.skin.xml'

/** A letter to those who run the game. The answer closes it. */
export class AdviceAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.oz_evter(this.input_et, 'change', this.count)
    this.count()
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) void this.send()
    else super.btn_click(event)
  }

  private count(): void {
    // Spreading counts code points: an emoji that has a `length` of 2 counts as 1.
    this.num_t.text = `${[...this.input_et.text].length}/${this.input_et.maxChars}`
  }

  private async send(): Promise<void> {
    const typed = this.input_et.text.trim()
    if (!typed) return Tools.float(Lang.advice0007)
    const content = await Tools.masked(typed)
    // The popup may have been closed while the masking was awaited; then nothing is sent.
    if (content && !this.is_gone) Tools.cs_data({ t: OZ_NETS.CS_USER_ADV, content })
  }
}
