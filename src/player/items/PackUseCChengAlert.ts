import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { RevealAlert, type Reward } from '#ui/alerts/RevealAlert'
import { amount_text } from '#ui/cells/amounts'

interface Inheritance {
  item_id: Cell
  /** The level that each item gave. */
  heir_arr: readonly number[]
  /** The heirloom's level now, and whether it is higher than before. */
  max_lv?: number
  is_new?: boolean
}

/** The levels that inheritance items gave: a new best one as a card, the others as the silver that they became. */
export class PackUseCChengAlert extends RevealAlert<Inheritance> {
  static override readonly S_NAME = 'PackUseCChengAlert'
  static override readonly oz_support = () => ['api.CHUANCHENG', 'api.CCSKILL']

  override init_view_by_type(): void {
    const { item_id: id, heir_arr, max_lv = 0, is_new } = this.adata
    const best = is_new ? heir_arr.findIndex((level) => level >= max_lv) : -1
    const coin = ApiTool.getAPINode('CHUANCHENG', { equip_id: id })?.coin ?? 0
    const spare = heir_arr.reduce((sum, level, place) => (place === best ? sum : sum + level * coin), 0)
    const things = heir_arr.map((level, place): Reward => ({ type: itemtype.ITEM, id, level, is_xy: place === best }))
    const lines = [
      Tools.format(Lang.heir_level[Number(best >= 0)], max_lv),
      spare && Tools.format(Lang.heir_spare, amount_text(spare, 1e4)),
    ]
    this.reveal(things, lines.filter(Boolean).join('\n'))
  }

  /** A skill that has grown with the heirloom is told before it closes. */
  override btn_click(): void {
    if (this.turn_all()) return
    const heroes = find_proxy('HeroProxy')
    const change = heroes?.ccskill_change_info
    if (!change) {
      this.close_self()
      return
    }
    heroes.ccskill_change_info = undefined
    const name = ApiTool.getAPINode('CCSKILL', { type: change.type })?.name ?? ''
    this.reveal([], `${name}\n${Lang.dji}：${change.level_old} → ${change.level_new}`)
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.SHOW_ALERT)
    if (this.adata.is_new) retrv('HeroProxy').addzl()
  }
}
