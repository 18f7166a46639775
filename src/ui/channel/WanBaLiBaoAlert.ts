import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { CentredRows } from '#ui/alerts/CentredRows'
import { popup } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './WanBaLiBaoAlert.skin.xml'

const COLUMNS = 4
const EDGE = 90
const GAP = 44
const CELL: ItemCellData = { chicun: EDGE, no_num: true, top: 96, di_cor: colors.ivory, width: EDGE }
/** The largest gift and what was drawn stand lower; with a long text a little higher again. */
const LARGEST = 100
const LOWER = 55
const HIGHER = 20

/** Rewards of the server call their count otherwise. */
type Given = ItemCellData & { shuliang?: ItemCellData['num'] }

const gift = (libao: number): ItemCellData[] =>
  (ApiTool.getAPINodes('WANBALIBAO', { libao }) ?? []).map(({ type, item_id, num }) => ({ type, id: item_id, num }))

/** A gift of the platform; opened with "wenzi", what the player has drawn. */
export class WanBaLiBaoAlert extends popup(skin)<'wenzi' | undefined> {
  static override readonly oz_support = () => ['api.WANBALIBAO']

  override init_view_by_type(): void {
    const player = retrv('GameProxy')
    const libao = Number(player.get_wanbalibao()?.libao)
    const drawn = this.adata && player.wenzi_award
    const things = (drawn?.awards ?? gift(libao)) as readonly Given[]
    this.item_list.layout = new CentredRows(COLUMNS, EDGE, GAP)
    this.item_list.renderer = GNumRender
    this.item_list.data = things.map(({ shuliang, num = shuliang, ...thing }) => ({ ...thing, num, ...CELL }))
    write_line(this.str_t, drawn?.text)
    if (drawn || libao === LARGEST) this.ac_g.verticalCenter += LOWER
    if (this.str_t.numLines > 1) this.ac_g.verticalCenter -= HIGHER
    const effect = this.oz_dragon('huode')
    if (effect) this.ef_g.addChild(effect.play())
  }

  /** A tap anywhere. */
  override btn_click(): void {
    storage.set(OZ_COMMON.SHOW_WB_GIFT, '')
    this.close_self()
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }
}
