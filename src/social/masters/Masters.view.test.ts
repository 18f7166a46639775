/*
 * Plays through the school screens as a member of the dev server, from finding a master to
 * homework, graduation, sparring and parting. Each test enters as a member, taps through the views
 * and then compares three things: what is shown, what ShiTuProxy holds and, where it matters, what
 * was sent or paid. Other acts as a second player, whose requests change the same world. Reloads
 * in between prove that a result does not live in the client's memory alone.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { player_of } from '#dev/server/others'
import { last_seen } from '#dev/server/profile'
import { bonds_of_master, dissolve, enrol } from '#dev/server/schools'
import { school_role } from '../state/schools'

/**
 * Fetched anew at each call, so an expectation after a reload does not read a proxy kept from
 * before it.
 */
const school = () => retrv('ShiTuProxy')

async function open_school(game: Game): Promise<void> {
  await game.open('ShiTuScreen')
}

test('she finds a master, sees the homework, and still has both after a reload', async () => {
  const game = await enter('m1')
  await open_school(game)
  await game.tap('师徒关系')
  // Without a bond, open_bonds only floats this text and stays on the screen.
  expect(game.page.floats()).toContain('尚未建立师徒关系')
  await game.tap('师徒申请', '同意')
  // Accepting has to do two things: give her the apprentice's role and empty the list of offers
  // from masters.
  expect([school().shitu_type, school().list5]).toEqual([school_role.apprentice, []])
  await game.reload()
  await open_school(game)
  await game.tap('师徒关系', 'homework_b')
  expect(game.shown.at(-1)).toBe('ShiTuTaskAlert')
  expect(school().tasks).toHaveLength(3)
})

test('she assigns homework once, and a feast for a graduate is paid once', async () => {
  const game = await enter('old1')
  const gold = () => Tools.get_item_num(0, itemtype.YBAO)
  // Prices are checked against this starting sum, so the test does not depend on how much gold
  // old1 owns.
  const had = gold()
  await open_school(game)
  await game.tap('师徒关系', 'first_b', 'homework_b', '选择', 'assign_b')
  expect(game.text('ShiTuInfoScreen')).toContain('今日功课 0/1')
  await game.tap('出师', 'feast_b')
  expect([game.shown, school().list1.length, gold()]).toEqual([['ShiTuFindScreen'], 1, had - 500])
  await game.reload()
  // The same numbers again after the reload: the graduate stays gone, and the 500 were taken once.
  expect([school().list1.length, gold()]).toEqual([1, had - 500])
})

// The last value is the number of apprentices left. m1 first accepts a master and so ends with no
// bond at all; old1 parts from one apprentice and keeps another.
test.each([
  ['m1', ['师徒申请', '同意', 'back_b', '师徒关系'], 0],
  ['old1', ['师徒关系', 'first_b'], 1],
] as const)(
  '%s asks a resident to part, who agrees at once: both are free, and that is all',
  async (who, way, left) => {
    const game = await enter(who)
    await open_school(game)
    await game.tap(...way)
    game.page.hush()
    await game.tap('part_b', 'AlertView.ok_b')
    // The resident's consent does not come with the tap, so time has to pass before the bond is
    // gone.
    await game.pass(5000)
    // The number left also decides the role: 1 keeps her a master, 0 leaves her with none.
    expect([game.shown, school().shitu_type]).toEqual([['ShiTuScreen'], left ? school_role.master : school_role.none])
    expect([game.page.floats().length, school().list1.length, school().shifu_info]).toEqual([2, left, undefined])
  },
)

test('what she and another member do arrives at once, and opens nothing by itself', async () => {
  const game = await enter('m1')
  const mei = new Other(game, 'old2')
  const id = game.visit.player.user_id
  // A change made through ask reaches her only after the notice is told and time has passed, so
  // each step of the other player ends with this.
  const tell = async () => {
    mei.tell(WEB_NOTICE.SHITUSQ)
    await game.pass(6000)
  }
  await open_school(game)
  await game.tap('拜师收徒', 'search_b')
  await game.type('FriendAddView.input_et', String(mei.player.user_id))
  await game.tap('FriendAddView.ok_b', 'first_b', 'back_b')
  // splice empties the list while reading it, so the last expectation counts only the notices that
  // come after this point.
  expect(mei.notices.splice(0)).toEqual([WEB_NOTICE.SHITUSQ])
  // List 6 is the second tab of pleas: its rows have type 5, and a plea is answered with its type
  // plus one. The apply_id is the one who asked, here the player herself.
  mei.ask('CS_SHITU_SHENGQINEND', { type: 1, apply_id: id, list: 6 })
  await tell()
  await game.tap('师徒关系')
  expect(game.text()).toContain('今日尚未布置功课')
  // Two task ids joined by a bar, hence 0/2 in the expectation below.
  mei.ask('CS_SHITU_BUHZHIZUOYE', { id, tasks: '1|2', is_remember: 0 })
  await tell()
  expect([game.shown, game.text()]).toEqual([['ShiTuInfoScreen'], expect.stringContaining('今日功课 0/2')])
  mei.ask('CS_SHITU_JIECHU', { id })
  await tell()
  // This way of parting needs consent: the bond ends only when she accepts the plea on the last
  // tab.
  await game.tap('back_b', '师徒申请', 'tab_ui > 解除申请', '同意')
  expect([school().shitu_type, mei.notices]).toEqual([school_role.none, [WEB_NOTICE.SHITUSQ]])
})

