import { AppConfig } from '#core/config/AppConfig'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Shelf } from '#ui/trade/ShopUI'
import { pool_kind } from '../state/pool_rules'
import { is_known, is_running, PickDH } from './PickDH'
import type { Goods } from './PickDHRender'

const CLOTHES = 2
const THINGS = 3

/** The exchange of a festival, with goods of its own wherever she is not drawing clothes. */
export class ShengDanDH extends PickDH {
  static override readonly S_NAME = 'ShengDanDH'
  static override readonly oz_support = () => [...PickDH.oz_support(), 'api.XMASITEM']

  protected override tabs(): Shelf<Goods>[] {
    if (AppConfig.CURR_SCENE_ID === 'PickScreen') return super.tabs()
    return [CLOTHES, THINGS].map((kind) => ({ txt: Lang.xmas01[kind - 1], rows: this.festival_goods(kind) }))
  }

  /** Its clothes are new as long as the pool of all clothes runs, its things as long as the custom one does. */
  private festival_goods(kind: number): Goods[] {
    const open = is_running(kind === THINGS ? pool_kind.custom : pool_kind.base)
    return ApiTool.getAPI('XMASITEM')
      .filter((goods) => goods.type === kind && is_known(goods))
      .map((goods) => ({ ...goods, kind: pool_kind.base, open }))
  }
}
