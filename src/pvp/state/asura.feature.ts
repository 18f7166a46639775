/*
 * Joins the asura arena to the shared arena state: monsters in waves and duels each have their own
 * report, while all answers go to the same proxy. Opening its scene asks for the main page,
 * guarded by the level that the act demands. Buying the item for more tries is passed on to the
 * state, so that its count stays right.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { in_place } from '#core/tools/places'
import { tries_counters } from '#core/tools/tries'
import { Asura } from './arena/Asura'
import { arena_act } from './arena_acts'
import { SQUAD } from './asura_rules'
import { from_level } from './from_level'

/**
 * Merges the members of Asura into the proxy's type, so the handlers below may call them.
 */
declare module './JingJiProxy' {
  interface JingJiProxy extends Asura {}
}

const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  reports: {
    [battle_mode.asurapve]: {
      t: OZ_NETS.CS_ASURA_PVE_JS,
      // The number of the wave counts from 1, so all waves before the current one are full squads.
      // In wave 3 with 4 enemies down that is 6 * 2 + 4 = 16 kills; in wave 1 only the fallen of
      // that wave count.
      fields: (b, { enemy_die_num }) => ({ kills: SQUAD * (b.wave_num - 1) + enemy_die_num }),
    },
    [battle_mode.asurapvp]: { t: OZ_NETS.CS_ASURA_PVP_JS, kept: true, fields: () => arena().asura_report },
  },
  challenges: {
    [battle_mode.asurapve]: { start: OZ_NETS.CS_ASURA_PVE, tables: ['ASURASTAGE', 'KFJJCCSJJ'] },
  },
  state: { JingJiProxy: () => new Asura() },
  // The proxy is looked up at the time of the purchase, not at the start.
  start: () => void tries_counters.set(OZ_ITEM.xlzz, (num) => arena().letters_bought(num)),
  command: {
    [OZ_NETS.SC_ASURA_MAIN]: (reply) => arena().inti_asurajjc_main(reply),
    [OZ_NETS.SC_ASURA_SHOW]: (reply) => arena().inti_asurajjc_show(reply),
    [OZ_NETS.SC_ASURA_PVE]: (reply) => arena().inti_asurajjc_pve(reply),
    [OZ_NETS.SC_ASURA_PVE_JS]: (reply) => arena().asurajjc_pve_js(reply),
    [OZ_NETS.SC_ASURA_PVEYJ]: (reply) => arena().asurajjc_pve_yj(reply),
    [OZ_NETS.SC_ASURA_PVP]: (reply) => arena().inti_asurajjc_pvp(reply),
    [OZ_NETS.SC_ASURA_PVP_JS]: (reply) => arena().inti_asurajjc_pvpfight(reply),
    [OZ_NETS.SC_ASURA_LQ]: (reply) => arena().asura_lq_cb(reply),
  },
  places: {
    [scene_type.jjc_xl]: from_level(arena_act.asura, { t: OZ_NETS.CS_ASURA_MAIN }),
  },
  ways: {
    [get_way.jjc_xl_juedou]: in_place(scene_type.jjc_xl),
  },
}
