import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { FightBuffs } from './FightBuffs'

export const feature: Feature = {
  state: { LueDuoProxy: () => new FightBuffs() },
  // They strengthen her in her first battle, too, wherever it begins.
  home: [{ asks: [{ t: OZ_NETS.CS_GET_FIGHT_BUFF, type: 1 }] }],
  command: { [OZ_NETS.SC_GET_FIGHT_BUFF]: (reply) => retrv('LueDuoProxy').SC_GET_FIGHT_BUFF(reply) },
}
