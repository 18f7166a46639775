/*
 * Draws one way to tickets and acts on its button. The row's state decides both: a claimable one
 * shows its count and asks the server for the tickets, others lead to a screen, a mode with a
 * level limit, or GetWayView. `go` tries these in that order, and the two ticket pop-ups close at
 * its end.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { TICKET_TYPE } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { write_line } from '../text/write_line'
import skin from './TicketGetWayRender.skin.xml'
import { TicketState, type TicketWayRow, thing_of, ticket_words } from './tickets'

/**
 * The refusal is a key that `text_of` looks up only when the level is too low. The limit is
 * inclusive: level 50 enters a mode that asks for 50.
 */
const LEVELS: Record<number, readonly [level: number, refusal: string, enter: () => void]> = {
  [TICKET_TYPE.xiuluo]: [50, 'kfjjc210', () => Tools.enter_by({ t: OZ_NETS.CS_ASURA_MAIN })],
  [TICKET_TYPE.zhouye]: [55, 'kfjjc300', () => Tools.enter_by({ t: OZ_NETS.CS_KFJJC3_MAIN })],
  [TICKET_TYPE.ptxq]: [55, 'kfjjc300', () => Tools.enter_by({ t: OZ_NETS.CS_KFJJC4_MAIN })],
}

const to_season = (): void => Tools.enter_by({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id: 249 })

/** Modes with a screen of their own: the module, the screen, and the way there from elsewhere. */
const SCREENS: Record<number, readonly [module: string, screen: string, enter: () => void]> = {
  [TICKET_TYPE.xbs]: [MODULE_NAME.xbs, 'XBSScreen', () => Tools.scene_change('XBSScreen')],
  [TICKET_TYPE.wsf]: [MODULE_NAME.wsfang, 'WSFScreen', () => Tools.jump(scene_type.wsf)],
  [TICKET_TYPE.sjx]: [MODULE_NAME.ssjj, 'JJCKuaFu5MainScreen', to_season],
}

/** A way to tickets: it grants them here, or leads to where they are handed out. */
export class TicketGetWayRender extends row(skin)<TicketWayRow> {
  override init_render(): void {
    this.oz_evter(this.go_b, 'touchTap', this.go)
  }

  override oz_dataChanged(): void {
    const { data, go_b } = this
    if (!data) return
    const { state, has_num, max_num, item_name, btxt } = data
    const claimable = state === TicketState.claimable
    this.tip_t.textFlow = ticket_words(data)
    write_line(this.count_t, claimable ? Tools.format(Lang.spark11, has_num, max_num, item_name) : '')
    write_line(this.hint_t, claimable ? Lang.spark13 : '')
    // A claimable row ignores `btxt`; its button has a fixed label.
    go_b.label = claimable ? Lang.spark17 : (btxt ?? Lang.spark18)
    go_b.present = state !== TicketState.used
  }

  private go(): void {
    const { data } = this
    if (!data) return
    const screen = SCREENS[data.type]
    // Claiming comes first, even for a type that also has an entry in SCREENS.
    if (data.state === TicketState.claimable) Tools.cs_data({ t: OZ_NETS.CS_TICKET_LQ, noble_type: data.type })
    else if (screen) {
      // Returning here skips the closing below, so the pop-ups stay open when the module check
      // fails.
      if (!Tools.check_fun_open(screen[0])) return
      // On the screen already, there is nowhere to go: closing what covers it is enough.
      if (AppConfig.CURR_SCENE_ID === screen[1])
        for (const name of ['TicketGeneralGetWay', 'ShopAlert'] as const) Tools.close_pop(name)
      else screen[2]()
    } else this.enter(data)
    for (const name of ['TicketGetWay', 'TicketGeneralGetWay'] as const) Tools.close_pop(name)
  }

  private enter(data: TicketWayRow): void {
    // A type without an entry leaves `enter` undefined and goes to GetWayView instead of a level
    // check.
    const [level, refusal = '', enter] = LEVELS[data.type] ?? []
    if (!enter) Tools.pop_view('GetWayView', thing_of(data))
    else if (retrv('GameProxy').user_lv >= Number(level)) enter()
    else Tools.float(text_of(refusal)[0])
  }
}
