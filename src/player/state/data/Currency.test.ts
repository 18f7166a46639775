import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { type Fault, KINDS } from '#dev/server/faults'
import { purse } from '#dev/server/handlers/purse'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const slow = KINDS.filter((kind) => ['lost', 'silent', 'late', 'twice'].includes(String(kind)))

test.each<[Fault, number]>(slow.flatMap((kind) => [1, 3].map((times): [Fault, number] => [kind, times])))(
  'an answer that is %s %i times brings back no old purse',
  (kind, times) => {
    const page = play('m1')
    const [player] = page.server.world.players
    const stamina = { t: OZ_NETS.CS_BUY_TILI, num: 1 }
    page.server.faults.add(OZ_NETS.CS_BUY_TILI, kind, times)
    cs_data(stamina)
    for (let time = 0; time < 2; time++) {
      clock.step(1500)
      cs_data({ t: OZ_NETS.CS_BUY_DJS, num: 1 })
    }
    clock.step(100_000)
    cs_data(stamina)
    clock.step(100_000)
    expect(page.sent(OZ_NETS.CS_BUY_DJS)).toHaveLength(2)
    expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(player && purse(player)[itemtype.YBAO])
  },
)
