/*
 * Ties the secret maps to the game: replies go to the state behind CbtuProxy, and a battle of mode
 * cbtmb is first put to why_no_fight, then reported as a single fight for the current target. The
 * timer set by check_mibao_red leads back to that same method, which keeps the dot up to date from
 * one deadline to the next.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { fronts } from '#core/tools/fronts'
import './CbtuProxy'
import { Secrets } from './Secrets'

const maps = () => retrv('CbtuProxy')

export const feature: Feature = {
  state: { CbtuProxy: () => new Secrets() },
  command: {
    [OZ_NETS.SC_MIBAOCBT_MAIN]: (reply) => maps().init_mibao_cbtu(reply),
    [OZ_NETS.SC_MIBAOCBT_USE]: (reply) => maps().mibao_cbtu_use(reply),
    [OZ_NETS.SC_MIBAOCBT_ZD]: (reply) => maps().mibao_cbtu_zd(reply),
    [OZ_NETS.SC_MIBAOCBT_LQ]: (reply) => maps().mibao_cbtu_lq(reply),
    // The ranking goes straight to its view; nothing of it is kept.
    [OZ_NETS.SC_MIBAOCBT_PH]: (reply) => fronts.fresh_view(reply, 'BZMWMBaoPHAlert'),
    [OZ_NETS.SC_MB_HY]: (reply) => maps().init_mbyz_hy(reply),
    // Needs the request too, since the friend's id is read from there.
    [OZ_NETS.SC_MB_MAP]: (reply, { request }) => maps().get_mb_map(reply, request),
    [OZ_NETS.SC_MB_RZ]: (reply) => maps().init_mbyz_rz(reply),
  },
  reports: {
    [battle_mode.cbtmb]: { t: OZ_NETS.CS_MIBAOCBT_ZD, fields: () => ({ ...maps().target, num: 1, type: 0 }) },
  },
  challenges: {
    [battle_mode.cbtmb]: { tables: ['TREASUREMIBAO'], refusal: () => maps().why_no_fight() },
  },
  timers: { [auto_type.secret_map]: () => maps().check_mibao_red() },
  home: [{ asks: [{ t: OZ_NETS.CS_MIBAOCBT_MAIN }] }],
}
