import { find_proxy, retrv } from '#core/facade/proxies'
import { ANNIVERSARY, NEW_YEAR, SPRING_GIFTS } from '#core/names/activity'
import { event_dot, event_dots } from '#core/names/dots'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang, text_of } from '#core/tables/Lang'
import { light_new } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { scene, type Way } from '#ui/base/ways'
import type { HomeEntry } from './entry'
import { run_of } from './events'

/** Something special of these days. The player sees one at a time, until she has looked at it. */
interface Festivity extends Way {
  readonly art: string
  /** By default that of its picture. */
  readonly name?: string | undefined
  readonly module: string
  /** The word by which it is remembered for as long as the page lives. */
  readonly mark: string
  /** Its activity, when there is something to see. */
  readonly act: unknown
  /** By default whether a dot of its activity is lit. */
  readonly waits?: boolean | undefined
  /** End of the key whose dot its first look lights. */
  readonly first?: string | undefined
}

/** Gifts that are there for some hours and that nobody has bought yet. A store that reviews the game doesn't see them. */
function has_gifts(): boolean {
  const gifts = find_proxy('Acty2Proxy')?.xs_libao_info
  return !Tools.shh && Object.values(gifts ?? {}).some(({ state }) => !Number(state))
}

/** What is over calls for no first look. */
const until_end = (acts: readonly unknown[], first: string): string | undefined =>
  Tools.s_time <= (run_of(acts)?.endTime ?? 0) ? first : undefined

/** The first that is on comes first. */
function rows(): Festivity[] {
  const draws = run_of([240, 241])
  const { act_newyear, current_act } = retrv('Acty2Proxy')
  const spring = current_act(SPRING_GIFTS) ?? 0
  return [
    {
      art: 'qxbz11',
      module: MODULE_NAME.nhhdong,
      name: draws && retrv('Acty2Proxy').name_of(draws),
      mark: 'open_qxbz',
      act: draws?.act_id,
      to: 'ActyQXBZScreen',
      first: until_end([draws?.act_id], 'first'),
      enter() {
        const net = [
          { t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: draws?.id },
          { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: draws?.id, difinfo: true },
        ]
        Tools.scene_change('ActyQXBZScreen', { act_id: Number(draws?.act_id), net })
      },
    },
    {
      art: 'xinclq',
      module: MODULE_NAME.limit,
      mark: 'new_year_212',
      act: spring,
      to: 'ActyNewYear212Screen',
      first: until_end([spring], 'first'),
      enter() {
        const net = [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: spring }]
        Tools.scene_change('ActyNewYear212Screen', { act_id: spring, net })
      },
    },
    {
      art: 'hyxnian',
      module: MODULE_NAME.limit,
      mark: 'new_year',
      act: act_newyear && NEW_YEAR,
      to: 'ActyNewYearScreen',
      first: until_end([act_newyear], 'lq'),
      enter: () => void retrv('Acty146Proxy').enter(act_newyear ?? 0),
    },
    {
      art: 'xslb',
      module: MODULE_NAME.limit,
      mark: 'limit_libao',
      act: has_gifts(),
      waits: find_proxy('Acty2Proxy')?.adverts_call,
      to: 'ActyLBScreen',
      enter: () => Tools.scene_change('ActyLBScreen'),
    },
  ]
}

const now = (): Festivity | undefined =>
  rows().find(
    (row) => row.act && Tools.check_fun_open(row.module, false) && !retrv('GameProxy').get_once(row.mark, false),
  )

/** The anniversary stays for as long as it lasts, beside any other. */
function anniversary(): HomeEntry[] {
  if (!run_of([ANNIVERSARY])) return []
  const ts = !!find_proxy('ZNQ3Proxy')?.waits
  return [{ art: 'wushi', name: Lang.home_entries.wushi, ts, ...scene('ZNQMainScreen') }]
}

export const festivities = (): HomeEntry[] => [...anniversary(), ...unvisited()]

function unvisited(): HomeEntry[] {
  const row = now()
  if (!row) return []
  const { art, name = text_of(`home_entries.${art}`) ?? '', act, mark, to, enter, waits } = row
  const visit = (): void => {
    retrv('GameProxy').set_once(mark)
    enter()
  }
  const ts = waits ?? !!Tools.get_tishi(event_dots(String(act)))
  return [{ art, name, ts, to, enter: visit }]
}

/** It has been shown: there is something new to see in the hall, too. */
export function greet_festivity(): void {
  const { act, first } = now() ?? {}
  if (first) light_new(event_dot(String(act), first))
}
