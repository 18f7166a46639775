/*
 * Ties the treasure maps to the game: four server replies are handed to the state behind
 * CbtuProxy, a battle of mode cbt is reported with its battle_id, and a change among the SCRAPS
 * has them checked again.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import './CbtuProxy'
import { Maps } from './Maps'
import { SCRAPS } from './rules'

/**
 * Looked up at each call and not on loading, since the state is only offered by the feature below.
 */
const maps = () => retrv('CbtuProxy')

export const feature: Feature = {
  state: { CbtuProxy: () => new Maps() },
  seen: { task_bzmw_has: 'BZMWenScreen' },
  command: {
    [OZ_NETS.SC_CBT_MAIN]: (reply) => maps().init_cbtu(reply),
    [OZ_NETS.SC_CBT_HECHENG]: (reply) => maps().cbtu_hecheng(reply),
    [OZ_NETS.SC_CBT_USE]: (reply) => maps().cbtu_use(reply),
    [OZ_NETS.SC_CBT_LP]: (reply) => maps().cblp_use(reply),
  },
  reports: {
    [battle_mode.cbt]: { t: OZ_NETS.CS_CBT_USE, fields: (b) => ({ h_id: b.rec.stage_data?.battle_id }) },
  },
  home: [{ asks: [{ t: OZ_NETS.CS_CBT_MAIN }], tables: ['CB_CRAFT'] }],
  things: [{ ids: SCRAPS, changed: () => maps().check_scraps() }],
}
