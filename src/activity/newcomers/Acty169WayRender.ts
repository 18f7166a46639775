/*
 * Shows one way to gain points and leads to the place where it is done. The target is found in
 * WAYS by the row's position, so the order of that list must follow the ids of 169_WAY: an entry
 * put in the middle would shift those after it.
 */
import { scene_type } from '#core/names/modules'
import { xuanxiu_type } from '#core/names/palace'
import { shop_type } from '#core/names/player'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './Acty169WayRender.skin.xml'

const at = scene_type
/** By the row's id, from 1. */
const WAYS: readonly (readonly [scene_type, unknown?])[] = [
  [at.shop, shop_type.yb],
  [at.shop, shop_type.zjb],
  [at.libao],
  [at.jijin],
  [at.pick, xuanxiu_type.yuanfen],
  [at.tili],
  [at.shop, shop_type.prop],
  [at.pickcloth],
  [at.pick, xuanxiu_type.mingshi],
  [at.libao],
  [at.yxd],
  [at.pickcloth],
  [at.daytask],
  [at.jjc],
  [at.jjc2],
  [at.bzmw],
  [at.jiazu, Transfer_Jz_Go_Type.jz_juanxian],
  [at.jiazu, Transfer_Jz_Go_Type.jz_mijing],
  [at.jiazu, Transfer_Jz_Go_Type.jz_jzsl],
  [at.zhuoyao],
  [at.acty87],
  [at.acty4000],
  [at.ljing1],
  [at.zhuoyao],
  [at.fanwai],
  [at.wlm],
  [at.tower],
]

/** A way to gain points in the race. */
export class Acty169WayRender extends row(skin)<Row<'169_WAY'>> {
  override init_render(): void {
    this.oz_evter(this.go_b, 'touchTap', this.jump)
  }

  private jump(): void {
    // Id 1 reads index 0. Without data the index is NaN, which finds nothing, so no jump follows.
    const [place, sub] = WAYS[Number(this.data?.id) - 1] ?? []
    const { fun } = this.data ?? {}
    // Compared with undefined so that a scene numbered 0 would still count. A row without fun
    // needs no check.
    if (place !== undefined && (!fun || Tools.check_fun_open(fun))) Tools.jump(place, sub)
  }
}
