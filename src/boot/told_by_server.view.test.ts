/*
 * Checks that limits and prices are left to the server: the client must send the request and then
 * show what comes back. The first table prepares an account at an apparent limit, taps through a
 * view and counts the requests sent. The test after it answers one such request by hand with a
 * level beyond that limit. The last table hands its rows to is_refused, which expects a refusal.
 * The preparing functions change the test server's records for one player and are passed to enter,
 * so they belong to the start of a game, before any view opens.
 */
import { expect, test } from 'vitest'
import { FLOWERS } from '#activity/state/hibiscus/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { at, is_refused, type Wish } from '#dev/member/with_nothing'
import { collections } from '#dev/server/collections'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { bag } from '#dev/server/handlers/bag'
import { guardians } from '#dev/server/handlers/guardians'
import { hero_of } from '#dev/server/handlers/heroes'
import { menagerie, spirit_of } from '#dev/server/spirits'
import { wilds } from '#dev/server/wilds'

const SKIN = 128001
const SKILL = 12001

/** A hero whose skin is as high as herself, and one whose skill is. */
function grown({ player }: Visit): void {
  // Level and advance of the skin are both 3, and the next line sets the hero's level to 3 too, so
  // one more skin level would pass her own.
  const skin = { battle_image: `|${SKIN}`, skin_level: { [SKIN]: 3 }, skin_advance: { [SKIN]: 3 }, skin_refine: {} }
  // Should the account lack this hero, the fields land in a throwaway object and the preparation
  // changes nothing, without an error.
  Object.assign(hero_of(player, { mid: 128 }) ?? {}, { ...skin, level: 3 })
  // The skill levels are stored as JSON text inside skill_info, not as an object, so they have to
  // be written that way here.
  Object.assign(hero_of(player, { id: 5 }) ?? {}, { skill_info: { level: JSON.stringify({ [SKILL]: 35 }) } })
  bag(player)[49504] = 99
}

/** All that her guardian beasts can learn is at the fiftieth level. */
function learned({ player }: Visit): void {
  // With all three secrets at 50, the next level asked for is 51, the one the handwritten reply
  // further down grants.
  for (const beast of guardians(player).beasts) beast.secret_level = { 1: 50, 2: 50, 3: 50 }
  // Item 441 is the one which that reply names as its cost.
  bag(player)[441] = 9999
}

/** A piece of joint gear has as many talent stars as stars. */
function joined({ player }: Visit): void {
  // Both counts are 3, so a further talent star would be the fourth on a piece with three stars.
  Object.assign(collections(player).hj_infos[1] ?? {}, { star: 3, talent_star: 3 })
  bag(player)[80542] = 99
}

/** She leads a guild of the first level. */
function leading(visit: Visit): void {
  const guild = guild_of(visit)
  // Offices are kept by user id; a player without a guild is left as she is.
  if (guild) guild.offices[visit.player.user_id] = 2
}

/**
 * Stops short of the confirming tap, so that a test can set up the server's reply between opening
 * the alert and agreeing to it.
 */
const SECRET = ['秘诀', 'secret_list.0']
/**
 * The six equal entries are six separate taps, one for each task, before the homework is assigned.
 */
const HOMEWORK = ['师徒关系', 'first_b', 'homework_b', ...Array.from({ length: 6 }, () => '选择'), 'assign_b']
const SHINING = ['gear_list > 并肩旗', 'tab_ui > 升星', 'type_list > 天赋', '天赋升星']
/**
 * A function, because the id belongs to the account and can be looked up only once the game has
 * been entered.
 */
const hero_128 = () => retrv('HeroProxy').get_hero_by_mid(128)?.id
const skills = () => ({ id: 5, tab_inx: 3 })
/** The server has not told how far her guild has come in its trials. */
const untold = () => {
  // This changes the client's own record, not the server's, so it has to run after the game is
  // entered and before the view opens. The undefined it returns means that the view gets no
  // parameter.
  retrv('UnionProxy').uniontrial_maxid = 0
  return undefined
}

