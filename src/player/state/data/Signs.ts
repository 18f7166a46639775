import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { find_proxy } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { rank_type } from '#core/names/player'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'
import { type Place, showing } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'

const HOME = 'MainScreen'
const RANKS = 'ActyPHScreen'

const shares = (): boolean =>
  !channel.is_TW_channel() && !AppConfig.IsTag([OZ_TAG.QV_WD, OZ_TAG.PF_qunhei]) && AppConfig.GamePlatform !== 'phone'

/** Rankings, and the signs of events that hang over a screen. */
export class Signs {
  /** The last ranking, how far she has scrolled in it, and the last one of all servers. */
  rank_data: Replies['SC_RANK_INFO'] | undefined = undefined
  rank_scoh = 0
  xbs_rank_data: Replies['SC_RANK_INFO'] | undefined = undefined

  /** Events that can be shared now > the server's id of each; and the one whose pop-up is open. */
  wbshare_info: Record<Id, Id | undefined> = keyed()
  cur_share_info: { id: number; sj_id: number } | undefined = undefined
  /** Activities whose sign she has seen. */
  acty_tip: Record<Id, boolean> = keyed()
  readonly wbshare_pos: Readonly<Record<string, Place>> = {
    MainScreen: { left: 129, bottom: 540 },
    JingChengScreen: { left: 332, top: 636 },
    LDOtherScreen: { left: 198, top: 355 },
    YXDianScreen: { right: 184, top: 106 },
    YXDQueen: { right: 110, top: 174 },
    CXGongFzScreen: { left: 49, top: 155 },
  }

  init_rank_info(reply: Replies['SC_RANK_INFO']): void {
    const { key_id } = reply
    if (!key_id) return
    if (key_id === rank_type.across) this.xbs_rank_data = reply
    this.rank_data = reply
    this.rank_scoh = 0
    if (AppConfig.CURR_SCENE_ID === RANKS) fronts.fresh_view(reply, RANKS)
    else fronts.scene_change(RANKS, reply)
  }

  /** Hangs the sign of a share event over the first of its screens that is there, or takes it away. Does it hang? */
  check_wbshare_info(id: Id): boolean {
    const row = shares() && ApiTool.getAPINode('WBSHARESJ', { id })
    if (!row) return false
    const sj_id = this.wbshare_info[id]
    const due = sj_id !== undefined && !OZ_MARK.IN_GUIDE && !channel.shh
    this.#hang(row.screen.split('|'), id, due && { id, sj_id })
    return due
  }

  /** The same at home for an activity whose sign she has not seen. */
  check_acty_info(id: Id): boolean {
    if (!open.check_fun_open(MODULE_NAME.nhhdong, false)) return false
    const due = !!find_proxy('Acty2Proxy')?.check_act_open_by_type(Number(id), 2) && !this.acty_tip[id]
    return this.#hang([HOME], id, due && { id }) && due
  }

  #hang(screens: readonly string[], id: Id, param: object | false): boolean {
    return screens.some((screen) => {
      const place = this.wbshare_pos[screen] ?? this.wbshare_pos[HOME]
      return showing.pin(screen, `shareui${id}`, param ? { view: 'WBSHAREUI', param, place } : undefined)
    })
  }
}
