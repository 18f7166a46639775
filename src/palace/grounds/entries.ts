/*
 * Lists the houses of a palace with the name, way and dots that PalaceScreen draws and follows.
 * Two homes exist in each palace; palace 0 adds six houses, a further one adds its trade. The
 * lists are built afresh on each call, so names follow the palace asked for. `race_state` supplies
 * the note of the race track.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter_market } from '#player/state/market/door'
import { by_request, scene, type Way, within } from '#ui/base/ways'
import { has_ready_bond } from '../state/bonds'
import { palace_dots } from '../state/dots'

/** A house of a palace. */
export interface Entry {
  /** The part that shows it, after "pssb". */
  key: string
  name: string
  way: Way
  dots: readonly string[]
  /** Does something wait there that only the page knows of? */
  waits?(): boolean
}

const RACE = 281

const MARKET: Way = { to: 'HeiShiScreen', enter: enter_market }

const STUDY: Way = { to: 'NSFangScreen', enter: () => Tools.jump(scene_type.nsf) }

const TRACK = by_request({ t: OZ_NETS.CS_RACING_MAIN })

/**
 * One key serves for the button, the text and the dot: 'nsf' reads `palace_houses.nsf` and watches
 * `palace_nsf`, with further dots added after it.
 */
const entry = (key: string, way: Way, ...dots: string[]): Entry => ({
  key,
  name: text_of(`palace_houses.${key}`),
  way,
  dots: [`palace_${key}`, ...dots],
})

const has_bonds = (palace: number): boolean =>
  retrv('PalaceProxy')
    .get_mn_list('', ({ palace_id }) => palace_id === palace)
    .some(has_ready_bond)

/**
 * Dots of further palaces carry the id: palace 1 watches `palace_1_1` for its first home and
 * `palace_1_3` for trade, where palace 0 has `palace_yxd`.
 */
export function entries_of(palace: number): Entry[] {
  const homes = [
    {
      key: 'yxd',
      name: Lang.yxdbt0[palace],
      way: scene('YXDianScreen'),
      dots: [`palace_${palace ? `${palace}_1` : 'yxd'}`],
      // Wrapped in a function so that the search through the consorts happens only if the caller
      // needs it.
      waits: () => has_bonds(palace),
    },
    { key: 'hzs', name: Lang.yxd26[palace], way: scene('HZSuoScreen'), dots: [palace_dots.children(palace)] },
  ]
  if (palace) {
    const way: Way = { to: 'TradeScreen', enter: () => Tools.scene_change('TradeScreen', { type: palace }) }
    return [...homes, entry('trade', way, `palace_${palace}_3`)]
  }
  return [
    ...homes,
    entry('nsf', within(MODULE_NAME.nsf, STUDY)),
    entry('cjg', within(MODULE_NAME.csge, scene('CangJingGeScreen'))),
    entry('yhyopen', within(MODULE_NAME.yhy1, scene('YHYuanScreen')), 'yhy', 'palace_yhy1'),
    entry('palatialgarden', within(MODULE_NAME.palatialgarden, scene('GYuanScreen'))),
    entry('xyd', within(MODULE_NAME.xyd, MARKET)),
    entry('smc', within(MODULE_NAME.horserace, TRACK)),
  ]
}

/** How far the race between servers has come, in words. */
export function race_state(): string {
  const run = retrv('Acty2Proxy').current_run([RACE])
  const step = find_proxy('RacingProxy')?.step ?? 0
  const now = Tools.s_time
  // The first text is for the time before the start, the others for the steps from 1: step 1 takes
  // `rounds[0]`, and step 0 finds nothing and gives an empty text. After the end the last text
  // stays, whatever the step.
  const [preparing = '', ...rounds]: readonly string[] = Lang.palace_race
  if (!run) return ''
  if (run.startTime > now) return preparing
  return (run.endTime > now ? rounds[step - 1] : rounds.at(-1)) ?? ''
}
