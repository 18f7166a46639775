/*
 * Turns the server's replies about donations into experience and levels by track, and counts what
 * she has given today. The full reply overwrites the experience, a single donation adjusts it, and
 * both then derive the levels again from the tables and renew the dot. Experience is therefore the
 * source and levels the result, save for a guild level that the full reply states itself. Changes
 * by a donation or by leaving run inside a comparison of her team's power before and after.
 */
import { retrv } from '#core/facade/proxies'
import { progress } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { donating } from './outcomes'
import { DONATED_ITEMS, donation_asked, GUILD_LEVEL, is_track, TRACK_TABLES, track_curve, union_jx_max } from './tracks'

const DAILY_TASK = 27

/** What donations have built, and her own of today. */
export class Donations {
  /** Donations that she has made today. */
  has_juanxian = 0
  /** Level and experience by track. */
  track_levels: Record<number, number> = {}
  /**
   * Whoever changes this must call #reckon_levels afterwards, or track_levels stays at the old
   * state.
   */
  track_exp: Record<number, number> = {}
  /** The things that some tracks take in place of money. */
  readonly jx_item_arr = DONATED_ITEMS

  /** 0 while nothing is known of it. */
  track_lv(track: number): number {
    return this.track_levels[track] ?? 0
  }

  /** How far it is to the next level. Its table must be loaded. */
  track_progress(track: number): { has: number; span: number } {
    const rows = is_track(track) ? ApiTool.getAPI(TRACK_TABLES[track]) : []
    return progress(track_curve(rows), this.track_exp[track] ?? 0)
  }

  /** Nothing is left to build. */
  track_tops(track: number): boolean {
    // With a table of 10 rows, level 10 tops and level 9 does not.
    return is_track(track) && this.track_lv(track) >= ApiTool.getAPI(TRACK_TABLES[track]).length
  }

  get donations_left(): number {
    // Never below 0: with a limit of 5, 3 made leave 2, and 6 made leave 0.
    return Math.max(0, OZ_COMMON.UNION_DONATE_TIMES - this.has_juanxian)
  }

  union_donates_cb({ state, jiazubi = 0, has_jx = 0, gh_info }: Replies['SC_UNION_DONATE_INFO']): void {
    if (state === plain_outcome.refused) {
      retrv('UnionProxy').lose_guild()
      return
    }
    if (!gh_info) return
    retrv('DataProxy').set_currency(itemtype.JIAZU, jiazubi)
    this.has_juanxian = has_jx
    // A field that is missing here sets the track to 0, while #donated keeps the old value.
    for (let track = 1; track <= union_jx_max; track++) this.track_exp[track] = gh_info[`exp${track}`] ?? 0
    this.#reckon_levels()
    // Comes after the reckoning so that the server's figure has the last word. A missing level or
    // 0 leaves what is there.
    if (gh_info.level) this.track_levels[GUILD_LEVEL] = gh_info.level
    this.#changed()
  }

  union_donate_cb = answer<'SC_UNION_DONATE'>({
    [donating.bad]: 'err01',
    [donating.no_member]: () => retrv('UnionProxy').lose_guild(),
    [donating.no_silver]: 'jz075',
    [donating.no_gold]: 'jz076',
    [donating.complete]: 'jz081',
    [donating.no_more_today]: 'jz079',
    [donating.low_vip]: 'p0021',
    [donating.done]: (reply, { request }) => {
      this.#donated(reply)
      const cost = donation_asked(request)?.cost
      if (cost?.type === itemtype.ITEM) retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num }])
    },
    [donating.no_thing]: 'jz264',
  })

  #donated({ type, jiazubi, myinfo, gh_up }: Replies['SC_UNION_DONATE']): void {
    if (!myinfo || !gh_up) return
    const union = retrv('UnionProxy')
    // Must be read before set_currency stores the new balance: 120 held and 150 in the reply float
    // a gain of 30.
    const gained = jiazubi - union.user_jiazubi
    // A copy, because #reckon_levels writes into the same object and no rise could be seen
    // afterwards.
    const before = { ...this.track_levels }
    union.week_gongxian = myinfo.count
    union.total_gongxian = myinfo.lj_hy
    retrv('DataProxy').set_currency(itemtype.JIAZU, jiazubi)
    this.has_juanxian++
    for (let track = 1; track <= union_jx_max; track++) {
      const exp = gh_up[`exp${track}`]
      if (exp !== undefined) this.track_exp[track] = exp
    }
    this.#with_power_tip(() => this.#reckon_levels())
    fronts.float(`${Lang.jz098}${gained}`)
    this.#changed()
    for (let track = 1; track <= union_jx_max; track++)
      if (this.track_lv(track) > (before[track] ?? 0)) fronts.pop_view('UnionZWAlert', { track })
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num: type })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jz_donate, add: 1 })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.jz_juanxian })
  }

  /** Their experience gives the levels. */
  #reckon_levels(): void {
    // Object.entries gives the tracks as strings, hence Number.
    for (const [track, table] of Object.entries(TRACK_TABLES)) {
      const exp = this.track_exp[Number(track)] ?? 0
      this.track_levels[Number(track)] = track_curve(ApiTool.getAPI(table)).level_of(exp)
    }
  }

  /** Nothing of it is hers without a guild. */
  forget_tracks(): void {
    // Today's count of donations stays as it is.
    this.#with_power_tip(() => {
      this.track_levels = {}
      this.track_exp = {}
    })
  }

  /**
   * The change must be finished when it returns, since the second power is read right after it.
   */
  #with_power_tip(change: () => void): void {
    const heroes = retrv('HeroProxy')
    const before = heroes.teamzl
    change()
    heroes.check_zl_tishi(before, heroes.teamzl)
  }

  #changed(): void {
    light('jiazu_jzjx', this.donations_left > 0)
  }
}
