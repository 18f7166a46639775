import { shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { LoneDuels } from './arena/LoneDuels'
import { DUEL_GIFTS } from './duel_trial_rules'

declare module './JingJiProxy' {
  interface JingJiProxy extends LoneDuels {}
}

const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  reports: {
    [battle_mode.dxwj]: {
      t: OZ_NETS.CS_DX_JS,
      fields: (b) => ({
        ...arena().duel_report,
        self: shares_left(b, 1)[0],
        other: shares_left(b, -1)[0],
        anger: [1, -1].map((id) => Math.round(b.roles[id]?.mp ?? 0)).join('|'),
      }),
    },
    [battle_mode.dxxjx]: { t: OZ_NETS.CS_DX_XJFIGHT, fields: () => ({ type: 0 }) },
  },
  state: { JingJiProxy: () => new LoneDuels() },
  start: () => void retrv('UnionProxy').gift_channels.push(DUEL_GIFTS),
  command: {
    [OZ_NETS.SC_DX_MAIN]: (reply) => arena().dx_main(reply),
    [OZ_NETS.SC_DX_BUFF]: (reply) => arena().dx_buff(reply),
    [OZ_NETS.SC_DX_JS]: (reply) => arena().dx_js(reply),
    [OZ_NETS.SC_DX_XJFIGHT]: (reply) => arena().dx_xjfight(reply),
  },
}
