/*
 * Tells where a skin comes from and offers to go there. The source is looked up first, then
 * written into the alert's own data, and the base alert builds itself from that. A source without
 * a way there leaves one button.
 */
import { get_hero } from '#core/battle/lookup'
import { scene_type } from '#core/names/modules'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { sale_of } from '#player/state/skin_sales'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import type { SkinRow } from './ZhuangbanRender'

/** Where a skin comes from, and the way there if there is one. */
function source_of(id: number, mid: number): [text: string, go?: (() => void) | false] {
  // The first source that fits wins: awakening, then the shop, then the bond reward. What fits
  // none of them is put down to an event.
  const type = ApiTool.getAPINode('SKIN', { id })?.type
  if (type) return [Lang.skin_by_awakening, () => Tools.scene_change('HeroCsjxScreen', { mid, type })]
  if (sale_of(id)) return [Lang.skin_by_shop, () => Tools.pop_view('XZShopMainAlert')]
  if (ApiTool.getAPINode('JFENGAWARD', { hero_id: mid, reward: id }))
    return [Lang.skin_by_bond, () => Tools.jump(scene_type.yxd)]
  return [Lang.skin_by_event]
}

/** Tells how to come by a skin. */
export class TuJianGetWayAlert extends AlertView<AlertParam & { type: number; api: SkinRow }> {
  static override readonly S_NAME = 'TuJianGetWayAlert'
  static override readonly oz_support = () => ['api.SKINSHOP', 'api.JFENGAWARD']

  override init_view(): void {
    const { id, gamename } = this.adata.api
    const mid = ApiTool.getAPINode('SHICONGRES', { id })?.Hero_id ?? 0
    const [text, success] = source_of(id, mid)
    // This must come before super.init_view, which would otherwise build the alert without title,
    // text and buttons.
    this.adata = {
      ...this.adata,
      title: gamename,
      param: Tools.format(text, get_hero(mid)?.hero_name),
      ...(success ? { success, setqueding: Lang.skin_go } : { btn_n: 1 }),
    }
    super.init_view()
  }
}
