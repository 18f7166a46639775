/*
 * Runs the duel screen of the asura arena: her own figure against a still unknown foe, the record,
 * the duels left and the button that searches. A tap on the button locks it and passes the search
 * to JingJiProxy. It opens again only when fresh_cview is called with "free", so ordinary
 * refreshes during a search redraw the numbers and leave the lock alone.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_MATRIX } from '#core/names/matrices'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { arena_act } from '#pvp/state/arena_acts'
import { asura_duels, players_needed } from '#pvp/state/asura_rules'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { Avatar } from '#ui/clothes/Avatar'
import { duel_record, ON_DARK } from '../common/duel_record'
import skin from './JJCKuaFuPVPScreen.skin.xml'

/** Duels against whomever the server finds on another one. */
export class JJCKuaFuPVPScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['ASURACONFIG', 'ASURAAWARD', 'KFJJCCSJJ'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_ASURA_MAIN}`,
  ]

  override init_view(): void {
    // The title is the same text that names the tool leading here.
    this.title_ui.set_title(Lang.asura_tools[7])
    this.title_ui.add_sm_btn('', Tools.format(Lang.asura_rules, players_needed(), asura_duels()))
    this.btn_list.renderer = ToolRender
    this.own.set_clothes_ids(retrv('ClothesProxy').show_avatar)
    // The foe has no clothes until one is found. The shape matrix is laid on that figure alone,
    // while her own keeps its look.
    this.foe.set_clothes_ids([], {}, {})
    oz_grayfy(this.foe, false, OZ_MATRIX.SHAPE)
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JJCKuaFuPVEScreen'))
    this.oz_evter(this.find_b, 'touchTap', this.find)
    // Leaving is tied to the same season as on the screen of the waves.
    leave_with_season(this, arena_act.asura)
    this.fresh_cview()
  }

  /** "free": the search has ended. */
  override fresh_cview(body?: 'free'): void {
    // Without a body the lock stays, or a refresh in the middle of a search would allow a second
    // one.
    if (body) this.find_b.touchEnabled = true
    const { success_num: succ, fail_num: fail } = retrv('JingJiProxy').asurajjc.duels
    this.record_t.textFlow = duel_record(succ, fail, ON_DARK)
    this.left_t.text = Tools.format(Lang.asura_duels_left, retrv('JingJiProxy').asura_duels_left)
    this.btn_list.data = this.tools
  }

  private get tools(): Tool[] {
    // Takes only the places 4 and 6 of the shared names, which the screen of the waves skips.
    const [, , , , logs, , lineup] = Lang.asura_tools
    return [
      { ...popup('JJCQueAlert', lingyao_team.asurapvp), art: 'thing-banner_png', name: lineup },
      {
        to: 'JJCAsuraLogAlert',
        // The tap sends a request and changes no scene by itself.
        enter: () => Tools.cs_data({ t: OZ_NETS.CS_ASURA_PVPZB }),
        art: 'thing-scroll_png',
        name: logs,
      },
    ]
  }

  private find(): void {
    // Locked before the search starts, so that a quick second tap cannot start another.
    this.find_b.touchEnabled = false
    retrv('JingJiProxy').find_duel()
  }
}
