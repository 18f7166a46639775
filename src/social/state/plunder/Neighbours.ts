/*
 * Handles three server answers about other players: the outcome of a sanction, the outcome of a
 * bounty, and a page of somebody's children. The first two work on the lists that Raids keeps,
 * which they reach through the shared LueDuoProxy. The third fills its own fields first and then
 * opens the screen for them.
 */
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { RED } from '#core/names/colours'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { bounty_setting, sanctioning } from './outcomes'

const CHILDREN = 'LDOtherZNScreen'
/** Where another player's children may be asked for. */
const NEAR_CHILDREN = ['ChatScreen', 'OtherScreen', 'LDOtherScreen', CHILDREN, 'BYScreen']
/** The list of those who have a price on their heads. */
const WANTED = 4

/** What else she can do about other players: sanctions, bounties, and a look at their children. */
export class Neighbours {
  /** A page of another player's children. */
  c_other_zn: Row[] = []
  c_other_zn_page = 1
  c_other_zn_total = 0

  on_sanction(reply: Replies['SC_LUEDUO_SANCTION']): void {
    const { state, to_user: to_id, from_user: from_id } = reply
    // Success is 0 in `sanctioning`, so only a missing state may end this; a test for falsy values
    // would swallow it.
    if (state === undefined) return
    if (state === sanctioning.done && to_id) {
      retrv('LueDuoProxy').fresh_list()
      const from_name = retrv('GameProxy').user_name
      WebTool.web_notice({ type: WEB_NOTICE.SANCTION, to_id, from_id, from_name })
    }
    // Success and refusals alike float the text at their own number, so the order of Lang.ld157
    // must follow `sanctioning`.
    fronts.float(Lang.ld157[state])
  }

  SC_SET_POST_REWARD = answer<'SC_SET_POST_REWARD'>({
    [bounty_setting.bad]: 'xs001',
    [bounty_setting.twice]: 'xs004',
    [bounty_setting.too_little]: 'xs005',
    [bounty_setting.used_up]: 'xs006',
    [bounty_setting.herself]: 'xs007',
    [bounty_setting.secluded]: 'hy122',
    [bounty_setting.too_poor]: jumps.offer_zijin,
    [bounty_setting.done]: ({ user_id, reward_info }) => {
      if (!reward_info) return
      fronts.float(Lang.xs002)
      const { lists, lueduo_target: target } = retrv('LueDuoProxy')
      // The same player may stand in several lists, and the open target is a record apart from
      // theirs, so each gets the new bounty.
      for (const list of lists) list.change(user_id, { reward_info })
      if (target && Number(target.data.user_id) === user_id) target.data.reward_info = reward_info
      fronts.notice(OZ_NOTICE.FRESH_LUEDUO_LIST)
      fronts.pop_view('AlertView', {
        param: texts.setKeywordColor2(Lang.ld099, [RED]),
        setqueding: Lang.ld086,
        setquxiao: Lang.xx011,
        success() {
          fronts.close_pop('LDDRAlert')
          // ld_type counts from 0 and the request from 1: list 3 here is type 4 there. It is set
          // here because init_ld_other does not switch lists while their screen is open.
          retrv('LueDuoProxy').ld_type = WANTED - 1
          fronts.cs_data({ t: OZ_NETS.CS_LUEDUO_OTHER, type: WANTED, page: 1 })
        },
      })
    },
  })

  init_other_zinv({ tot, page, zinv }: Replies['SC_OTHER_ZINV']): void {
    // An answer that comes after she has gone elsewhere is dropped, so that it cannot pull her out
    // of another scene.
    if (tot === undefined || !NEAR_CHILDREN.includes(AppConfig.CURR_SCENE_ID)) return
    this.c_other_zn_total = tot
    if (!tot) {
      fronts.float(Lang.ld043)
      return
    }
    this.c_other_zn = zinv
    this.c_other_zn_page = page
    if (AppConfig.CURR_SCENE_ID !== CHILDREN) fronts.scene_change(CHILDREN)
  }
}
