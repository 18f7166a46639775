import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { act_mmwy_id } from '#core/names/lists'
import type { Replies, Told } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { is_running } from '../entry'
import { is_loaded } from '../loaded'
import {
  CAT,
  type CatData,
  care,
  diary_page,
  FEED,
  game_of,
  may_come_home,
  meal_of,
  NO_CAT,
  sign_of,
  TEASE,
  trust_of,
} from './rules'

const key = (what: string): string => event_dot(act_mmwy_id, what)

/** The palace cat: she feeds it and plays with it, until it goes home with her. */
export class Cat {
  cat_data: CatData = NO_CAT
  /** What its trust has brought her: rows of CATAWARD. */
  cat_claimed: number[] = []
  cat_home = false

  init_mmwy_data({ data, lq, has_pet }: Told<'SC_MMWY_MAIN'>): void {
    if (!data) return
    this.cat_data = { ...NO_CAT, ...data }
    this.cat_claimed = lq ?? []
    this.cat_home = !!has_pet
    this.check_acty_mm_hdian()
  }

  /** It has eaten. */
  mm_toushi({ up }: Replies['SC_ACTY_MMWY_TOUSHI']): void {
    const { feed, feed_num } = this.cat_data
    const page = diary_page(this.cat_data)
    const qinmi = this.#trusts(FEED, { feed: feed + 1, feed_num: feed_num + 1, ...up })
    fronts.pop_view('MmwyQmdAniAlert', { type: 'eat', qinmi, page: diary_page(this.cat_data) > page })
  }

  /** It has played. Without a new rest there is none. */
  mm_dounon({ up }: Replies['SC_ACTY_MMWY_DOUNON']): void {
    this.#played({ play_num: this.cat_data.play_num + 1, play_cd: 0, ...up })
  }

  /** It has played, and neither counts that nor is it tired. */
  mm_petted({ up }: Replies['SC_ACTY_MMWY_DOUNON']): void {
    this.#played({ ...up })
  }

  /** For gold its rest is over. */
  mm_woken({ up }: Replies['SC_ACTY_MMWY_CLEAR_DNCD']): void {
    this.#played({ play_cd: 0, ...up })
  }

  lq_qmdjl(award: number): void {
    this.cat_claimed.push(award)
    this.check_acty_mm_hdian()
  }

  lq_mm({ level }: Replies['SC_ACTY_MMWY_GET_CAT']): void {
    this.cat_home = true
    retrv('ClothesProxy').get_pet({ pet_id: CAT }, false)
    if (level) retrv('ClothesProxy').pet_learns(CAT, level)
    this.check_acty_mm_hdian()
  }

  /** What waits: a free meal, a free game, the way home, what its trust has brought. */
  check_acty_mm_hdian(): void {
    if (!is_loaded('CATAWARD')) return
    const run = retrv('Acty2Proxy').get_acty(act_mmwy_id)
    const running = !!run && is_running(run)
    const awards = ApiTool.getAPI('CATAWARD').map((row) => trust_of(row, this.cat_data, this.cat_claimed))
    light(key('toushi'), running && meal_of(this.cat_data) === care.free)
    light(key('dounon'), running && game_of(this.cat_data, server_clock.s_time) === care.free)
    light(key('mm'), running && !this.cat_home && may_come_home(this.cat_data))
    light(key('qmdjl'), running && any_ready(awards))
  }

  #played(up: Partial<CatData>): void {
    fronts.pop_view('MmwyQmdAniAlert', { type: 'play', qinmi: this.#trusts(TEASE, up) })
  }

  /** It has been cared for, and trusts her more by what is returned. What the server tells counts. */
  #trusts(care: number, up: Partial<CatData>): number {
    const gain = sign_of(care)?.add_value ?? 0
    this.cat_data = { ...this.cat_data, qinmi: this.cat_data.qinmi + gain, ...up }
    this.check_acty_mm_hdian()
    return gain
  }
}
