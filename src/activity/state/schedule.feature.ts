import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { fronts } from '#core/tools/fronts'
import { acty2_proxy } from './Acty2Proxy'
import { ActyCommand } from './ActyCommand'
import { ActyProxy } from './ActyProxy'

export const feature: Feature = {
  state: { ActyProxy: () => new ActyProxy(), Acty2Proxy: acty2_proxy },
  command: ActyCommand,
  events: [
    {
      acts: [54],
      scheduled() {
        if (retrv('Acty2Proxy').check_act_open_by_type(54, 2))
          fronts.check_tishi({ key: 'acty_xianshi_54_lingqu', ret: 1 })
      },
    },
    {
      acts: [108],
      scheduled() {
        if (retrv('ActyProxy').check_act_open(108)) fronts.check_tishi({ key: 'acty_xianshi_108', ret: 1 })
      },
    },
  ],
}
