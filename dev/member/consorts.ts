/** For states and tests of summons and bonds. */

import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { load_table } from '#core/tables/load'
import type { ConsortRecord } from '#palace/state/records'
import type { Visit } from '../server/define'
import { give } from '../server/give'
import { add_consort, household } from '../server/household'
import type { Game } from './Game'

/** Prepares the consort of that `mid` on the server. */
export const consort_with = (mid: number, fields: Partial<ConsortRecord>) => (visit: Visit) => {
  const home = household(visit.player)
  Object.assign(home.consorts.find((one) => one.mid === mid) ?? add_consort(home, mid) ?? {}, fields)
}

export async function open_for(game: Game, mid: number, view: 'JFengScreen' | 'CiziPop'): Promise<ConsortRecord> {
  const consort = retrv('PalaceProxy').get_curr_mn_bymid(mid) as ConsortRecord
  retrv('PalaceProxy').set_curr_mn(consort.id)
  await game.open(view)
  return consort
}

/** One with skills that bring silver, a thing and favour. Either no child comes, or the next summon brings one. */
export const ready_to_summon = (birth: boolean) => (visit: Visit) => {
  consort_with(201, { skill: [3, 6, 14], skill_level: [2, 1, 1] })(visit)
  give(visit, '4#1008#700|1#0#500000|2#0#5000')
  Object.assign(household(visit.player), birth ? { children: [] } : { is_open: [0] })
}

/** Asked for from home, with the tables that the consorts' hall brings. */
export async function summon(game: Game, type: number): Promise<void> {
  for (const table of ['RACIALSKILL', 'ZINVSKILL']) void load_table(table)
  await game.settle()
  const palace = retrv('PalaceProxy')
  palace.set_curr_mn(palace.get_curr_mn_bymid(201)?.id ?? null)
  cs_data({ t: OZ_NETS.CS_YXD_SHIQIN, id: palace.curr_mn, type })
  await game.settle()
}

export async function open_growth(game: Game): Promise<void> {
  cs_data({ t: OZ_NETS.CS_YXD_SKILL, type: 2 })
  await game.settle()
}
