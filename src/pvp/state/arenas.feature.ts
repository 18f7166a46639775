import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { StoredFight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { JingJiProxy } from './JingJiProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    JingJiProxy: JingJiProxy
  }
}

const take_fight = (reply: StoredFight, to: Asked<{ again?: Num }>): void =>
  retrv('JingJiProxy').battles.take(reply, to)

export const feature: Feature = {
  state: { JingJiProxy: () => new JingJiProxy() },
  command: {
    [OZ_NETS.SC_JJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_NHJJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_KFJJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_ASURA_PVPZBXQ]: take_fight,
    [OZ_NETS.SC_KFJJC3_PVPZBXQ]: take_fight,
    [OZ_NETS.SC_KFJJC5_XIANGQING]: take_fight,
  },
}
