import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'

function prepare({ player }: Visit): void {
  for (const owned of [purse(player), bag(player)] as Record<string, number>[])
    for (const id of Object.keys(owned)) owned[id] = 0
}

const INFUSE = ['mode_tab > 附神', 'from_g', 'GemFSSelectAlert.pick_b', 'fs_b']

test.each([
  ['a level of a skill', 'm1', 'HeroTrainScreen', { id: 5, tab_inx: 3 }, ['skill_list.0.up_b'], 'CS_SKILL_LVUP'],
  ['a better treasure', 'old1', 'GemMixScreen', undefined, INFUSE, 'CS_ZHENBAO_FS'],
  ['a thing for invitations', 'm1', 'YQTHDHAlert', undefined, ['YQTHDHAlert.buy_b'], 'CS_YQTH_DH'],
  ['a thing for coins', 'm1', 'ShopAlert', { tab: shop_type.jji }, ['ShopAlert.buy_b'], 'CS_JJC_SHOP_DH'],
] as const)('%s is asked for with an empty purse, since only the server knows the price', async (...row) => {
  const [, who, view, param, taps, request] = row
  const game = await enter(who, { prepare })
  await game.open(view as 'ShopAlert', param as { tab: shop_type })
  await game.tap(...taps)
  expect(game.page.sent(OZ_NETS[request])).toHaveLength(1)
})
