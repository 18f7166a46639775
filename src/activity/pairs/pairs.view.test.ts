/*
 * Plays the pairing event through its screens and requests, and checks the proxies, the dots and
 * the bag, in some tests again after a reload. The tests begin by cutting her bonds, as a
 * companion would bar both proposals and ring sales. How a resident answers hangs on `manner`, so
 * the test of a refusal looks for an unwilling one.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { manner, residents } from '#dev/server/others'
import { tie, ties_of } from '#dev/server/ties'
import { packet_look } from '../state/outcomes'

const RING = 1120
const pairs = () => retrv('Acty153Proxy')
/**
 * First the dot for proposals to her, then the one for her own, as plain booleans so that they
 * compare with `toEqual`.
 */
const dots = () => ['2_2_1', '2_2_2'].map((key) => !!retrv('DataProxy').get_tishi(`acty_xianshi_153_${key}`))

test('she accepts a proposal: both are companions, and everybody finds a red packet', async () => {
  const game = await enter('act153', {
    prepare({ world, player }) {
      for (const { tie } of ties_of(world, player)) delete tie.companions
    },
  })
  expect(dots()).toEqual([true, false])
  // Kept from before the taps, because accepting empties `msg_list` and the proposer's id is
  // needed later.
  const [message] = pairs().msg_list
  await game.tap('更多', '活动', '限时', '月下结缘', 'msg_b', 'Acty153Msg > 查看', 'Acty153Heart.yes_b')
  expect(game.text('Acty153Heart')).toContain('同袍之誓')
  // One acceptance has to show in three places: the bond, the emptied list and both dots.
  expect([Number(retrv('TongPaoProxy').tp_id), pairs().msg_list, dots()]).toEqual([
    message?.user_id,
    [],
    [false, false],
  ])
  await game.tap('Acty153Heart.close_b', 'Acty153Msg.close_b', 'packet_b', '领取')
  expect([game.shown.at(-1), pairs().self_user.lq_num]).toEqual(['Acty153HBView', 1])
  // A server that has nothing to add to what she knows opens it all the same.
  const [packet] = pairs().red_packet
  // The reply has a state and nothing else, so the names must come from the packet she already
  // holds; if they did not, `undefined` could end up in the text.
  game.server.by_hand({ CS_153_HBINFO: { state: packet_look.told } })
  await game.tap('Acty153HBView.close_b', '已领取')
  expect(game.text('Acty153HBView')).toContain(packet?.name)
  expect(game.text('Acty153HBView')).not.toContain('undefined')
  await game.reload()
  // After a reload the bond has to come from the server again, which shows that it was stored
  // there.
  expect(Number(retrv('TongPaoProxy').tp_id)).toBe(message?.user_id)
  await game.tap('chat_b', '世界')
  expect(game.text('ChatScreen')).toContain('结缘红包，已领取')
})

test.each([1, 5])(
  'her own proposal takes one of %i rings when it is accepted, and she sees the vow once',
  async (rings) => {
    const game = await enter('act153', {
      prepare(visit) {
        for (const { tie } of ties_of(visit.world, visit.player)) delete tie.companions
        bag(visit.player)[RING] = rings
      },
    })
    await game.open('Acty153Screen')
    await game.tap('表明心意', 'Acty153Heart.yes_b')
    // Five rings leave 4 and a single one leaves 0: acceptance takes one, not the stack.
    expect([game.text('Acty153Heart').includes('同袍之誓'), get_item_num(RING)]).toEqual([true, rings - 1])
    await game.tap('Acty153Heart.close_b')
    // Asks the server again once the vow is closed. If closing had not reported it as seen, the
    // popup could come back on top of the screen.
    pairs().force_fresh()
    await game.settle()
    expect(game.shown.at(-1)).toBe('Acty153Screen')
    await game.reload()
    expect(get_item_num(RING)).toBe(rings - 1)
  },
)

test('whoever declines says so at once, and keeps her ring', async () => {
  const game = await enter('act153', {
    prepare({ world, player }) {
      for (const { tie } of ties_of(world, player)) delete tie.companions
      const [unwilling] = residents(world).filter((other) => manner(other) === 'unwilling')
      // Befriends the first unwilling resident, so that there is somebody sure to decline.
      if (unwilling) tie(world, player, unwilling).friends = true
      bag(player)[RING] = 1
    },
  })
  const to_id = residents(game.page.server.world).find((other) => manner(other) === 'unwilling')?.user_id ?? 0
  await game.open('Acty153Screen')
  // Sent straight as a request, so the test does not hang on where this friend's row stands in the
  // list.
  cs_data({ t: OZ_NETS.CS_153_SEND, to_id })
  await game.settle()
  const [answer] = pairs().get_msg({ to_id })
  // The refused proposal has type 2 and lights the dot for her own, and the ring is still there:
  // only acceptance costs one.
  expect([answer?.type, dots()[1], get_item_num(RING)]).toEqual([2, true, 1])
})

test('an answer to a message that has gone asks for the list again, and the bond still stands', async () => {
  const game = await enter('act153', {
    prepare({ world, player }) {
      for (const { tie } of ties_of(world, player)) delete tie.companions
    },
  })
  const asked = () => game.page.sent(OZ_NETS.CS_153_MAIN).length
  // Counted beforehand, since entering may have asked already; the test looks at the difference.
  const before = asked()
  const { msg_id = 0, user_id: to_id = 0 } = pairs().msg_list[0] ?? {}
  cs_data({ t: OZ_NETS.CS_153_HANDLE, msg_id, to_id, is_agree: 1 })
  // Must come between the request and `settle`, so that the answer meets an empty list. One more
  // CS_153_MAIN is expected then, and `tp_id` has to be the proposer's all the same.
  pairs().set_msg([])
  await game.settle()
  expect([asked() - before, Number(retrv('TongPaoProxy').tp_id)]).toEqual([1, to_id])
})

test('one pack of rings is enough', async () => {
  const game = await enter('act153', {
    prepare({ world, player }) {
      for (const { tie } of ties_of(world, player)) delete tie.companions
      delete bag(player)[RING]
    },
  })
  await game.open('Acty153DLFangAlert')
  await game.tap('¥30', 'AlertView > 确定')
  await game.settle(5000)
  // The purchase gives exactly 1 ring, and the alert then says that she has one.
  expect([get_item_num(RING), game.text('Acty153DLFangAlert').includes('您已有并蒂指环')]).toEqual([1, true])
})

test('once the event is over, no letter calls her and no rings are sold', async () => {
  const game = await enter('act153_ending', {
    prepare({ world, player }) {
      for (const { tie } of ties_of(world, player)) delete tie.companions
      delete bag(player)[RING]
    },
  })
  expect(dots()).toEqual([true, false])
  // Two minutes carry the clock past the event's end before everything is loaded afresh.
  await game.run(2 * 60_000)
  await game.reload()
  // The letter is still in the list; what goes out is its dot.
  expect([pairs().msg_list.length, dots()]).toEqual([1, [false, false]])
  await game.open('Acty153DLFangAlert')
  await game.tap('¥30')
  // The tap floats the reason and opens no confirmation, so the sale alert is still on top.
  expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['Acty153DLFangAlert', '活动已结束'])
})
