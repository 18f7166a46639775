import { build } from '#core/config/build'
import { find_proxy, retrv } from '#core/facade/proxies'
import { CALLING, WINTER } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { resource } from '#core/tools/exists'
import { store } from '#core/tools/store'
import { clock } from '#engine/clock'

const { TIME_DAY, TIME_NIGHT, TIME_SUN, TIME_MOON, OZ_ACTY_RIYUE, NIAN, SCENE_DFT } = OZ_COMMON

const between = (hour: number, from: number, to: number): boolean => hour >= from && hour < to

/** During the sun-and-moon event the event's own hour counts, for players who have not ended it. */
function event_mode(): number | undefined {
  if (!retrv('Acty2Proxy').get_blood({ act_id: 91 }) || !store.check_user_locals(OZ_ACTY_RIYUE, { set: false }))
    return undefined
  const event = find_proxy('Acty75Proxy')?.hxlj_info
  if (!event) return undefined
  const { hour, num } = event
  if (num < 3 && between(hour, 7, 18)) return TIME_MOON
  if (num < 3 && between(hour, 18, 23)) return TIME_SUN
  return between(hour, 6, 18) ? TIME_DAY : TIME_NIGHT
}

/** The picture of the event that owns the home screen now. */
function event_scene(): readonly string[] | undefined {
  const activities = retrv('Acty2Proxy')
  if (activities.check_act_open_by_type(CALLING, 2)) return ['s5011_jpg']
  if (activities.check_act_open_by_type(WINTER)) return ['s1710_jpg']
  if (activities.check_act_open_by_type(NIAN, 2)) return ['s4097_jpg', 's4097_1_png']
  const mode = daynight.get_time_mode()
  if (mode === TIME_SUN) return ['jmwj91sunbg_jpg']
  return mode === TIME_MOON ? ['jmwj91moonbg_jpg'] : undefined
}

/** How the palace looks at this hour. */
export const daynight = {
  /** TIME_DAY from 6 to 18 o'clock, else TIME_NIGHT; an event has a sun and a moon of its own. */
  get_time_mode(): number {
    const hour = new Date(clock.epoch()).getHours()
    const common = between(hour, 6, 18) ? TIME_DAY : TIME_NIGHT
    const mode = build.always_night ? TIME_NIGHT : (event_mode() ?? common)
    build.time_mode = mode
    return mode
  },

  /** What is added to the key of a picture that looks different by day and by night. */
  get_time_wish(): string {
    return daynight.get_time_mode() === TIME_DAY ? '?time:day' : '?time:night'
  },

  /**
   * Pictures of the home screen: the background and up to two layers before it. Given a scene, that scene's. At home the
   * palace itself follows the clock; scenes that the player has chosen are as they are.
   */
  get_main_scene(scene?: number): readonly string[] {
    const event = scene === undefined ? event_scene() : undefined
    const id = scene ?? retrv('GameProxy').user_scene
    const layers = [`scene${id}-0_jpg`, `scene${id}-1_png`, `scene${id}-2_png`]
    const hour = scene === undefined && Number(id) === SCENE_DFT ? daynight.get_time_wish() : ''
    return event ?? layers.map((key) => (resource.has(key) ? key + hour : ''))
  },
}
