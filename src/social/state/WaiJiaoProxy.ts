/*
 * Keeps the consorts of one other player's palace page by page and leads her into it. A visit
 * starts in enter, which remembers the host and the mode before it sends the request. The answer
 * is stored by #store, which changes the scene only for the host she still waits for. Inside, meet
 * picks a consort from the current page, and show_tiaoxi_avg later opens the talk with that one.
 */
import { AppConfig } from '#core/config/AppConfig'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { oz_game_mode } from '#core/names/views'
import { answer } from '#core/net/answer'
import { is_for_her } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { as_consort, as_row, type ConsortRecord, type ConsortRow } from '#palace/state/records'
import { household_look } from './outcomes'

/** Where she asks to be let in. */
const GATES = ['FriendScreen', 'LDOtherScreen', 'ChatScreen']

/** The consorts of another player's palace. */
export class WaiJiaoProxy {
  hg_page = 1
  hg_num = 0

  readonly #pages = new Map<number, ConsortRecord[]>()
  /** At whose gate she is waiting, and as what she comes. */
  #entering = { host: 0, mode: oz_game_mode.tiaoxi }
  #met: ConsortRecord | undefined

  /** In pages. */
  get hg_total(): number {
    // Zero consorts still make one page, since 0 falls through to 1.
    return Math.ceil(this.hg_num / OZ_COMMON.PAGE_NUM) || 1
  }

  get_curr_hg(page = this.hg_page): ConsortRow[] | undefined {
    return this.#pages.get(page)?.map(as_row)
  }

  enter(other_id: Num, mode = oz_game_mode.tiaoxi): void {
    this.#entering = { host: Number(other_id), mode }
    // The type sent is 1 for lueduo and 0 for any other mode.
    fronts.cs_data({ t: OZ_NETS.CS_FRIEND_HGONG, other_id, page: 1, type: Number(mode === oz_game_mode.lueduo) })
  }

  init_hgong = answer<'SC_FRIEND_HGONG'>({
    [household_look.no_friend]: 'hy113',
    [household_look.told]: (reply) => this.#store(reply),
    [household_look.secluded]: 'hy116',
  })

  /** She has tapped that consort: the hall closes its curtains, and then asks for the talk. */
  meet(id: string): void {
    // An id that is not on the current page clears the earlier choice, so no talk can open with
    // it.
    this.#met = this.#pages.get(this.hg_page)?.find((consort) => consort.id === id)
    if (this.#met) fronts.fresh_view('flirt', 'YXDianScreen')
  }

  show_tiaoxi_avg(): void {
    if (this.#met) fronts.pop_view('AVGView', { type: OZ_AVG.TX, cd: this.#met })
  }

  #store({ other_id, page, total, feizi }: Replies['SC_FRIEND_HGONG']): void {
    if (!feizi) return
    const { host, mode } = this.#entering
    // Must be worked out before host is set back to 0 below, or no answer could ever lead her in.
    const enters = other_id === host && GATES.includes(AppConfig.CURR_SCENE_ID)
    // Page 1 begins a palace anew, so pages of an earlier host cannot mix with it.
    if (page === 1) this.#pages.clear()
    this.#pages.set(page, feizi.map(as_consort))
    if (is_for_her()) this.hg_page = page
    this.hg_num = total
    // The wait ends with the first stored answer, so turning a page later does not change the
    // scene again.
    this.#entering.host = 0
    if (!enters) return
    AppConfig.game_mode = mode
    fronts.scene_change('YXDianScreen')
  }
}
