import { beforeAll, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_way, type itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { load_tools } from '#core/tools/Tools'
import { set_phase } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
import { find_sources } from './sources'

beforeAll(load_tools)

test('an event that gives a thing has a row in a list of activities, or is entered at once', () => {
  const page = play('top1')
  const her = page.server.world.account('top1').players[1]
  const sources = ApiTool.getAPI('EQUIPOBTAIN2').flatMap(
    ({ type, id }) => find_sources({ type: type as itemtype, id }).rows,
  )
  const acts = new Set(sources.flatMap(({ way, ext }) => (way === get_way.acty_jump ? Number(ext) : [])))
  if (her) for (const act of acts) set_phase(her, act, 'open')
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  const activities = retrv('Acty2Proxy')
  const has_door = (act: number): boolean => {
    const run = activities.get_acty(act)
    return (
      !!run && !!activities.event_of(run)?.enter && (!!activities.find_act(act) || activities.is_entered_at_once(act))
    )
  }
  expect([acts.size > 40, [...acts].filter((act) => !has_door(act))]).toEqual([true, []])
})
