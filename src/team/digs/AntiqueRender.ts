/*
 * Draws one kind of antique, its ground by quality and its picture by type, and asks HeroProxy
 * whether she has it. Only a kind that she has answers a tap, with a page that depends on the dig
 * it belongs to.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { TOWERS } from '../state/digs/rules'
import skin from './AntiqueRender.skin.xml'

export class AntiqueRender extends row(skin)<Row<'KAOGUANTIQUETYPE'>> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.open)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, name, quality } = this.data
    this.ground_p.source = `cell-${quality}_png`
    this.thing_p.source = `antique${type}_png`
    this.name_t.text = name
    for (const picture of [this.ground_p, this.thing_p]) oz_grayfy(picture, this.is_hers)
  }

  private get is_hers(): boolean {
    // Any truthy entry under the type counts; without data, type 0 is looked up.
    return !!retrv('HeroProxy').antique_data[this.data?.type ?? 0]
  }

  /** Its page of the collection hall. */
  private open(): void {
    const { act_id, type = 0 } = this.data ?? {}
    if (this.is_hers)
      Tools.pop_view(act_id === TOWERS ? 'CangJingGeSWuAlert' : 'CangJingGeGDongAlert', { type, nochange: true })
  }
}
