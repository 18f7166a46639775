import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { zhb_zht } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { recipe_of } from '#core/system/recipes'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { unworn } from '#hero/state/outfit'
import { popup } from '#ui/base/view'
import skin from './EquipInfoPop.skin.xml'
import { show_sources } from './sources'
import { wear } from './wear'

const TAKE_OFF = 3

interface PieceParam {
  item_id: Id
  /** State of its slot. */
  etype?: unknown
  /** It is worn on the current hero's six paths, in this slot. */
  is_ld?: boolean
  seat?: string
}

/** A piece of equipment, and the next thing to do about it: wear it, make it or find it. `etype` is its slot's state. */
export class EquipInfoPop extends popup(skin)<PieceParam> {
  override init_view_by_type(): void {
    const { item_id } = this.adata
    const { Description = '', LevelRequirement = 0 } = ApiTool.getItem(item_id) ?? {}
    const [label, next] = this.next_step()
    this.piece.data = { id: item_id }
    this.desc_t.text = Description
    this.level_t.present = LevelRequirement > 1
    this.level_t.text = Tools.format(Lang.training_piece_level, LevelRequirement)
    this.do_b.label = label
    this.oz_evter(this.do_b, 'touchTap', () => {
      this.close_self()
      next?.()
    })
  }

  private next_step(): [label: string, next?: () => void] {
    const { item_id, etype, is_ld } = this.adata
    const hero = retrv('HeroProxy').get_chero_info()
    if (is_ld)
      return [
        Lang.six_paths_take_off,
        () => Tools.cs_data({ t: OZ_NETS.CS_LDZB, mid: hero?.mid ?? 0, type: TAKE_OFF, equip_id: item_id }),
      ]
    if (etype === zhb_zht.yzhb) return [Lang.training_slots[zhb_zht.yzhb]]
    if (etype === zhb_zht.kzhb && hero && unworn(hero).includes(Number(item_id)))
      return [Lang.training_wear, () => wear([item_id])]
    if (recipe_of(item_id)) return [Lang.hecheng, () => Tools.pop_view('EquipHechengAlert', item_id)]
    return [Lang.training_sources, () => show_sources(item_id)]
  }
}