// The answers below carry ids but no names and no homework count. Names must therefore be looked
// up afterwards, and the homework line must stay blank instead of claiming that nothing was
// assigned.
test('of players whom a server tells only by number she reads the names, and of their homework nothing that may be wrong', async () => {
  const game = await enter('old1', {
    answers: {
      CS_SHITU_DATA: { state: 1, data: [{ stu_id: 9003, is_remember: 0 }] },
      CS_SHITU_SHENGQIN: { state: 1, result_apply: [{ apply_id: 9004, flag: 0 }] },
      CS_SHITU_SHITUMAIN: { state: 1, data: { id: 9003, remain_time: 0 } },
    },
  })
  const name_of = (id: number) => player_of(game.visit.world, id)?.name ?? expect.fail()
  await open_school(game)
  await game.tap('师徒申请')
  // The name is not part of the answer, so it needs time to arrive before the text is read.
  await game.settle(2000)
  expect(game.text()).toContain(name_of(9004))
  await game.tap('back_b', '师徒关系')
  expect(game.text()).toContain(name_of(9003))
  await game.tap('first_b')
  expect([game.shown, game.text().includes('今日尚未布置功课')]).toEqual([['ShiTuInfoScreen'], false])
  await game.tap('出师')
  expect(game.text('ShiTuChuShiView')).toContain(name_of(9003))
  await game.tap('plain_b')
  // The id is compared as a string, although the answer gave it as a number.
  expect(game.page.sent(OZ_NETS.CS_SHITU_CHUSHI)).toMatchObject([{ id: '9003' }])
})

test('she spars, and leaves an apprentice who stays away at a price', async () => {
  const game = await enter('old1')
  const { world, player, now } = game.visit
  const student = new Other(game, 'old2').player
  // Old bonds are dissolved first, so that the one enrolled next is her only apprentice and
  // first_b must be him or her. The reload then brings the changed world to the client.
  for (const bond of bonds_of_master(world, player)) dissolve(world, bond)
  enrol(world, student, player, now)
  await game.reload()
  await open_school(game)
  await game.tap('师徒关系', 'first_b', 'spar_b', '挑战', '跳过')
  // Waits for the result in steps of 1000, at most 20 times, and stops as soon as it is shown.
  for (let round = 0; round < 20 && !game.shown.includes('FightResult2View'); round++) await game.pass(1000)
  await game.tap('继续')
  expect(game.shown).toEqual(['ShiTuInfoScreen'])

  const gold = () => Tools.get_item_num(0, itemtype.YBAO)
  // Taken after the fight, so that whatever the fight does to her gold does not count.
  const had = gold()
  const force = () => game.tap('part_b', '强制解除', 'AlertView.ok_b')
  await force()
  // An apprentice who was here lately cannot be left by force: nothing is paid and the bond stays.
  expect([gold(), school().list1.length]).toEqual([had, 1])
  // Four days are 345,600 seconds. With this absence the same taps succeed and cost 200.
  last_seen(student).time = now - 4 * 86_400
  await force()
  expect([game.shown, gold(), school().list1]).toEqual([['ShiTuFindScreen'], had - 200, []])
})

// Turning the tab changes the proxy's mode at once, but the late answer leaves the masters' board
// on the screen. The button has to follow what is shown, so one request of the first kind and none
// of the second is expected.
test('while the other board is on its way, her notice is the one that its button names', async () => {
  const game = await enter('m1')
  await open_school(game)
  await game.tap('拜师收徒')
  game.server.faults.add(OZ_NETS.CS_SHITU_BSSTINFO, 'late')
  await game.touch('tab_ui > 收徒')
  await game.pass(1000)
  await game.touch('ShiTuFindScreen > 发布拜师信息')
  await game.settle()
  const sent = [OZ_NETS.CS_SHITU_BAISHIFABU, OZ_NETS.CS_SHITU_SHOUTUFABU].map((t) => game.page.sent(t).length)
  expect(sent).toEqual([1, 0])
})
