/*
 * Sets up the city for pictures in three states, which differ in the hour and in the player's
 * level. Each state sets the clock, loads the content, fills the proxies and only then builds the
 * screen.
 */
import { AppConfig } from '#core/config/AppConfig'
import { stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { BasicView } from '#ui/base/BasicView'
import { open_content } from '../testing'
import { BUILDINGS } from './buildings'
import { JingChengScreen } from './JingChengScreen'

const DAY = 86_400
/**
 * The first two light the temple and the arena; the others belong to no building of the city.
 */
const LIT = ['risk_tm', 'risk_jjc', 'bbu', 'palace_hzs']

/** The city at this hour, for a player of this level. The tower's season runs, the patrol's is over. */
const at =
  (hour: number, user_lv: number): (() => Promise<DisplayNode>) =>
  async () => {
    clock.manual(new Date(2024, 4, 6, hour).getTime())
    await open_content()
    // Days are counted from now. The patrol's season, -9 to -1, ended yesterday but is shown for
    // one more day.
    const season = (from: number, until: number): object => ({
      startTime: Tools.s_time + from * DAY,
      endTime: Tools.s_time + until * DAY,
      show_endTime: Tools.s_time + (until + 2) * DAY,
    })
    stand_in('GameProxy', { user_lv } as object)
    stand_in('Acty2Proxy', { check_act_open_by_type: () => false, get_blood: () => null })
    stand_in('ActyProxy', { acty_time: { 537: season(-1, 5), 273: season(-9, -1) } } as object)
    stand_in('DataProxy', {
      get_currency: () => 12_860,
      check_wbshare_info: () => false,
      get_tishi: (key: string) => Number(LIT.includes(key)),
    })
    // The arena's `to` is a getter, so it is registered under the name that it has at this moment.
    views.only(Object.fromEntries(BUILDINGS.map(({ way }) => [way.to, BasicView])))
    AppConfig.CURR_SCENE_ID = JingChengScreen.S_NAME
    return new JingChengScreen(undefined)
  }

/**
 * Level 14 is below all the levels named in the notes of the hub test, 24 to 40, and level 45 is
 * above them.
 */
export const states: States = { night: at(21, 36), day: at(10, 45), young: at(21, 14) }
