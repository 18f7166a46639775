/*
 * Plays the spirit screens as a member would and compares what the client holds with what the
 * server works out. The first test raises one spirit tab by tab, the second reads the messages of
 * closed features, and the third sends 250 drawn requests. The first and third take a snapshot,
 * reload and expect the same snapshot again, and both compare teamzl with the server's power.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_team_info } from '#core/battle/power/side'
import { generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { spirit_of } from '#dev/server/spirits'
import { lyao_battle } from '#stage/state/battle_setup/teams'

const spirits = () => retrv('LingYaoProxy')
/**
 * The clone fixes the values as they are now. Without it the snapshot would share yq_infos with
 * the proxy, and later changes would show up in both sides of a comparison.
 */
const kept = (id: number) =>
  structuredClone({
    spirit: { ...spirits().get_elf_by_id(id) },
    weapons: spirits().yq_infos,
    things: [911, 944, 954, 3652, 3653, 49620, 49621, 83201, 83202].map((thing) => get_item_num(thing)),
    power: retrv('HeroProxy').teamzl,
  })

// The steps build on each other: each starts from the tab that the one before left open.
test('she raises a spirit of her lineup on each tab; its power grows, and after a reload all is as she saw it', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      Object.assign(spirit_of(player, 1) ?? {}, { star: 6 })
      Object.assign(bag(player), { [OZ_ITEM.qpms]: 35, [OZ_ITEM.msdg]: 42 })
    },
  })
  await game.tap('dock_list.1', 'type_list > 灵妖', 'lingyao_list > 镇纸麒麟')
  // Returns by how much teamzl changed over the taps, so a result above 0 means that the step made
  // her stronger.
  const raised = async (...taps: string[]) => {
    const before = retrv('HeroProxy').teamzl
    await game.tap(...taps)
    // More than one view shown means that a result lies over the screen. Each tap closes one, and
    // the next step needs them all gone.
    while (game.shown.length > 1) await game.tap('继续')
    return retrv('HeroProxy').teamzl - before
  }
  expect(await raised('fun_list > 升星', 'type_list > 天赋', '天赋升星')).toBeGreaterThan(0)
  expect(await raised('type_list > 星耀', '一键提升', 'XYSJAlert.ok_b')).toBeGreaterThan(0)
  await game.tap('fun_list > 神助')
  // The growth text is absent while the bond is still sealed and must appear after 解封, so the
  // check below cannot pass on text that was there from the start.
  expect(game.text()).not.toContain(Lang.growth_count)
  expect(await raised('解封')).toBeGreaterThan(0)
  // Time has to pass before the text is looked for and the next button is tapped.
  await game.settle(6000)
  expect(game.text()).toContain(Lang.growth_count)
  expect(await raised('一键升级')).toBeGreaterThan(0)
  await game.tap('fun_list > 妖体', 'ok_b')
  const spirit = spirits().get_elf_by_id(1)
  expect(spirit).toMatchObject({ talent_star: 1, body_level: 21 })
  // The battle setup must carry over what was raised: the same body_level of 21, and an assisting
  // hero whose keepsake star is some number, whichever it is.
  const fighters = lyao_battle(spirit ? [spirit] : [], battle_mode.fuben, get_team_info())
  expect(fighters).toMatchObject([{ body_level: 21, assistElfHero: { keepsake_star: expect.any(Number) } }])
  // The client's own sum has to equal the server's, not merely have grown.
  expect(retrv('HeroProxy').teamzl).toBe(power(game.visit.player))

  await game.tap('改名')
  await game.type('LYaoRename.input_et', '压得住')
  await game.tap('LYaoRename.ok_b')
  expect(game.text('name_t')).toBe('压得住')
  // Taken after the renaming, so the new name has to outlive the reload too.
  const seen = kept(1)
  await game.reload()
  expect(kept(1)).toEqual(seen)
})

