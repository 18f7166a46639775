/*
 * Shows the awards of a search, apart from experience, as cells, and experience as a gain with a
 * bar. Closing the popup sends ZY_REWARD_ONREMOVE with the spirit's id, so that whoever listens
 * can go on from there.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { CatchReward } from '#spirit/state/Catch'
import { popup } from '#ui/base/view'
import skin from './ZYRewardView.skin.xml'

const LISTED: readonly number[] = [itemtype.LINGYAO, itemtype.ITEM, itemtype.GEM]
const FULL = 100

/** What a search has brought. */
export class ZYRewardView extends popup(skin)<{ data: CatchReward }> {
  override eject = 0

  override init_view_by_type(): void {
    const { awards, tishi, id: elf_uid } = this.adata.data
    const of_type = (...types: number[]): Award[] => awards.filter(({ type }) => types.includes(type))
    // YINBI comes first, then the LISTED types in the order in which they arrived. Types outside
    // these get no cell.
    const cells = [...of_type(itemtype.YINBI), ...of_type(...LISTED)]
    this.tishi_t.text = text_of(`zhuoyao_ts_${tishi}`)
    this.award_ui.set_data(cells.map((cell) => (cell.type === itemtype.LINGYAO ? { ...cell, elf_uid } : cell)))
    this.show_experience(of_type(itemtype.NWJY)[0]?.shuliang ?? 0)
  }

  override close_self(): void {
    super.close_self()
    Tools.notice(OZ_NOTICE.ZY_REWARD_ONREMOVE, { param: { elf_uid: this.adata.data.id } })
  }

  /** Her experience is counted within her level. */
  private show_experience(gain: number): void {
    const level = retrv('GameProxy').user_lv
    const exp = Tools.get_item_num(0, itemtype.NWJY)
    const needed = ApiTool.getAPINode('LEVEL', { id: level })?.Exp
    this.level_t.text = `${Lang.dji}${level}`
    this.gain_t.text = `${Tools.get_item_name(itemtype.NWJY, 0)}+${gain}`
    // The total already includes the gain, so a gain larger than what stands in the level means
    // that a level was passed: 500 gained with 200 standing shows it, 200 with 500 does not.
    this.up_t.visible = gain > exp
    this.bar.max = FULL
    // In whole percent, at most 100: 250 of 1000 gives 25. A level without a requirement shows a
    // full bar, which also avoids dividing by zero.
    this.bar.value = needed ? Math.min(FULL, Math.round((FULL * exp) / needed)) : FULL
  }
}
