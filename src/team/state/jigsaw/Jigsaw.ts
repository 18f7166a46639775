/*
 * Keeps the jigsaw's state from the server's replies. The main reply replaces the current picture,
 * its filled places and the time of the daily present, and files thefts and totals under JIGSAW in
 * the records reached through Acty533Proxy. An unlock reply adds one place; once the picture is
 * whole, the server's next picture is taken over and the finished one goes into HeroProxy. A reply
 * that a piece is short leads to the view that tells where to get it.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { times } from '#core/tools/times'
import { codex_news } from '#palace/state/hall/codex'
import { refuse } from '../explorations/refusals'
import { daily_present, jigsaw_entry } from '../outcomes'
import { JIGSAW, PIECES, pictures_of, pieces_of, piecing } from './rules'

const explorations = () => retrv('Acty533Proxy')

/** One picture after the other, nine pieces each. */
export class Jigsaw {
  /** The picture that she works on, from 1, and its places that are filled, from 0. */
  cur_pic = 1
  pic_unlock_arr: number[] = []
  /** When she has had today's present; 0 while it waits. */
  daily_pic_time = 0

  readonly on_pt_main_cb = answer<'SC_PT_MAIN'>({
    [jigsaw_entry.open]: ({ userJigsaw, score, heishiNum, payNum, getTaskId, serverList, gift_buy, items }) => {
      if (!userJigsaw) return
      retrv('Acty146Proxy').format_libao(gift_buy, JIGSAW)
      const { picture, msg, steal_picture_num, stolen_picture_num, daily_pic_time } = userJigsaw
      this.cur_pic = picture || 1
      this.pic_unlock_arr = msg ?? []
      // That of another day says nothing of today's.
      this.daily_pic_time = daily_pic_time && daily_pic_time >= times.getTsByToday() ? daily_pic_time : 0
      explorations().steal_nums[JIGSAW] = { own: steal_picture_num || 0, lost: stolen_picture_num || 0 }
      explorations().kg_server_list[JIGSAW] = serverList ?? []
      explorations().cj_lq_arr[JIGSAW] = getTaskId ?? []
      explorations().tallies[JIGSAW] = {
        acty_score: score || 0,
        zjin_cost: heishiNum || 0,
        total_charge: payNum || 0,
      }
      explorations().count_loot(items)
      explorations().check_cj_ts(JIGSAW)
    },
    other: refuse(),
  })

  readonly on_pt_unlock_cb = answer<'SC_PT_UNLOCK'>({
    [piecing.done]: (reply) => this.#fill(reply),
    [piecing.short]: (reply, { request }) => {
      refuse('hlpt16')(reply)
      this.#show_sources(Number(request.position))
    },
    other: refuse('hlpt16'),
  })

  /** Where the piece for that place is found. */
  #show_sources(place: number): void {
    // The place is an index into the current picture's pieces, so 0 means the first entry and 8
    // the ninth. Without a row for the picture or an entry for the place, no view opens.
    const run = Number(retrv('Acty2Proxy').check_acty_by_type(JIGSAW))
    const row = pictures_of(run).find(({ picture }) => picture === this.cur_pic)
    const need = row && pieces_of(row)[place]
    if (need) fronts.pop_view('GetWayView', { type: need.type, id: need.id })
  }

  #fill({ position, point, cost, awards: won = [], userJigsaw }: Replies['SC_PT_UNLOCK']): void {
    if (position === undefined) return
    const [first, ...prizes] = won
    this.pic_unlock_arr.push(position)
    awards.check_xh(cost)
    explorations().scored(JIGSAW, point)
    fronts.float(texts.format(Lang.hlpt17, first?.shuliang ?? 0, point))
    // Built before #complete runs, because that moves cur_pic on: the screen has to hear of the
    // picture into which the piece was put.
    const placed = { type: 'piece', position, picture: this.cur_pic } as const
    const filled = userJigsaw?.msg?.length === PIECES
    // Whole means that the server names another picture, or that all nine places of its list are
    // filled. With cur_pic at 3, a reply that names picture 4 finishes 3. A reply without
    // userJigsaw finishes nothing.
    const done = !!userJigsaw && (filled || userJigsaw.picture !== this.cur_pic)
    if (done) this.#complete(userJigsaw, filled)
    fronts.fresh_view({ ...placed, ...(done && { prizes }) }, 'Acty538Screen')
  }

  /** The last picture stays; any other makes room for the next. */
  #complete({ picture, msg }: { picture: number; msg: number[] }, is_last: boolean): void {
    this.cur_pic = picture
    this.pic_unlock_arr = msg ?? []
    const whole = is_last ? this.cur_pic : this.cur_pic - 1
    const run = Number(retrv('Acty2Proxy').check_acty_by_type(JIGSAW))
    const row = pictures_of(run).find((each) => each.picture === whole)
    const heroes = retrv('HeroProxy')
    // A picture that is already in picture_arr is neither added nor told again, so the shares
    // below never count it twice.
    if (!row || heroes.picture_arr.includes(row.id)) return
    // Measured against the whole of PINTUSTAGE, not one run, and rounded down: with 8 rows, the
    // third picture moves it from 25 to 37.
    const share = (count: number): number => Math.floor((100 * count) / ApiTool.getAPI('PINTUSTAGE').length)
    const before = heroes.picture_arr.length
    heroes.picture_arr = [...heroes.picture_arr, row.id]
    const news = { stype: codex_news.jigsaws, id: row.id, old: share(before), now: share(before + 1) }
    find_proxy('CangJingGeProxy')?.tell('pintu', news)
  }

  readonly on_pt_daily_cb = answer<'SC_PT_DAILY_LQ'>({
    [daily_present.done]: () => {
      this.daily_pic_time = server_clock.s_time
    },
    other: refuse('hlpt_daily'),
  })
}
