/** The schedule may bring editions that have never run here: each opens where it belongs, with its own heroes. */
import { expect, test } from 'vitest'
import { title_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { read_table } from '#dev/content/source'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { heroes_of } from './blood/acts'

/** No code names this one. */
const NEW = 999

/** A page on whose schedule that activity runs. */
function scheduled(act_id: number) {
  // Times are in seconds. The run began 100 seconds ago and lasts another million, so it is open
  // throughout the test.
  const now = seconds()
  const open = { startTime: now - 100, endTime: now + 1e6, show_startTime: now - 100, show_endTime: now + 1e6 }
  // The run has an id of its own beside act_id: activity 999 gets run 99900.
  const run = { ...open, id: act_id * 100, act_id, openType: 1, isOpen: 1, showType: 2 }
  const page = play('m1', undefined, { CS_ACTY_INFO: { begintime: now, register_time: now, data: [run] } })
  const { data } = read_table('BLOODHERO')
  // Rows are plain arrays, so the order of the values matters. The added row is the sole source of
  // heroes 501 and 502 for activity 999.
  ApiTool.add_json(JSON.stringify({ data: [...data, [NEW, '501|502', 90_000, 0, 2000, 90_002]] }), 'BLOODHERO')
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  page.hush()
  return page
}

// The columns are the test's title, the activity, the screen it should open, the message that
// screen asks with, and its heroes, an empty list where it has none.
test.each([
  ['gifts of the first spring days', 219, 'ActyNewYear212Screen', OZ_NETS.CS_XCLQ_MAIN, []],
  ['gift boxes', 227, 'ActyNewYear225Screen', OZ_NETS.CS_XCLQ_MAIN, []],
  ['a blood line of the container', 303, 'Acty139Screen', OZ_NETS.CS_139_MAIN, [626, 627, 628]],
  ['one that only its table names', NEW, 'Acty139Screen', OZ_NETS.CS_139_MAIN, [501, 502]],
  ['a re-run, with the heroes of the first run', 315, 'Acty75Screen', OZ_NETS.CS_ACTY75_MAIN, [616, 617, 618]],
  ['a re-run that only its heroes give away', 275, 'Acty75Screen', OZ_NETS.CS_ACTY75_MAIN, [501, 502, 503, 504]],
])('%s', (_, act_id, sname, t, heroes) => {
  const page = scheduled(act_id)
  const activities = retrv('Acty2Proxy')
  const run = activities.get_acty(act_id)
  // Lang.huodong would mean that the activity has no title of its own.
  expect(title_of(run)).not.toBe(Lang.huodong)
  activities.enter_acty(run)
  // The expected list has one entry, so a second change of scene would fail the test as well as a
  // wrong one.
  expect(page.bodies(OZ_NOTICE.SCENE_CHANGE)).toMatchObject([{ sname, param: { act_id, net: [{ t, act_id }] } }])
  expect(heroes_of(act_id)).toEqual(heroes)
})