// Each row holds a title, the account, a preparation of the server, the view, a function giving
// its parameter, the taps and the name of the expected request. The constant assertion keeps those
// names literal, so that they can index OZ_NETS.
test.each([
  [
    'a 51st secret level',
    'top1',
    learned,
    'GuardScreen',
    undefined,
    [...SECRET, 'GuardSJueAlert.ok_b'],
    'CS_GUARD_SJUE_SJ',
  ],
  ['six tasks of homework', 'old1', undefined, 'ShiTuScreen', undefined, HOMEWORK, 'CS_SHITU_BUHZHIZUOYE'],
  [
    'a hard trial',
    'act155_w3_h14',
    leading,
    'UnionTrialFbLevelAlert',
    untold,
    ['list.2', 'AlertView.ok_b'],
    'CS_UNIONTL_KAIQI',
  ],
  [
    'a skin above its hero',
    'm1',
    grown,
    'HeroTrainScreen',
    hero_128,
    ['新装', '雪夜折枝', 'jiefeng_b', 'step_ui.ok_b'],
    'CS_HERO_SKIN_LVUP',
  ],
  ['a skill above its hero', 'm1', grown, 'HeroTrainScreen', skills, ['skill_list.0.up_b'], 'CS_SKILL_LVUP'],
  ['a talent star above the stars', 'top1', joined, 'HJEquipScreen', undefined, SHINING, 'CS_HJ_TFSX'],
] as const)('%s is asked for, since only the server knows where it ends', async (...row) => {
  const [, who, prepare, view, param, taps, request] = row
  const game = await enter(who, prepare && { prepare })
  // The cast only satisfies the types, as the rows name different views; the name passed on is the
  // row's own. The parameter is worked out here, after entering, which hero_128 and untold depend
  // on.
  await game.open(view as 'HeroTrainScreen', param?.())
  await game.tap(...taps)
  // Exactly one: none would mean that the client stopped her by itself, and two that a tap was
  // sent twice.
  expect(game.page.sent(OZ_NETS[request])).toHaveLength(1)
})

test('a server that has more levels of a secret skill leads her there', async () => {
  const game = await enter('top1', { prepare: learned })
  await game.open('GuardScreen')
  await game.tap(...SECRET)
  // Set before the confirming tap, so that it answers that request. It repeats the beast and the
  // secret it was asked about and raises the level from 50 to 51.
  game.server.by_hand({
    CS_GUARD_SJUE_SJ: ({ beast_id, secret_id }) => ({
      state: 4,
      beast_id,
      secret_id,
      newLevel: 51,
      costItem: 441,
      costNum: 1,
    }),
  })
  await game.tap('GuardSJueAlert.ok_b')
  expect(game.text('GuardSJueAlert.level_t')).toContain('51级')
})

/** A spirit of hers wears a weapon. */
function armed({ player }: Visit): void {
  // The weapon must be among those she owns under the same id that the spirit then refers to,
  // 60013; either half alone would leave the link open.
  menagerie(player).weapons.push({ id: 60013, level: 3, star: 1, talent_star: 0, mid: 1 })
  Object.assign(spirit_of(player, 1) ?? {}, { elf_weapon_id: 60013 })
}

/** A guardian beast wears a bell. */
function equipped({ player }: Visit): void {
  // Replaces the whole list, so this is her only piece. Beast 9 and equipment 1 are the ids with
  // which the row below opens GuardEquipScreen.
  guardians(player).equipment = [{ beast_id: 9, equip_id: 1, type: 1, level: 10, advance: 1 }]
}

const INFUSE = ['mode_tab > 附神', 'from_g', 'GemFSSelectAlert.pick_b', 'fs_b']
const FORGE = ['锻造', '收取', 'SpaceWeaponRewardAlert.ok_b', '锻造 > ok_b', 'SpaceWeaponDZaoAlert.go_b']
/**
 * Returns an opener instead of opening at once, so a row can hold event(87) and have it run when
 * its own game exists.
 */
const event = (act_id: number) => (game: Game) => game.open('ActyScreen', { act_id })

/** The cards lie still a second after they were dealt. */
async function deal(game: Game): Promise<void> {
  // Called with the game straight away, since the taps that follow need the event's screen.
  await event(240)(game)
  await game.tap('七夕宝阵', '选择大奖', 'Acty146SelRender', 'Acty146Sel.pick_b', '洗牌')
  await game.pass(1000)
}

/** The event whose draws payments earn, past its story and first gift. */
const tide = (game: Game) => game.tap('更多', '活动', '限时', '潮来有信', 'AVGView > 跳过', 'PRewardAlert.ok_b')

