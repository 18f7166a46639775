import { test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })
const LONGEST = 300_000

const run = (player: Player, script: string): Promise<unknown> =>
  player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    ${script}`)

async function open_friends(player: Player): Promise<void> {
  await run(player, `Tools.scene_change('FriendScreen')`)
  await player.reads('FriendScreen.count_t', '好友 12')
}

test(
  'two members become friends and part again, and each sees at once what the other has done',
  async () => {
    const [lan, mei] = [await house.player(), await house.player()]
    await Promise.all([lan.comes_home('lan'), mei.comes_home('mei')])
    const [her, other] = ['lan', 'mei'].map((member) => Object.values(house.server.world.account(member).players)[0])
    // Today's resident asks as soon as she looks, so the member's application is the newest.
    await open_friends(mei)
    await run(lan, `Tools.cs_data({ t: '${OZ_NETS.CS_FRIEND_SEARCH}', type: 1, name: '${other?.user_id}' })`)
    await lan.reads('FriendResultView', other?.name ?? '')
    await lan.tap('FriendResultView.first_b')
    await lan.reads('FriendResultView.first_b', '已申请')
    await open_friends(lan)

    await run(mei, `Tools.scene_change('MainScreen')`)
    await mei.sees('MainScreen')
    await open_friends(mei)
    await run(mei, `Tools.fresh_view(undefined, 'FriendScreen')`)
    await mei.reads('FriendScreen.paged', her?.name ?? '')
    await mei.tap('FriendScreen.second_b')
    await lan.reads('FriendScreen.count_t', '好友 13')

    await run(mei, `Tools.cs_data({ t: '${OZ_NETS.CS_FRIEND_REMOVE}', to_id: ${her?.user_id} })`)
    await lan.reads('FriendScreen.count_t', '好友 12')
  },
  LONGEST,
)
