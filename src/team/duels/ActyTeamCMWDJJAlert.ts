/*
 * Shows both sides of a duel, her totals and her chosen items, and drives the search for an
 * opponent. A tap on seek sends the request; while the proxy has search_left, a timer of one
 * second redraws the popup and may ask the server again. Once cmjj_enemy is known, a second timer
 * leaves her SHOWN ms to look before the proxy begins the duel. All of this meets in fresh_cview,
 * which draws from ActyTeamProxy and starts both timers.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { type RoomItem, RoomItemRender } from '../challenge/RoomItemRender'
import { CareerFigure } from '../common/CareerFigure'
import { CAREER_ACT } from '../state/challenge/variants'
import { sealed } from '../state/rooms/Records'
import skin from './ActyTeamCMWDJJAlert.skin.xml'
import { ActyTeamCMWDJJRender } from './ActyTeamCMWDJJRender'

/** ms in which she sees who has come. */
const SHOWN = 1500

const arena = () => retrv('ActyTeamProxy')
/**
 * Rows with battle_type 1 are left out; a missing table gives an empty list.
 */
const DUEL_ITEMS = () => (ApiTool.getAPI('ACTZUDUIEQUIP') ?? []).filter(({ battle_type }) => battle_type !== 1)

/** Where she looks for an opponent, and fights her with her career. */
export class ActyTeamCMWDJJAlert extends popup(skin) {
  static override readonly oz_support = () => [
    'api.CMWDUNLOCK',
    'api.CMWDTYPE',
    'api.MOUNTLEVEL',
    'api.zudui_cig',
    ...CareerFigure.NEEDS,
  ]

  /**
   * Handle of the search timer. 0 means that none runs, and fresh_cview relies on this so that
   * several refreshes do not start several timers.
   */
  private timer = 0
  private duel_timer = 0

  override init_view_by_type(): void {
    this.sides_list.renderer = ActyTeamCMWDJJRender
    this.item_list.renderer = RoomItemRender
    this.oz_evter(this.item_list, 'itemTap', this.choose_item)
    this.oz_evter(this.seek_b, 'touchTap', this.seek)
    this.oz_evter(this.career_b, 'touchTap', () => Tools.pop_view('ActyTeamRoleSelect'))
    this.oz_evter(this.log_b, 'touchTap', () =>
      Tools.pop_view('ActyTeamCMWDJJLogAlert', { net: [{ t: OZ_NETS.CS_ZDTZ_INIT, act_id: CAREER_ACT }] }),
    )
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { cmjj_tz_num, cmjj_success_num, cmjj_fail_num, cmjj_max_score, cmjj_enemy, search_left } = arena()
    this.facts_t.text = Tools.format(Lang.duel_facts, cmjj_tz_num, cmjj_success_num, cmjj_fail_num, cmjj_max_score)
    this.sides_list.data = [{ member: arena().get_room_member2() }, { member: cmjj_enemy }]
    this.item_list.data = DUEL_ITEMS().map(({ item_id: id }) => ({ id, use: arena().item_chose2[id] ?? 0 }))
    // Dimmed under the same two conditions that make seek return early; change them together.
    this.seek_b.dimmed = search_left > 0 || !!cmjj_enemy
    this.wait_t.text = search_left ? Tools.format(Lang.duel_seeks, search_left) : ''
    // The tick clears its handle and comes back here, so the search goes on ticking until
    // search_left is 0.
    if (search_left && !this.timer) this.timer = this.oz_time(this.tick, this, 1000)
    if (cmjj_enemy && !this.duel_timer) this.duel_timer = this.oz_time(this.fight, this, SHOWN)
  }

  /** Each second of the search. */
  private tick(): void {
    const { cmjj_timeSlice: timeSlice } = arena()
    this.oz_remove_time(this.timer)
    this.timer = 0
    // The redraw comes with every tick, the question to the server just when asks_now agrees.
    if (arena().asks_now())
      Tools.cs_data({ t: OZ_NETS.CS_CMJJ_PP_SUC, timeSlice, act_id: CAREER_ACT, skip: true, unasked: true })
    this.fresh_cview()
  }

  private choose_item({ item }: ListEvent<RoomItem>): void {
    if (item) Tools.pop_view('ActyTeamItemAlert', { ready: false, chose: item.use, item_id: item.id })
  }

  private seek(): void {
    if (arena().search_left || arena().cmjj_enemy) return
    // The same until a duel is over: a request that was given up is known to the server when she taps again.
    const place = `duel ${arena().act_open_id} ${arena().cmjj_tz_num}`
    const fight_info = JSON.stringify(sealed(arena().get_room_member2(), place))
    Tools.cs_data({ t: OZ_NETS.CS_CMJJ_PP, zhanli: arena().my_zl, act_id: CAREER_ACT, fight_info })
  }

  private fight(): void {
    // Freed so that a later opponent can start the wait again.
    this.duel_timer = 0
    arena().begin_duel()
  }
}
