import { find_proxy, retrv } from '#core/facade/proxies'
import { FIRST_HOURS } from '#core/guide/new_player'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { auto_type } from '#core/names/timers'
import { forget_all } from '#core/net/throttle'
import { timers } from '#core/system/timers'
import { fronts } from '#core/tools/fronts'
import { adopt } from '../adopt'

/** How far the guide has led her. Each is kept as the server last heard it. */
interface GuidePosition {
  /** The last row that is done; 0 for a new player. From CS_GUIDE_STEP, as is `slt`. */
  yd_id?: number
  /** The man whom she has chosen. */
  slt?: number
  /** Later guides that are done, from CS_GUIDE_RECORD. */
  done?: number[]
}

/** A role's data as the server sends it: the fields of GameProxy by their names, and these. */
export interface RoleData {
  user_id?: number
  coop_sid?: number
  /** Her guild, or 0. Without it the home screen asks. */
  union_id?: number
  /** Once the guide is finished it may be missing, or stay as it was. */
  guide?: GuidePosition | null
  acty_qkvip?: { birthday: string; qq: string; phone: string; get_date: number }
  sm_lq_rec?: { login_day: number; lq: number[] }
  qifu_data?: { qifu: number; pay_today: number }
  user_sc?: number[]
  user_vip_libao?: number[]
  hbang_log?: number[]
  spec_xt?: number[]
  [field: string]: unknown
}

/** From the start screen into the game. */
export class Role {
  /** The role is there: everybody may read it now, and the first scene opens. */
  init_user_data(data: RoleData): void {
    // The record of a role that she has chosen need not say whose it is.
    const user_id = Number(data.user_id) || (data.user_lv ? Main.USER_ID : undefined)
    if (!user_id) return
    Main.USER_ID = user_id
    // Another role may have come half way: what is asked once is asked for this one, too.
    forget_all()
    const player = retrv('GameProxy')
    adopt(player, data)
    player.coop_sid = data.coop_sid ?? Main.SER_ID
    retrv('UnionProxy').union_id = data.union_id === undefined ? undefined : Number(data.union_id) || 0
    for (const reset of [auto_type.zero, auto_type.five]) timers.await_reset(reset)
    void player.check_local()
    this.#enter(data.guide)
  }

  #enter(guide?: GuidePosition | null): void {
    const guides = find_proxy('GuideProxy')
    if (!guide || !guides) {
      fronts.scene_change('MainScreen')
      return
    }
    OZ_MARK.IN_GUIDE = FIRST_HOURS
    guides.init_guide_info(guide.yd_id, guide.slt, guide.done)
    guides.get_guide()
  }
}
