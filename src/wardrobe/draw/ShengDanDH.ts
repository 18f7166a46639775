import { AppConfig } from '#core/config/AppConfig'
import { ApiTool } from '#core/tables/ApiTool'
import { pool_kind } from '../state/pool_rules'
import { CUSTOM_TAB, PickDH } from './PickDH'
import type { Goods } from './PickDHRender'

const CLOTHES = 2
const THINGS = 3

/** The exchange of a festival, with goods of its own wherever she is not drawing clothes. */
export class ShengDanDH extends PickDH {
  static override readonly S_NAME = 'ShengDanDH'
  static override readonly oz_support = () => [...PickDH.oz_support(), 'api.XMASITEM']

  protected override goods(tab: number): Goods[] {
    if (AppConfig.CURR_SCENE_ID === 'PickScreen') return super.goods(tab)
    const kind = tab === CUSTOM_TAB ? THINGS : CLOTHES
    return ApiTool.getAPI('XMASITEM')
      .filter(({ type }) => type === kind)
      .map((goods) => ({ ...goods, kind: pool_kind.base, open: true }))
  }
}
