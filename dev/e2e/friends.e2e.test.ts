/*
 * Plays friendship between two members who are both online, each with her own page on one server.
 * A test prepares roles, ties and bags directly in the server's world where it needs a certain
 * start, then brings both pages home. After that, one page acts and the other has to show the
 * result. Anything prepared must be in place before `house.at_home`, so that the pages begin with
 * it.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { bag } from '../server/handlers/bag'
import { new_companionship, tie, ties_of } from '../server/ties'
import type { Player as Role } from '../server/World'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })

/**
 * The script is sent as text and runs in the page after the import, so it can use Tools but no
 * variable of the test. Values have to be written into it.
 */
const run = (player: Player, script: string): Promise<unknown> =>
  player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    ${script}`)

/** A member's role on the server, before she comes. */
function early_role(member_id: string): Role {
  // The server is asked directly, without a page, so that there is a role to prepare before her
  // page opens.
  const ask = { t: OZ_NETS.CS_SERVER_INFO, member_id, key: `key-${member_id}`, sid: '1' }
  house.server.answer(String(new URLSearchParams(ask)))
  return house.role(member_id)
}

async function open_friends(player: Player): Promise<void> {
  await run(player, `Tools.scene_change('FriendScreen')`)
  // Waiting for 12 also fixes the number from which the test counts: 13 after the acceptance, 12
  // again after the parting.
  await player.reads('FriendScreen.count_t', '好友 12')
}

test('two members become friends and part again, and each sees at once what the other has done', async () => {
  const [lan, mei] = await house.at_home('lan', 'mei')
  const her = house.role('lan')
  const other = house.role('mei')
  await run(lan, `Tools.cs_data({ t: '${OZ_NETS.CS_FRIEND_SEARCH}', type: 1, id: '${other.user_id}' })`)
  await lan.reads('FriendResultView', other.name)
  await lan.tap('FriendResultView.first_b')
  await lan.reads('FriendResultView.first_b', '已申请')
  await open_friends(lan)

  await open_friends(mei)
  await run(mei, `Tools.fresh_view('applications', 'FriendScreen')`)
  // Residents apply too, one of them as soon as she looks.
  await mei.tap(`FriendScreen.paged.list.${her.name}.second_b`)
  await lan.reads('FriendScreen.count_t', '好友 13')

  // Mei removes her, yet the number is read on Lan's page, which has done nothing itself.
  await run(mei, `Tools.cs_data({ t: '${OZ_NETS.CS_FRIEND_REMOVE}', to_id: ${her.user_id} })`)
  await lan.reads('FriendScreen.count_t', '好友 12')
})

/** Brings a relation and tells everybody. */
const ROSE = 2021

test('two companions: the gift of one and her wish to part reach the other, who agrees', async () => {
  const her = early_role('yun')
  const other = early_role('qing')
  // The 9000 is what Mei's list shows first; the rose then has to bring it to 9,160 on her page,
  // though Lan gives it.
  Object.assign(tie(house.server.world, her, other), { friends: true, qinmi: 9000, companions: new_companionship() })
  bag(her)[ROSE] = 1
  const [lan, mei] = await house.at_home('yun', 'qing')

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
  // She leaves the screen and comes back, so that it is opened anew after Lan's wish to part.
  await run(mei, `Tools.scene_change('MainScreen')`)
  await mei.sees('MainScreen')
  await run(mei, `Tools.scene_change('FriendScreen')`)
  await mei.tap('FriendScreen.request_b')
  await mei.tap('FriendScreen.paged.list.0.second_b')
  await lan.reads('FriendScreen', '寻觅同袍')
})

const RING = 1120

test('two friends propose to each other: when one agrees both see the vow, and only the other has spent her ring', async () => {
  const her = early_role('xue')
  const other = early_role('zhu')
  const { world } = house.server
  // All their earlier friendships end, so each has only the other as a friend and the first entry
  // of the list is sure to be her.
  for (const { tie: old } of [...ties_of(world, her), ...ties_of(world, other)]) Object.assign(old, { friends: false })
  Object.assign(tie(world, her, other), { friends: true })
  for (const each of [her, other]) bag(each)[RING] = 1
  const [lan, mei] = await house.at_home('xue', 'zhu')

  // Both have proposed before either answers, so each has a proposal of her own open when Lan
  // agrees.
  for (const player of [lan, mei]) {
    await run(player, `Tools.scene_change('Acty153Screen')`)
    await player.tap('Acty153Screen.paged.list.0.first_b')
    await player.tap('Acty153Heart.yes_b')
  }
  await lan.tap('Acty153Screen.msg_b')
  await lan.tap(`Acty153Msg.list.${other.name}.first_b`)
  await lan.tap('Acty153Heart.yes_b')
  for (const player of [lan, mei]) await player.reads('Acty153Heart', '同袍之誓')
  // Each began with one ring. Lan agreed and keeps hers although she had proposed too; the ring of
  // the other is spent.
  expect([bag(her)[RING], bag(other)[RING]]).toEqual([1, 0])
})
