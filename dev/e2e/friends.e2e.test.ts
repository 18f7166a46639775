import { test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { bag } from '../server/handlers/bag'
import { new_companionship, tie } from '../server/ties'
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

/** Brings a relation and tells everybody. */
const ROSE = 2021

test(
  'two companions: the gift of one and her wish to part reach the other, who agrees',
  async () => {
    const [lan, mei] = [await house.player(), await house.player()]
    const { server } = house
    const [her, other] = ['yun', 'qing'].map((member_id) => {
      const ask = { t: OZ_NETS.CS_SERVER_INFO, member_id, key: `key-${member_id}`, sid: '1' }
      server.answer(String(new URLSearchParams(ask)))
      return Object.values(server.world.account(member_id).players)[0]
    })
    if (!her || !other) throw new Error('They have no roles')
    Object.assign(tie(server.world, her, other), { friends: true, qinmi: 9000, companions: new_companionship() })
    bag(her)[ROSE] = 1
    await Promise.all([lan.comes_home('yun'), mei.comes_home('qing')])

    await run(mei, `Tools.scene_change('FriendScreen', 'mrrw')`)
    await mei.reads('FriendScreen.paged', '9,000')
    await run(lan, `Tools.scene_change('FriendScreen')`)
    await lan.tap('FriendScreen.gift_b')
    await lan.tap('FriendGiftView.list.3.give_b')
    await lan.tap('PackUseItemView.ok_b')
    await mei.reads('FriendScreen.paged', '9,160')

    await lan.tap('FriendGiftView.close_b')
    await lan.tap('FriendScreen.part_b')
    await lan.tap('TongPaoGPaoAlert.part_b')
    await lan.tap('AlertView.ok_b')
    await run(mei, `Tools.scene_change('MainScreen')`)
    await mei.sees('MainScreen')
    await run(mei, `Tools.scene_change('FriendScreen')`)
    await mei.tap('FriendScreen.request_b')
    await mei.tap('FriendScreen.paged.list.0.second_b')
    await lan.reads('FriendScreen', '寻觅同袍')
  },
  LONGEST,
)