test('what is closed to a spirit says why, and the arrows lead to a tab that the next one has', async () => {
  const game = await enter('m1')
  await game.open('LYaoTrainScreen', 1)
  await game.tap('ok_b', 'fun_list > 妖体', '助战')
  // One message for each of the three taps, in whatever order and among others. The last,
  // lyao_zz22, is the refusal that spirit_entries gives for too low a talent.
  expect(game.page.floats()).toEqual(expect.arrayContaining([Lang.ly001, Lang.ly018, Lang.lyao_zz22]))
  expect(game.text('fun_list')).not.toContain('神助')
  // The arrow is tapped from the 升星 tab, and type_list must be in sight for the spirit it leads
  // to.
  await game.tap('fun_list > 升星', 'right_p')
  expect(game.sees('type_list')).toBe(true)
})

test('after any requests, sound or not, she has what a new login brings', async () => {
  const game = await enter('top1')
  const next = generator(11)
  // Gives a whole number from 1 to most, for a draw from 0 up to but not including 1: a draw of
  // 0.5 with most 14 gives 1 + 7 = 8.
  const any = (most: number): number => 1 + Math.floor(next() * most)
  const weapons = Object.values(ApiTool.getAPI('ELFWEAPONMAIN')).map(({ id }) => id)
  for (let turn = 0; turn < 250; turn++) {
    const id = any(14)
    // Taking 1 off turns the draw into an index from 0 to the last weapon.
    const elf_weapon_id = weapons[any(weapons.length) - 1] ?? 0
    // Numbers are drawn for the whole list though one request is sent, so adding or moving an
    // entry changes every later turn. Ranges reach past what is sensible on purpose of the test's
    // name: num runs from -1 to 7, so nothing and less than nothing are asked for as well.
    const asks: Request[] = [
      { t: OZ_NETS.CS_LINGYAO_SHENGJI, id, level: any(130) },
      { t: OZ_NETS.CS_LINGYAO_UPXX, id },
      { t: OZ_NETS.CS_LINGYAO_TALENT, elf_id: id },
      { t: OZ_NETS.CS_LINGYAO_XYSJ, id, type: any(2) },
      { t: OZ_NETS.CS_LINGYAO_SMHP, mid: 60_000 + id, num: any(9) - 2 },
      { t: OZ_NETS.CS_LINGYAO_LINGTI_SJ, elf_id: id, target_level: any(32) },
      { t: OZ_NETS.CS_LY_SZ_LV, id, level: any(52) },
      { t: OZ_NETS.CS_LINGYAO_ZZ, elf_id: id, assist_id: any(20) },
      {
        t: OZ_NETS.CS_LINGYAO_ZZ,
        elf_id: id,
        assist_id: spirits().get_elf_by_id(id)?.assist_id[0] ?? any(20),
        flag: 1,
      },
      { t: OZ_NETS.CS_YAOQI_HC, elf_weapon_id },
      { t: OZ_NETS.CS_YAOQI_USE, elf_weapon_id, user_elf_id: id },
      { t: OZ_NETS.CS_YAOQI_UNUSE, elf_weapon_id },
      { t: OZ_NETS.CS_YAOQI_SJ, elf_weapon_id },
      { t: OZ_NETS.CS_YAOQI_YJSJ, elf_weapon_id },
      { t: OZ_NETS.CS_YAOQI_SX, elf_weapon_id },
      { t: OZ_NETS.CS_YAOQI_TFSX, elf_weapon_id },
    ]
    const ask = asks[any(asks.length) - 1]
    if (ask) Tools.cs_data(ask)
    // The answer has to arrive before the next turn, which reads the assistants from the proxy to
    // choose whom to dismiss.
    await game.settle()
  }
  // Adds all her spirits to the snapshot, since the requests touch ids 1 to 14 and kept(1) holds
  // one spirit.
  const all = () => structuredClone({ ...kept(1), all: { ...spirits().lingyaos } })
  const seen = all()
  await game.reload()
  expect(all()).toEqual(seen)
  // The power was read before the reload, so the running client must have kept it right through
  // all the turns.
  expect(seen.power).toBe(power(game.visit.player))
})
