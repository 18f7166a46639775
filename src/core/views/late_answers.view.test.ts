/*
 * Holds back or fails server answers and checks what they may still change once the player has
 * moved on. `ask_late` marks a request type as late and sends the request; the test then opens
 * something else and looks at the views shown, their text and the proxies. Several checks come in
 * pairs: the open view is unchanged, while the data shows that the answer did arrive.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'
import { with_prodigy } from '#dev/palace/prodigy'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { space_weapons } from '#dev/server/space_weapons'

type Game = Awaited<ReturnType<typeof enter>>

/** As a tap would, and the answer keeps her waiting. */
function ask_late(game: Game, request: Parameters<typeof fronts.cs_data>[0] & { t: string }): void {
  // The fault has to be in place before the request goes out, or the answer would come at the
  // usual time.
  game.server.faults.add(request.t, 'late')
  fronts.cs_data(request)
}

test('what she has asked to see opens nothing once she has gone elsewhere', async () => {
  const game = await enter('old1')
  ask_late(game, { t: OZ_NETS.CS_RANK_INFO, key_id: 1 })
  ask_late(game, { t: OZ_NETS.CS_PLAYER_INFO, other_id: 1002 })
  ask_late(game, { t: OZ_NETS.CS_CXG_DATA })
  ask_late(game, { t: OZ_NETS.CS_JQ_INFO })
  ask_late(game, { t: OZ_NETS.CS_LUEDUO_OTHER })
  ask_late(game, { t: OZ_NETS.CS_SHITU_BSSTINFO, type: 3, page: 1 })
  ask_late(game, { t: OZ_NETS.CS_MAIL_INFO })
  ask_late(game, { t: OZ_NETS.CS_YXD_SKILL, type: 2 })
  ask_late(game, { t: OZ_NETS.CS_TOWER_PHANG, type: 1 })
  await game.open('PackageScreen')
  // The mails prove that a late answer was still taken in, so the single open view is not just a
  // sign that nothing came.
  expect([game.shown, retrv('MailProxy').mails.length > 0]).toEqual([['PackageScreen'], true])
})

test('a profile that is kept arrives wherever she is by then, and the next tap on that player opens her page', async () => {
  const game = await enter('old1')
  const names: string[] = []
  game.server.faults.add(OZ_NETS.CS_PLAYER_INFO, 'late')
  // The look-up and the later tap ask for the same player with the same request type. The callback
  // must run once, and the tap alone must open the page.
  retrv('GameProxy').look_up(9002, ({ name }) => names.push(name))
  await game.open('PackageScreen')
  fronts.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: 9002 })
  await game.settle()
  expect([names.length, game.shown]).toEqual([1, ['OtherScreen']])
})

test('a profile that was to be kept and never came keeps nobody from that player’s page', async () => {
  const game = await enter('old1')
  game.server.faults.add(OZ_NETS.CS_PLAYER_INFO, -1, 99)
  retrv('GameProxy').look_up(9002, () => {})
  // Lets the look-up go unanswered for 20 seconds before the server is allowed to reply again.
  await game.pass(20_000)
  game.server.faults.clear()
  fronts.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: 9002 })
  await game.settle()
  expect(game.shown).toContain('OtherScreen')
})

test('an answer about one person, forge or portrait leaves another that is open by then as it is', async () => {
  const prepare = (visit: Visit) => {
    // Each forge ends one day from now, 86,400 seconds, so there is time left to speed up.
    for (const forge of space_weapons(visit.player).forges) forge.end_time = visit.now + 86_400
    give(visit, item(10_790, 1))
    return with_prodigy()(visit)
  }
  const game = await enter('old1', { prepare })
  await game.open('HZSuoScreen')
  const child = retrv('PalaceProxy').hzs_list1.find(({ name }) => name === '惊鸿')
  ask_late(game, { t: OZ_NETS.CS_MEILI_MIBAO, id: child?.id ?? 0, type: 1 })
  await game.open('MiBaoAlert', { mb_inc_charm: 7, id: 1, type: 1 })
  const charm = game.text()
  fronts.close_pop()
  // Opened afresh with the same values, this gives the text to compare with: had the late answer
  // altered the first alert, the two would differ.
  await game.open('MiBaoAlert', { mb_inc_charm: 7, id: 1, type: 1 })
  // The 1 on the child shows that the answer reached the one it was about.
  expect([charm, child?.mb_inc_charm]).toEqual([game.text(), 1])

  await game.open('SpaceWeaponScreen')
  const [forge] = retrv('ClothesProxy').forge_weapon
  // One day after the asked forge, so two days from the start: the alert for forge 99 must keep
  // its own remaining time while the other is sped up.
  const end_time = (forge?.end_time ?? 0) + 86_400
  const other = { id: 99, weapon_id: forge?.weapon_id ?? 0, type: 1, level: 1, end_time }
  ask_late(game, { t: OZ_NETS.CS_SPACEWEAPON_SPEED, id: forge?.id ?? 0, num: 1 })
  await game.open('SpaceWeaponAccelerateAlert', other)
  expect([game.text(), game.page.floats().at(-1)]).toEqual([expect.stringContaining('1天'), Lang.spaceweapon80])

  const liked = 11101
  const open = 11102
  ask_late(game, { t: OZ_NETS.CS_TUJIAN_ZAN, type: 1, avatar: liked })
  ask_late(game, { t: OZ_NETS.CS_TUJIAN_PINL, type: 1, avatar: liked, content: '好看' })
  // Only this request is answered on time, so the like and the comment for 11101 come in while
  // 11102 is the portrait on show.
  fronts.cs_data({ t: OZ_NETS.CS_TUJIAN_DETAIL, type: 1, avatar: open })
  await game.settle()
  const { target_lihui, target_lihui_userlike, target_lihui_comment } = retrv('CangJingGeProxy')
  // Looks for the comment by its text; a missing list counts as no comment, through the `?? []`
  // below.
  const own = target_lihui_comment.normal?.filter(({ content }) => content === '好看')
  expect([target_lihui, !!target_lihui_userlike, own ?? []]).toEqual([open, false, []])
})
