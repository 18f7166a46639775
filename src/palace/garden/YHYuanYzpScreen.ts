import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { FeiziRender } from '../common/FeiziRender'
import { HZSuoRender } from '../common/HZSuoRender'
import { any_picked, type KinFilter, tidy } from '../state/kin_filter'
import { as_child, type ChildRecord, people_in } from '../state/records'
import skin from './YHYuanYzpScreen.skin.xml'

/** The server takes several blood lines, and one choice of everything else. */
const as_asked = ({ cultural, ...others }: Record<string, number[]>): object => ({
  ...Object.fromEntries(Object.entries(others).map(([bar, [first]]) => [bar, first])),
  ...(cultural && { cultural }),
})

/** Who works in a building of the imperial garden, as the server hands them out. */
export class YHYuanYzpScreen extends view(skin)<number | undefined> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.YHYUAN', 'api.ZHAOJIANSCENE']

  /** The building that was shown last, and the filter: she comes back to them from one of its people. */
  static TYPE = 1
  static _shaixuan: KinFilter | null = null

  private readonly pages = new Map<number, ChildRecord[]>()
  private total = 1

  override init_view(): void {
    const { cards, back_ui } = this
    YHYuanYzpScreen.TYPE = this.adata ?? YHYuanYzpScreen.TYPE
    retrv('PalaceProxy').cur_hzs_type = 1
    cards.filter = Sx_Scene.yhy_yzp
    cards.paged.list.renderer = HZSuoRender
    back_ui.btitle = `${this.building}（${Lang.yhy017}）`
    this.oz_evter(back_ui.back_b, 'touchTap', () => {
      YHYuanYzpScreen._shaixuan = null
      Tools.scene_change('YHYuanScreen')
    })
    this.draw()
  }

  /** By the time that a page comes she may look at another one. */
  override fresh_cview(reply?: Replies['SC_YHYUAN_YZP'] & { page: number }): void {
    if (!reply) return
    const there = people_in(reply.zinv_info).map(as_child)
    const { page } = reply
    this.total = reply.total || 0
    if (there.length || page < 2) this.pages.set(page, there)
    else if (page === this.cards.paged.page) this.cards.paged.turn_to(page - 1)
    this.draw()
  }

  override fresh_sx(filter: KinFilter): void {
    YHYuanYzpScreen._shaixuan = filter
    this.pages.clear()
    this.cards.paged.turn_to(1)
  }

  private get building(): string {
    return ApiTool.getAPINode('YHYUAN', { id: YHYuanYzpScreen.TYPE })?.name ?? ''
  }

  private draw(): void {
    const filter = tidy(YHYuanYzpScreen._shaixuan)
    const is_filtered = any_picked(filter)
    const shaixuan = is_filtered ? JSON.stringify(as_asked(filter)) : ''
    const ask = (page: number) => ({ t: OZ_NETS.CS_YHYUAN_YZP, building: YHYuanYzpScreen.TYPE, page, shaixuan })
    this.cards.set_data(
      { count: Math.ceil(this.total / OZ_COMMON.PAGE_NUM), rows: (page) => this.pages.get(page), ask },
      is_filtered ? Lang.yhy048 : Tools.format(Lang.yhy021, this.building),
    )
  }
}
