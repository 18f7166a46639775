import type { ActyTimeItem } from '#activity/state/entry'
import { find_proxy, retrv } from '#core/facade/proxies'
import { acty_type, COINS, WINTER } from '#core/names/activity'
import { event_dot, frame_dots } from '#core/names/dots'
import { MODULE_NAME } from '#core/names/modules'
import { Lang } from '#core/tables/Lang'
import { light, light_new } from '#core/tools/dots'
import { resource } from '#core/tools/exists'
import { rest_of } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Way } from '#ui/base/ways'
import { run_of } from './events'

/** An activity that the banner tells of. */
export interface Banner extends Way {
  /** Its row in the lists of activities. */
  readonly id: string
  readonly picture: string
  readonly name: string
  readonly ts: boolean
  readonly about: string
  /** How long it is until it begins, or ends. */
  rest(): string
}

const HALL = 'ActyScreen'
const KINDS = [acty_type.xianshi, acty_type.changqi] as const

/** The small form of a list row's picture. */
const small = (name: string): string => name.replace('actybanner', 'actyxbanner').replace('_jpg', '_png')

/** How an activity is sent that never ends. */
const LASTING = 4

function rest({ startTime, endTime, openType }: ActyTimeItem): string {
  if (openType === LASTING) return Lang.home_lasting
  if (Tools.s_time < startTime) return Tools.format(Lang.acty_soon, rest_of(startTime))
  return Tools.s_time > endTime ? Lang.hd147 : Tools.format(Lang.home_rest, rest_of(endTime))
}

function to_banner(row: string, name: string): Banner | undefined {
  const activities = retrv('Acty2Proxy')
  const run = activities.acty_time?.[row] ?? activities.get_acty(row)
  const picture = small(name)
  if (!run || !resource.has(picture) || (Tools.shh && picture === 'actyxbannersc_png')) return undefined
  return {
    id: row,
    picture,
    name: activities.name_of(run),
    ts: activities.is_lit(run),
    about: run.describe1.split('|')[0] ?? '',
    rest: () => rest(run),
    to: HALL,
    enter() {
      if (!Tools.check_fun_open(MODULE_NAME.nhhdong)) return
      // Many scenes of events lead back to the list: it shows hers then.
      Object.assign(activities, { CURTYPE: run.showType, CURSCO: 0 })
      activities.enter_acty(run)
    },
  }
}

/** Limited activities, then those that last. A new player has other things to discover first. */
export function banners(): Banner[] {
  if (!Tools.check_fun_open(MODULE_NAME.hdbanner, false)) return []
  return KINDS.flatMap((kind) => {
    const { type, name } = retrv('Acty2Proxy').get_acty_by_type(kind)
    return type.flatMap((row, place) => to_banner(row, name[place] ?? '') ?? [])
  })
}

const is_over = (act: number): boolean => Tools.s_time > (run_of([act])?.endTime ?? 0)

/** Activities whose first look lights a dot in the hall, until they are over. */
export function greet_banners(): void {
  const activities = find_proxy('Acty2Proxy')
  const blood = [...(activities?.act_arr ?? []), Number(activities?.act_21?.act_id)]
  const classic = activities?.check_act_open_by_type(WINTER) ? [WINTER] : []
  const first = [...classic, ...blood].filter(Boolean).filter((act) => !is_over(act))
  for (const act of first) light_new(event_dot(act, 'first'))
  if (activities?.current_run([COINS])) light(frame_dots.coins, true)
}
