/*
 * Plays through pages for which the server gives less than they want: foreign tables with gaps,
 * answers without their lists, and requests that fail. Each test enters as a member, opens views
 * by name, by tapping or by a request, and reads what is shown or sent. `go_home` between two
 * views clears the way for the next.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { cs_data } from '#core/net/NetLoader'
import type { AnyView } from '#core/views/names'
import { flaws } from '#dev/gallery/flaws'
import { enter } from '#dev/member/enter'
import { menagerie, spirit_of } from '#dev/server/spirits'
import { app } from '#engine/app'

const WEAPON = 60013

test('what no table prices is not free: she is asked before she buys or raises it, once at a time', async () => {
  const game = await enter('old1', {
    foreign_tables: true,
    prepare({ player }) {
      menagerie(player).weapons.push({ id: WEAPON, level: 3, star: 1, talent_star: 0, mid: 1 })
      // The weapon names spirit 1 in `mid`, and the spirit names the weapon: both sides have to
      // agree. Without such a spirit the assignment goes to an object that nobody keeps.
      Object.assign(spirit_of(player, 1) ?? {}, { elf_weapon_id: WEAPON })
    },
  })
  await game.open('ShopAlert', { tab: shop_type.jji })
  expect(game.text('buy_b')).toBe('兑换')
  await game.tap('buy_b')
  // The first tap may only open the question; the request leaves with the tap on its OK button.
  expect(game.page.sent(OZ_NETS.CS_JJC_SHOP_DH)).toEqual([])
  await game.tap('AlertView.ok_b')
  expect(game.page.sent(OZ_NETS.CS_JJC_SHOP_DH)).toHaveLength(1)

  await game.go_home()
  // A function, since the level has to be read anew after each tap.
  const level = () => retrv('LingYaoProxy').yq_infos[WEAPON]?.level
  await game.open('LYaoTrainScreen', 1)
  await game.tap('yq_b')
  // The button that raises several levels at once is not offered here, so one confirmed tap leads
  // from level 3 to 4.
  expect(game.text()).not.toContain('一键升级')
  await game.tap('step > 升级')
  expect(level()).toBe(3)
  await game.tap('AlertView.ok_b')
  expect(level()).toBe(4)
})

test('a theme that nobody has furnished cannot be put in the place of her villa', async () => {
  const game = await enter('old1', { foreign_tables: true })
  await game.open('BYThemeAlert', { id: 3 })
  // Wants three digits in a row of which the first is not 0: "350" passes, "0" and "99" do not.
  expect(game.text('BYThemeAlert.sum_t')).toMatch(/[1-9]\d{2}/)
  expect(game.sees('预览')).toBe(false)
})

const VIEWS = `StoryScreen GuardScreen TrainOfficersScreen HYMainScreen TaskView NSFangScreen MaskQHAlert ClothesPetScreen
  SpaceWeaponScreen BYScreen HJEquipScreen UnionJuanXianScreen SceneSelect HJJYScreen TeamFishScreen YQTHDHAlert`

test('whatever else is missing leaves no raw value and no picture that there is not', async () => {
  const game = await enter('old1', { foreign_tables: true })
  const found: string[] = []
  const look = async () => {
    // The flaws of all views are gathered before anything is compared, so a failure lists them all
    // and not just those of the first view.
    found.push(...flaws(app.stage).filter((flaw) => /raw value|no picture/.test(flaw)))
    await game.go_home()
  }
  for (const name of VIEWS.split(/\s+/)) {
    await game.open(name as AnyView)
    await look()
  }
  // Stands outside the loop because it is opened with values of its own.
  await game.open('TrainOfficersRes', { old: 90, new: 120 })
  await look()
  expect(found).toEqual([])
})

test('what a server leaves out because there is nothing yet still opens its page', async () => {
  // Request > the bare answer that it gets, and the view that must open all the same.
  const pages = {
    CS_MAIL_INFO: [{}, 'MailView'],
    CS_KFJJC_LOG: [{}, 'JJCKuaFuLogAlert'],
    CS_TOWER_PHANG: [{ state: 0 }, 'PickStarRankAlert'],
    CS_UNION_RIZHI: [{ state: 1 }, 'UnionLogAlert'],
    CS_KG_RANK: [{ state: 0 }, 'TeamFishRankAlert'],
    CS_WSF_RANK: [{ state: 2 }, 'WSFRank'],
    CS_TONGPAO_PH: [{ state: 0 }, 'TongPaoPH'],
    CS_BY_OTHER: [{ state: 1 }, 'BYPreviewAlert'],
  } as const
  const answers = Object.fromEntries(Object.entries(pages).map(([name, [answer]]) => [name, answer]))
  const game = await enter('old1', { answers })
  const opened: (string | undefined)[] = []
  for (const name of Object.keys(pages)) {
    // The view is not opened by name: it has to come from the answer to this request.
    cs_data({ t: OZ_NETS[name as keyof typeof pages] })
    await game.settle()
    // If nothing opened this is `undefined`, which keeps its place in the list and so tells which
    // request was in vain.
    opened.push(game.shown.at(-1))
    await game.go_home()
  }
  expect(opened).toEqual(Object.values(pages).map(([, view]) => view))
})

test('lineup and battle open though the server deals with nothing that they ask for beside the heroes, and she is told', async () => {
  const game = await enter('m1')
  game.server.faults.add(OZ_NETS.CS_GET_FIGHT_BUFF, -1)
  game.server.faults.add(OZ_NETS.CS_FUBEN_TASK, -1, 2)
  await game.open('TeamScreen')
  expect(game.shown).toEqual(['TeamScreen'])
  await game.go_home()
  await game.tap('征战', '继续闯关')
  expect(game.shown).toEqual(['FubenScreen', 'FBTZhanAlert'])
  // Both requests fail, but the list holds one message, with the number of the request for the
  // tasks.
  expect(game.page.floats()).toEqual([AppConfig.ILANG.ner1 + OZ_NETS.CS_FUBEN_TASK])
})