// A row gives a title, the account, a view's name or a function that leads there, the taps, the
// request and the refusal she reads, with undefined where no text is given. An optional last entry
// prepares the server, for instance by setting guoyun to 0, or by giving 50 of the first flower so
// that the refusal concerns 祈愿香 instead.
test.each<Wish>([
  [
    'a level of a skill',
    'm1',
    at('HeroTrainScreen', { id: 5, tab_inx: 3 }),
    ['skill_list.0.up_b'],
    'CS_SKILL_LVUP',
    undefined,
  ],
  ['a better treasure', 'old1', 'GemMixScreen', INFUSE, 'CS_ZHENBAO_FS', '道具不足'],
  ['a thing for invitations', 'm1', 'YQTHDHAlert', ['YQTHDHAlert.buy_b', 'AlertView.ok_b'], 'CS_YQTH_DH', '金兰值不足'],
  ['a level of the pass', 'act85', 'Acty85Screen', ['add_b', 'Acty85BLAlert.ok_b'], 'CS_ACTY85_GLV', undefined],
  [
    'a thing for coins',
    'm1',
    at('ShopAlert', { tab: shop_type.jji }),
    ['ShopAlert.buy_b', 'AlertView.ok_b'],
    'CS_JJC_SHOP_DH',
    '武勋不足',
  ],
  [
    'a thing for gold or silver',
    'm1',
    at('ShopAlert', { tab: shop_type.prop }),
    ['ShopAlert.buy_b', 'AlertView.ok_b'],
    'CS_SHOP_BUY',
    '元宝不足',
  ],
  ['a weapon’s forge', 'old1', 'SpaceWeaponScreen', FORGE, 'CS_SPACEWEAPON_DZAO', '道具不足'],
  ['a guardian’s weapon', 'top1', at('GuardHHScreen', { id: 9 }), ['解锁'], 'CS_GUARD_WEAPON_HH_LOCK', '解锁道具不足'],
  ['a stage of the army', 'old1', 'TrainOfficersScreen', ['魔化', '魔化进阶'], 'CS_HY_MHUP', '进阶道具不足'],
  ['a mayfly', 'top1', at('HeroMayflyScreen', { mid: 136 }), ['解锁'], 'CS_MAYFLY_UNLOCK', '解锁道具不足'],
  ['a pet', 'm1', at('ClothesPetJFAlert', 1003), ['craft_b'], 'CS_PET_HC', '道具不足'],
  ['a spirit’s growth', 'old1', 'LYaoCLScreen', ['roll_b', 'LYaoCLAlert.ok_b'], 'CS_LINGYAO_CL', '淬炼道具不足'],
  [
    'a level of a spirit’s weapon',
    'old1',
    at('LYaoTrainScreen', 1),
    ['yq_b', 'step.ok_b'],
    'CS_YAOQI_SJ',
    '升级道具不足',
    armed,
  ],
  [
    'a level of a secret skill',
    'top1',
    'GuardScreen',
    [...SECRET, 'GuardSJueAlert.ok_b'],
    'CS_GUARD_SJUE_SJ',
    '道具不足',
  ],
  [
    'an advance of a guardian’s equipment',
    'top1',
    at('GuardEquipScreen', { beast_id: 9, equip_id: 1 }),
    ['升阶', 'step.ok_b'],
    'CS_GUARD_EQUIP_ADVANCE',
    '升阶道具不足',
    equipped,
  ],
  [
    'a worker for the wilds',
    'old1',
    at('HYRecruitAlert', { district: 2 }),
    ['one_b'],
    'CS_HY_RECRUIT',
    '国运不足',
    ({ player }) => void Object.assign(wilds(player), { guoyun: 0 }),
  ],
  ['tribute at once', 'old1', 'HYMainScreen', ['gyld_b'], 'CS_HY_USE_FD', '道具不足'],
  [
    'a level of a spirit’s body',
    'top1',
    at('LYaoTrainScreen', 1),
    ['fun_list > 妖体', 'ok_b'],
    'CS_LINGYAO_LINGTI_SJ',
    '道具不足',
  ],
  [
    'to repeat trials of which she has won none',
    'm1',
    'TempleYJSLAlert',
    ['sweep_b'],
    'CS_CHECK_FB_SAODANG',
    '尚未通关该试炼，无法扫荡',
  ],
  ['a spirit of the pools', 'act87', event(87), ['灵妖池', '一次'], 'CS_ZHUOYAO_ACTYPICK', '道具不足'],
  ['a hero of the tower', 'act54', event(54), ['筑星大典', '抽取', 'main_b'], 'CS_ZHENXING_PICK', '筑星玉币不足'],
  ['a card of a round', 'act240', deal, ['翻一张'], 'CS_QXBZ_PICK', '翻牌道具不足'],
  ['a draw for payments', 'act89', tide, ['充能'], 'CS_ACTY75_CHARGE', '充能次数不足'],
  ['a mixture', 'act78', at('Acty78LzUI', { act_id: 78 }), ['mix_b'], 'CS_ACTY75_HC', '道具不足'],
  [
    'a piece of a suit',
    'act1320',
    'ZNQMainScreen',
    ['换装', '兑换部件', 'ZBDHuanAlert.buy_b', 'AlertView.ok_b'],
    'CS_DUIHUAN_ZBDHQ',
    '道具不足',
  ],
  ['a wish of the dragon balls', 'act516', 'FishXYAlert', ['wish_b'], 'CS_ZDDY_QY', '龙珠尚未集齐'],
  [
    'things for a trip',
    'old1',
    at('CbtHeChengAlert', 'luggage'),
    ['CbtHeChengAlert.list.0.one_b'],
    'CS_YOUXUE_HC',
    '材料不足',
  ],
  [
    'a street of flowers',
    'm1',
    'ActyFRYMainAlert',
    ['去掷花'],
    'CS_FRY_FIGHT',
    '祈愿香不足',
    ({ player }) => void Object.assign(bag(player), { [FLOWERS[0] ?? 0]: 50 }),
  ],
  [
    'a pack whose price comes back',
    'act5010',
    event(5010),
    ['分文不取', 'pack_ui.buy_b'],
    'CS_ACTY_ZEROGOU',
    '道具不足',
  ],
])('with an empty bag she asks for %s, and reads why the server refuses', is_refused)
