import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { INCENSE } from './rules'

/** The parade of heroes, who are thrown flowers. */
export class Hibiscus {
  /** Who leads it, and when others will, in server seconds. */
  fryInfo = { user_shicong: [] as number[], change_at: 0 }
  /** Who walks in hers, in their order. */
  fryFightHeroArr: number[] = []
  /** What each of them gives, as award texts. */
  fry_hero_awards: Partial<Record<string, string>> = {}

  init_fry({ user_shicong, remain_refresh_time }: Told<'SC_FRY_MAIN'>): void {
    if (!user_shicong) return
    const change_at = server_clock.s_time + (remain_refresh_time ?? 0)
    this.fryInfo = { user_shicong, change_at }
    state_changed()
  }

  fry_fight({ mid, other_id, awards }: Told<'SC_FRY_FIGHT'>): void {
    if (!mid || !other_id) return
    this.fryFightHeroArr = [...mid, ...other_id]
    this.fry_hero_awards = lists.get_json<Record<string, string>>(awards?.awards)
    fronts.close_pop('ActyFRYMainAlert')
    fronts.pop_view('ActyFRYView')
  }

  /** Who has won nobody over gets nothing, and sees that. */
  fry_fightend({ awards = [] }: Told<'SC_FRY_FIGHTEND'>): void {
    retrv('PackProxy').change_item([{ item_id: INCENSE, num: 1 }])
    const prizes = awards.flatMap(({ equip_id, equip_num }) => (equip_id ? { item_id: equip_id, num: equip_num } : []))
    retrv('PackProxy').change_item(prizes, true)
    fronts.close_pop('AlertView')
    fronts.pop_view('ActyFRYResultAlert', awards)
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'hibiscus', num: 1 })
  }
}
