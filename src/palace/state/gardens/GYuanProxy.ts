/*
 * Keeps the client's picture of the palatial garden: its seats, the members living there and the
 * two banquet tracks, level and stars. A data reply fills these fields, and the other reply
 * handlers then change them piece by piece and announce the result to screens and dots. Members
 * pass between this list and the palace through move_out and move_in, after which the garden's
 * data is asked for anew, so that the server's list replaces the local guess. The dot checks read
 * the same fields, and the banquet ones stay idle until seat_max has been told.
 */
import { build } from '#core/config/build'
import { find_proxy, retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { OZ_AVG } from '#core/names/stage'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { move_in, move_out } from '../absence'
import { banquet_levels, banquet_stars, type Guests, star_cap } from '../banquet'
import { type ConsortRecord, full_name, is_child, system_consorts } from '../records'
import { type GardenMember, is_ready, member_from, seated } from '../retreat'
import { RETREAT_DOTS } from './dots'
import {
  banquet_growth,
  retreat_entry,
  retreat_return,
  retreat_seat_purchase,
  wine_serving,
  wine_thanks,
} from './outcomes'

/**
 * The `type` in a banquet growth reply that stands for the level track; any other value is taken
 * as the star track.
 */
const LEVEL = 1
const CONSORT = 1

/** What she has of what the banquet's stars ask for. */
export const guests: Guests = {
  // With HeroProxy not there the answer is false, and with XinWuProxy not there the star is 0, so
  // star_cap can be worked out at any moment.
  owns: (hero) => !!find_proxy('HeroProxy')?.get_hero_by_mid(hero),
  star_of: (hero) => find_proxy('XinWuProxy')?.get_hero_xinwu_info(hero)?.star ?? 0,
}

/**
 * Both banquet dots wait for these three tables; while one is lacking, a check leaves its dot as
 * it was.
 */
const has_tables = (): boolean => ['GARDENSJ', 'GARDENEF', 'GARDENSJLOCK'].every((table) => ApiTool.getAPI2(table))

/**
 * The reply comes back through gyuan_init_data, which overwrites seats and purchases, and the
 * members if it lists some.
 */
const ask_again = (): void => fronts.cs_data({ t: OZ_NETS.CS_GONGYUAN_DATA, skip: true })

/** The palatial garden: who lives there, and how far its banquet has come. */
export class GYuanProxy {
  /**
   * 0 until the first accepted data reply, and read as "garden not open yet" by the two banquet
   * checks.
   */
  seat_max = 0
  has_buy = 0
  jiuyan_lv = 0
  jiuyan_star = 0
  /** The newest first. */
  role_arr: GardenMember[] = []

  /**
   * A refused reply, or one without `max`, changes nothing at all. In an accepted one, a missing
   * has_buy counts as 0, while missing banquet levels or members leave the present ones standing.
   */
  gyuan_init_data({ state, max, has_buy, type_to_level, data }: Replies['SC_GONGYUAN_DATA']): void {
    if (state === plain_outcome.refused || max === undefined) return
    const before = this.seat_max
    this.seat_max = max
    this.has_buy = has_buy || 0
    // Compared with the old number so that asking again after a move stays quiet; the first load,
    // say from 0 to 5, does send the notice.
    if (this.seat_max !== before) fronts.notice(OZ_NOTICE.FRESH_GYUAN_MAXSEAT)
    // Key 1 holds the level and key 2 the stars, the same numbering as `type` in gyuan_jyqh.
    if (type_to_level) {
      this.jiuyan_lv = Number(type_to_level[1]) || 0
      this.jiuyan_star = Number(type_to_level[2]) || 0
    }
    // The server's last entry comes to stand first, which agrees with add_role putting newcomers
    // in front. An empty or missing list keeps role_arr, so whoever leaves has to be taken out by
    // del_role.
    if (data?.length) this.role_arr = data.map(member_from).reverse()
    this.check_hx_red()
    this.check_hjjy_red()
    this.check_hjjy_red2()
  }

  /**
   * The reply's state picks the entry: a string is the key of a text to show, a function does the
   * work itself.
   */
  gyuan_fresh_anzhi = answer<'SC_GONGYUAN_ANZHI'>({
    [retreat_entry.bad]: 'err01',
    [retreat_entry.ill]: 'yhy030',
    [retreat_entry.resting]: 'yhy027',
    [retreat_entry.ill_3]: 'yhy026',
    [retreat_entry.engaged]: 'hs0009',
    [retreat_entry.full]: 'gyuan006',
    [retreat_entry.twice]: 'gyuan019',
    [retreat_entry.with_treasure]: 'scdju133',
    [retreat_entry.in_district]: 'hystage17',
    // `mid` is a list joined by "|" and pairs with `type` by place: for "201|1005", type[0]
    // belongs to 201 and type[1] to 1005. Those whom move_out can't deliver drop out, and if
    // nobody is left the handler stops before it touches the list or a view.
    [retreat_entry.done]: ({ mid = '', type = [] }) => {
      const ids = String(mid).split('|')
      const moved = type.flatMap((kind, place) => move_out({ type: kind, id: ids[place] ?? 0 }, 'info') ?? [])
      const [first] = moved
      if (!first) return
      for (const who of moved) this.add_role(seated(who))
      retrv('GameProxy').spec_xt = []
      fronts.close_pop('GYuanAlert')
      // What seated() made is only a stand-by; the data reply brings the server's own entries for
      // the newcomers.
      ask_again()
      fronts.pop_view('ShengZhiAlert', {
        type: 17,
        name: full_name(first),
        after: () => fronts.fresh_view('azhi', 'GYuanScreen'),
      })
    },
  })

  gyuan_add_seat = answer<'SC_GONGYUAN_ADD'>({
    [retreat_seat_purchase.done]: [
      'gyuan010',
      ({ num = 1 }) => {
        // One purchase counts once, however many seats it brings. With 5 seats and a reply that
        // names no `num`, this gives has_buy 1 and seat_max 6.
        this.has_buy++
        this.seat_max += num
        fronts.notice(OZ_NOTICE.FRESH_GYUAN_SEAT, { num })
      },
    ],
    [retreat_seat_purchase.sold_out]: 'gyuan009',
    [retreat_seat_purchase.too_poor]: 'myinfo05',
  })

  gyuan_zhaohui = answer<'SC_GONGYUAN_ZHAOHUI'>({
    [retreat_return.bad]: 'err01',
    [retreat_return.no_seat]: ({ palace_id }) => fronts.float(texts.format(Lang.yhy043, Lang.yxdbt0[palace_id])),
    [retreat_return.no_child_seat]: ({ palace_id }) => fronts.float(texts.format(Lang.yhy044, Lang.yxd26[palace_id])),
    // The garden id is taken from the request, since it is the request that says which seat is
    // being emptied.
    [retreat_return.consort_home]: (reply, { request }) => this.#come_home(reply, request.gongyuan_id),
    [retreat_return.child_home]: (reply, { request }) => this.#come_home(reply, request.gongyuan_id),
    [retreat_return.full]: 'yxd54',
  })

  /**
   * Takes the member off the list only once move_in has placed her or him in the palace; if
   * move_in yields nothing, the list stays untouched. The removal must not be left to the data
   * reply, because gyuan_init_data keeps the old list when the new one is empty.
   */
  #come_home(reply: Replies['SC_GONGYUAN_ZHAOHUI'], gongyuan_id: Id = 0): void {
    const data = move_in(reply)
    if (!data) return
    this.del_role(gongyuan_id)
    ask_again()
    fronts.fresh_view({ data }, 'GYuanZhaohuiScreen')
  }

  gyuan_shangci = answer<'SC_GONGYUAN_SC'>({
    // The work goes on past an await, and nobody waits for it here.
    [wine_serving.done]: (reply) => void this.#treated(reply),
    [wine_serving.twice]: 'gy03',
    [wine_serving.short]: 'sc009',
    [wine_serving.capped]: 'gy09',
    other: 'err01',
  })

  /**
   * Member, dot and stock are brought up to date before the first await, so other code sees them
   * at once; what follows it is display. A reply that names no item or amount is booked as one
   * OZ_ITEM.hjqj.
   */
  async #treated(reply: Replies['SC_GONGYUAN_SC']): Promise<void> {
    const { gongyuan_id, end_time, item_id: id = OZ_ITEM.hjqj, costNum: num = 1 } = reply
    const mn = this.update_mn_info(gongyuan_id, { shangjiu: { end_time, status: 1 } })
    if (!mn) return
    this.check_hx_red()
    awards.check_xh([{ id, num }])
    // The stored key decides between the full scene and a single floating line.
    const first = await store.local_key_isExist('gy_shangci', { kind: 'u', date: true })
    if (first) fronts.pop_view('AVGView', { type: OZ_AVG.hjjy, cd: mn })
    else fronts.float(texts.format(Lang.gy18, full_name(mn)))
    fronts.close_pop('YXDGiftView')
  }

  gyuan_hx = answer<'SC_GONGYUAN_HX'>({
    [wine_thanks.done]: ({ awards_list }) => {
      if (!awards_list) return
      // The keys of awards_list are garden ids. Each member found gets an end_time of 0, which
      // takes her out of both the ready and the drinking reckoning, and ids that are not on the
      // list are dropped.
      const rows = Object.entries(awards_list).flatMap(([id, given]) => {
        const member = this.update_mn_info(id, { shangjiu: { end_time: 0, status: 0 } })
        // Brings the awards to one shape: a single award becomes a list of one, a list stays as it
        // is, and nothing becomes an empty list.
        return member ? { member, awards: [given ?? []].flat() } : []
      })
      const [first] = rows
      if (!first) return fronts.float(Lang.gy17)
      this.check_hx_red()
      // On the recall screen the first row alone is shown; elsewhere all rows go to the view
      // together.
      if (build.CURR_SCENE_ID === 'GYuanZhaohuiScreen') fronts.pop_view('HzHQRes2', first)
      else fronts.pop_view('HzHQRes', { hz: rows })
    },
    [wine_thanks.nothing]: 'gy14',
    other: 'err01',
  })

  gyuan_jyqh = answer<'SC_GONGYUAN_JYQH'>({
    // `level` is the level now reached, not a step; a missing or zero one is ignored before
    // anything is paid.
    [banquet_growth.done]: ({ type, level, costNum: num }) => {
      if (!level) return
      const of_level = type === LEVEL
      awards.check_xh([{ id: of_level ? OZ_ITEM.hjj1 : OZ_ITEM.hjj2, num }])
      this[of_level ? 'jiuyan_lv' : 'jiuyan_star'] = level
      this.check_hjjy_red()
      this.check_hjjy_red2()
      // Reaching 1 is the start of the star track and gets its own word; the level track uses 'sj'
      // at any height.
      const news = level === 1 ? 'jihuo' : 'qianghua'
      fronts.fresh_view({ type: of_level ? 'sj' : news }, 'HJJYScreen')
      retrv('HeroProxy').check_zl_tishi()
    },
    [banquet_growth.short]: 'gy07',
    [banquet_growth.short_4]: 'sc009',
    [banquet_growth.capped]: 'gy09',
    other: 'err01',
  })

  get_seat_max(): number {
    return this.seat_max
  }

  get_has_buy(): number {
    return this.has_buy
  }

  /** 1: consorts, 2: children. */
  get_num(kind: 1 | 2): number {
    // For kind 1 the bracket is true, so those who are no children pass; for kind 2 it is false,
    // so the children pass.
    return this.role_arr.filter((who) => is_child(who) !== (kind === CONSORT)).length
  }

  /**
   * Children are passed over even if their `mid` is the same number.
   */
  get_curr_mn_bymid(mid: Id): GardenMember | undefined {
    return this.role_arr.find((who) => !is_child(who) && who.mid === Number(mid))
  }

  /** The game's own consorts who live here, by `mid`. */
  get_systemFZ_data(): Record<number, ConsortRecord> {
    return system_consorts(this.role_arr)
  }

  /**
   * Changes the member in place and returns it, or undefined if the id is not here, which callers
   * use as their test. The merge is shallow: `shangjiu` is replaced whole, so both its fields must
   * be given.
   */
  update_mn_info(gongyuan_id: Id, fields: Row): GardenMember | undefined {
    const member = this.role_arr.find((who) => who.gongyuan_id === Number(gongyuan_id))
    return member && Object.assign(member, fields)
  }

  add_role(member: GardenMember): void {
    this.role_arr.unshift(member)
  }

  del_role(gongyuan_id: Id): void {
    this.role_arr = this.role_arr.filter((who) => who.gongyuan_id !== Number(gongyuan_id))
  }

  get_hjjy_maxstar(): number {
    return star_cap(guests)
  }

  /**
   * Lights the dot if somebody is ready and sets a timer for the next one who will be. That timer
   * calls this method again: with ends in 60 and 600 seconds it is set for 60, and the later run
   * sets it for the other.
   */
  check_hx_red(): void {
    light(
      RETREAT_DOTS.wine,
      this.role_arr.some((who) => is_ready(who, server_clock.s_time)),
    )
    // Past ends, and the 0 of those without wine, must go, or the minimum below would lie in the
    // past. If nobody is drinking no timer is set.
    const drinking = this.role_arr.map(({ shangjiu }) => shangjiu.end_time).filter((time) => time > server_clock.s_time)
    if (drinking.length) timers.add_auto_r([{ type: auto_type.wine, time: Math.min(...drinking) }])
  }

  /**
   * Also run whenever the number of invitations changes, which can be before the garden has
   * reported; the dot is then left alone.
   */
  check_hjjy_red(): void {
    if (this.seat_max && has_tables()) light(RETREAT_DOTS.level, can_step(banquet_levels(), this.jiuyan_lv))
  }

  check_hjjy_red2(): void {
    if (this.seat_max && has_tables())
      light(RETREAT_DOTS.star, can_step(banquet_stars(), this.jiuyan_star, this.get_hjjy_maxstar()))
  }
}
