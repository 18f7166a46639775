/*
 * Shows a floor of the tower with its enemies, her squad, the award and the cost, and starts the
 * battle for it. Renderers, team and taps are set once on opening; fresh_cview then redraws from
 * PickStarProxy for the floor in adata. Both battle buttons go through fight, which does its
 * checks before it closes the window and hands the floor to FubenProxy.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { TeamHeroHpRender } from '../common/TeamHeroHpRender'
import { get_tower_id } from '../state/battle_setup/tower'
import { FRESH } from '../state/tower_rules'
import skin from './PickStarChallenge.skin.xml'
import { squad_cards } from './squad_cards'

const WIDTH = 100
/** Floors that a series climbs at most. */
const SERIES = 100
const SHORT = 1e4

/** It is opened with the floor, and follows the climb from there. */
export class PickStarChallenge extends popup(skin)<number> {
  override init_view_by_type(): void {
    this.enemy_list.renderer = this.hero_list.renderer = TeamHeroHpRender
    this.bar.set_team_info({ team_id: lingyao_team.zxl, team_type: lingyao_team_type.zxl })
    this.oz_evter(this.buji_b, 'touchTap', () => Tools.pop_view('TeamBJAlert'))
    this.oz_evter(this.climb_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_TOWER_YJSD }))
    this.oz_evter(this.series_b, 'touchTap', () => this.fight(SERIES))
    this.oz_evter(this.tzhan_b, 'touchTap', () => this.fight())
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { monster_data, chuzhan_team, sz_stage, max_tower } = retrv('PickStarProxy')
    const row = ApiTool.getAPINode('TOWERSTAGE', { id: this.adata })
    const keys = Tools.get_item_num(OZ_ITEM.tyao)
    this.alert_title_t.text = Tools.format(Lang.pickstar017, this.adata)
    // monster_data counts from 1 and the enemies from 0, hence index + 1. The stored state is
    // spread last and overrides the fields before it; FRESH stands in where none is stored.
    this.enemy_list.data = get_tower_id(this.adata).map((mid, index) => ({
      mid,
      quality: 1,
      not_my_hero: true,
      width: WIDTH,
      di_txtttt: get_hero(mid)?.hero_name,
      ...(monster_data[index + 1] ?? FRESH),
    }))
    this.hero_list.data = squad_cards(chuzhan_team, WIDTH)
    this.cells.set_data(row?.award)
    this.power_t.text = `${Lang.fb046} ${amount_text(retrv('HeroProxy').get_fightPower({ team_id: lingyao_team.zxl }), SHORT)}`
    // What the floor costs stands before the slash, the keys she owns after it.
    this.cost_t.text = `${Tools.format(Lang.tower_cost, row?.cost_key ?? 0)}/${keys}`
    // Both buttons are measured against max_tower. If it is 40 and sz_stage is 55, the climb is
    // offered; the series then shows for floor 41 but not for floor 40.
    this.climb_b.present = sz_stage > max_tower
    // The last floor is fought over and over, but one battle at a time.
    this.series_b.present = this.adata > max_tower
  }

  /**
   * Without an argument auto_num is 0, which the plain battle button uses; the series passes its
   * limit instead.
   */
  private fight(auto_num = 0): void {
    const tower = retrv('PickStarProxy')
    // A new day has begun: the choice of its squad waits behind this window.
    if (!tower.select_time) {
      this.close_self()
      return
    }
    const refusal = tower.why_closed(this.adata)
    if (refusal) Tools.float(refusal)
    // Refusals are told apart by their text. This one also calls show_tyao, and the window stays
    // open as with the others.
    if (refusal === Lang.pickstar070) tower.show_tyao()
    if (refusal) return
    this.close_self()
    retrv('FubenProxy').start_pve_fight({ mode: battle_mode.tower, stage_id: this.adata, auto_num })
  }
}
