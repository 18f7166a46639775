import { retrv } from '#core/facade/proxies'
import { act_mmwy_id } from '#core/names/lists'
import type { Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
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

const key = (what: string): string => `acty_xianshi_${act_mmwy_id}_${what}`

/** The palace cat: she feeds it and plays with it, until it goes home with her. */
export class Cat {
  cat_data: CatData = NO_CAT
  /** What its trust has brought her: rows of CATAWARD. */
  cat_claimed: number[] = []
  cat_home = false

  init_mmwy_data({ data, lq, has_pet }: Partial<Replies['SC_MMWY_MAIN']>): void {
    if (!data) return
    this.cat_data = { ...NO_CAT, ...data }
    this.cat_claimed = (lq ?? []).map(Number)
    this.cat_home = !!Number(has_pet)
    this.check_acty_mm_hdian()
  }

  mm_toushi({ up }: Replies['SC_ACTY_MMWY_TOUSHI']): void {
    if (!up) return
    const page = diary_page(this.cat_data)
    this.#changed(up)
    fronts.pop_asked('MmwyQmdAniAlert', {
      type: 'eat',
      qinmi: sign_of(FEED)?.add_value ?? 0,
      page: diary_page(this.cat_data) > page,
    })
  }

  mm_dounon({ up }: Replies['SC_ACTY_MMWY_DOUNON']): void {
    if (!up) return
    // Without a new rest there is none.
    this.#changed({ play_cd: 0, ...up })
    fronts.pop_asked('MmwyQmdAniAlert', { type: 'play', qinmi: sign_of(TEASE)?.add_value ?? 0 })
  }

  lq_qmdjl(award: number): void {
    this.cat_claimed.push(award)
    this.check_acty_mm_hdian()
  }

  lq_mm({ level }: Replies['SC_ACTY_MMWY_GET_CAT']): void {
    this.cat_home = true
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
    light(key('dounon'), running && game_of(this.cat_data, clock.s_time) === care.free)
    light(key('mm'), running && !this.cat_home && may_come_home(this.cat_data))
    light(key('qmdjl'), running && any_ready(awards))
  }

  #changed(up: Partial<CatData>): void {
    this.cat_data = { ...this.cat_data, ...up }
    this.check_acty_mm_hdian()
  }
}
