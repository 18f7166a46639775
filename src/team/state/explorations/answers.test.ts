/*
 * Checks how answers of the server are put into the state of the digs and the cities: a cell index
 * beyond the board is dropped, and answers to several open questions each reach their own target.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { CELLS, ground } from '../digs/rules'

const DIG = 533
const CITIES = 540
/** Free lots of two cities. */
const LOTS = [
  [1, 103],
  [4, 403],
] as const

test('a cell that lies far out does not make her board endless', () => {
  const page = play(`act${DIG}`)
  const cell = { kaogu_type: ground.stone, id: 1, type: 1, hp: 1 }
  // 3000000000 is still a valid array index, so storing that cell would stretch the length to
  // 3000000001 instead of 56.
  page.server.by_hand({ CS_KG_INIT: { state: 0, act_id: DIG, userKaoguInfo: { 3: cell, 3000000000: cell } } })
  ask({ t: OZ_NETS.CS_KG_INIT, act_id: DIG })
  const { kg_info } = retrv('Acty533Proxy')
  expect([kg_info[3]?.id, kg_info.length]).toEqual([1, CELLS])
})

test('an answer belongs to the cell or the lot that she asked about, although she has asked about another since', () => {
  play(`act${DIG}-${CITIES}`)
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_KG_INIT, act_id: DIG }, { t: OZ_NETS.CS_ZC_MAIN, act_id: CITIES })
  const { kg_info, js_info } = retrv('Acty533Proxy')
  const tablets = kg_info.flatMap((cell, index) =>
    cell?.kaogu_type === ground.tablet && !(index in js_info) ? [index] : [],
  )
  const dug = tablets.slice(0, 2)
  // The clock stands still between these four requests, so each is sent without waiting for the
  // one before.
  for (const mapIndex of dug) fronts.cs_data({ t: OZ_NETS.CS_KG_TC, act_id: DIG, mapIndex, skip: true })
  for (const [map_id, build_id] of LOTS)
    fronts.cs_data({ t: OZ_NETS.CS_ZC_UNLOCK, act_id: CITIES, map_id, build_id, skip: true })
  clock.step(5000)
  // The board is read anew after the answers. A dug cell is null and drops out: of tablets 2, 5
  // and 9, only 9 would remain.
  const full = retrv('Acty533Proxy').kg_info.flatMap((cell, index) => (cell && tablets.includes(index) ? [index] : []))
  expect(full).toEqual(tablets.slice(2))
  expect(LOTS.map(([map, lot]) => retrv('HeroProxy').city_data[map]?.[lot]?.level)).toEqual([1, 1])
})
