import { expect, test } from 'vitest'
import { FLOWERS } from '#activity/state/hibiscus/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { penniless } from '#dev/member/penniless'
import { type Wish, wish_with_nothing } from '#dev/member/with_nothing'
import { collections } from '#dev/server/collections'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { bag } from '#dev/server/handlers/bag'
import { guardians } from '#dev/server/handlers/guardians'
import { hero_of } from '#dev/server/handlers/heroes'
import { menagerie, spirit_of } from '#dev/server/spirits'
import { wilds } from '#dev/server/wilds'

const INFUSE = ['mode_tab > 附神', 'from_g', 'GemFSSelectAlert.pick_b', 'fs_b']
const BUY = ['ShopAlert.buy_b', 'AlertView.ok_b']
const FORGE = ['锻造', '收取', 'SpaceWeaponRewardAlert.ok_b', '锻造 > ok_b', 'SpaceWeaponDZaoAlert.go_b']

test.each([
  ['a level of a skill', 'm1', 'HeroTrainScreen', { id: 5, tab_inx: 3 }, ['skill_list.0.up_b'], 'CS_SKILL_LVUP'],
  ['a better treasure', 'old1', 'GemMixScreen', undefined, INFUSE, 'CS_ZHENBAO_FS'],
  ['a thing for invitations', 'm1', 'YQTHDHAlert', undefined, ['YQTHDHAlert.buy_b'], 'CS_YQTH_DH'],
  ['a level of the pass', 'act85', 'Acty85Screen', undefined, ['add_b', 'Acty85BLAlert.ok_b'], 'CS_ACTY85_GLV'],
  ['a thing for coins', 'm1', 'ShopAlert', { tab: shop_type.jji }, BUY, 'CS_JJC_SHOP_DH'],
  ['a thing for gold or silver', 'm1', 'ShopAlert', { tab: shop_type.prop }, BUY, 'CS_SHOP_BUY'],
  ['a thing for points', 'act28', 'ActyZhuanPanDHAlert', undefined, ['buy_b'], 'CS_ZHUANPAN_DH'],
  ['a weapon’s forge', 'old1', 'SpaceWeaponScreen', undefined, FORGE, 'CS_SPACEWEAPON_DZAO'],
  ['a guardian’s weapon', 'top1', 'GuardHHScreen', { id: 9 }, ['解锁'], 'CS_GUARD_WEAPON_HH_LOCK'],
  ['a stage of the army', 'old1', 'TrainOfficersScreen', undefined, ['魔化', '魔化进阶'], 'CS_HY_MHUP'],
  ['a mayfly', 'top1', 'HeroMayflyScreen', { mid: 136 }, ['解锁'], 'CS_MAYFLY_UNLOCK'],
  ['a pet', 'm1', 'ClothesPetJFAlert', 1003, ['craft_b'], 'CS_PET_HC'],
  ['a spirit’s growth', 'old1', 'LYaoCLScreen', undefined, ['roll_b', 'LYaoCLAlert.ok_b'], 'CS_LINGYAO_CL'],
] as const)('%s is asked for with an empty purse, since only the server knows the price', async (...row) => {
  const [, who, view, param, taps, request] = row
  const game = await enter(who, { prepare: penniless })
  await game.open(view as 'ShopAlert', param as { tab: shop_type })
  await game.tap(...taps)
  expect(game.page.sent(OZ_NETS[request])).toHaveLength(1)
})

const SKIN = 128001
const SKILL = 12001

/** A hero whose skin is as high as herself, and one whose skill is. */
function grown({ player }: Visit): void {
  const skin = { battle_image: `|${SKIN}`, skin_level: { [SKIN]: 3 }, skin_advance: { [SKIN]: 3 }, skin_refine: {} }
  Object.assign(hero_of(player, { mid: 128 }) ?? {}, { ...skin, level: 3 })
  Object.assign(hero_of(player, { id: 5 }) ?? {}, { skill_info: { level: JSON.stringify({ [SKILL]: 35 }) } })
  bag(player)[49504] = 99
}

/** All that her guardian beasts can learn is at the fiftieth level. */
function learned({ player }: Visit): void {
  for (const beast of guardians(player).beasts) beast.secret_level = { 1: 50, 2: 50, 3: 50 }
  bag(player)[441] = 9999
}

/** A piece of joint gear has as many talent stars as stars. */
function joined({ player }: Visit): void {
  Object.assign(collections(player).hj_infos[1] ?? {}, { star: 3, talent_star: 3 })
  bag(player)[80542] = 99
}

/** She leads a guild of the first level. */
function leading(visit: Visit): void {
  const guild = guild_of(visit)
  if (guild) guild.offices[visit.player.user_id] = 2
}

const SECRET = ['秘诀', 'secret_list.0']
const HOMEWORK = ['师徒关系', 'first_b', 'homework_b', ...Array.from({ length: 6 }, () => '选择'), 'assign_b']
const SHINING = ['gear_list > 并肩旗', 'tab_ui > 升星', 'type_list > 天赋', '天赋升星']
const hero_128 = () => retrv('HeroProxy').get_hero_by_mid(128)?.id
const skills = () => ({ id: 5, tab_inx: 3 })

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
    undefined,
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
  await game.open(view as 'HeroTrainScreen', param?.())
  await game.tap(...taps)
  expect(game.page.sent(OZ_NETS[request])).toHaveLength(1)
})

test('a server that has more levels of a secret skill leads her there', async () => {
  const game = await enter('top1', { prepare: learned })
  await game.open('GuardScreen')
  await game.tap(...SECRET)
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
  menagerie(player).weapons.push({ id: 60013, level: 3, star: 1, talent_star: 0, mid: 1 })
  Object.assign(spirit_of(player, 1) ?? {}, { elf_weapon_id: 60013 })
}

/** A guardian beast wears a bell. */
function equipped({ player }: Visit): void {
  guardians(player).equipment = [{ beast_id: 9, equip_id: 1, type: 1, level: 10, advance: 1 }]
}

const event = (act_id: number) => (game: Game) => game.open('ActyScreen', { act_id })
const ROUND = ['七夕宝阵', '选择大奖', 'Acty146SelRender', 'Acty146Sel.pick_b', '洗牌']

test.each<Wish>([
  {
    what: 'a level of a spirit’s weapon',
    who: 'old1',
    prepare: armed,
    open: (game: Game) => game.open('LYaoTrainScreen', 1),
    taps: ['yq_b', 'step.ok_b'],
    request: 'CS_YAOQI_SJ',
    says: () => Lang.zf24,
  },
  {
    what: 'a level of a secret skill',
    who: 'top1',
    open: (game: Game) => game.open('GuardScreen'),
    taps: [...SECRET, 'GuardSJueAlert.ok_b'],
    request: 'CS_GUARD_SJUE_SJ',
    says: () => Lang.guard39[3],
  },
  {
    what: 'an advance of a guardian’s equipment',
    who: 'top1',
    prepare: equipped,
    open: (game: Game) => game.open('GuardEquipScreen', { beast_id: 9, equip_id: 1 }),
    taps: ['升阶', 'step.ok_b'],
    request: 'CS_GUARD_EQUIP_ADVANCE',
    says: () => Lang.guardzb37[4],
  },
  {
    what: 'a worker for the wilds',
    who: 'old1',
    prepare: ({ player }: Visit) => void Object.assign(wilds(player), { guoyun: 0 }),
    open: (game: Game) => game.open('HYRecruitAlert', { district: 2 }),
    taps: ['one_b'],
    request: 'CS_HY_RECRUIT',
    says: () => Lang.hyassign15,
  },
  {
    what: 'tribute at once',
    who: 'old1',
    open: (game: Game) => game.open('HYMainScreen'),
    taps: ['gyld_b'],
    request: 'CS_HY_USE_FD',
    says: () => Lang.hy_usefd_tips[2],
  },
  {
    what: 'a level of a spirit’s body',
    who: 'top1',
    open: (game: Game) => game.open('LYaoTrainScreen', 1),
    taps: ['fun_list > 妖体', 'ok_b'],
    request: 'CS_LINGYAO_LINGTI_SJ',
    says: () => Lang.ly020[4],
  },
  {
    what: 'to repeat trials of which she has won none',
    who: 'm1',
    open: (game: Game) => game.open('TempleYJSLAlert'),
    taps: ['sweep_b'],
    request: 'CS_CHECK_FB_SAODANG',
    says: () => Lang.templetest014,
  },
  {
    what: 'a spirit of the pools',
    who: 'act87',
    open: event(87),
    taps: ['灵妖池', '一次'],
    request: 'CS_ZHUOYAO_ACTYPICK',
    says: () => Lang.elfcy015,
  },
  {
    what: 'a hero of the tower',
    who: 'act54',
    open: event(54),
    taps: ['筑星大典', '抽取', 'main_b'],
    request: 'CS_ZHENXING_PICK',
    says: () => Lang.zxshpick01,
  },
  {
    what: 'a card of a round',
    who: 'act240',
    open: event(240),
    taps: ROUND,
    late: ['翻一张'],
    request: 'CS_QXBZ_PICK',
    says: () => Lang.qxbz105[3],
  },
  {
    what: 'a draw for payments',
    who: 'act89',
    async open(game: Game) {
      await game.tap('更多', '活动', '限时', '潮来有信', 'AVGView > 跳过', 'PRewardAlert.ok_b')
    },
    taps: ['充能'],
    request: 'CS_ACTY75_CHARGE',
    says: () => Lang.acty7538,
  },
  {
    what: 'a mixture',
    who: 'act78',
    open: (game: Game) => game.open('Acty78LzUI', { act_id: 78 }),
    taps: ['mix_b'],
    request: 'CS_ACTY75_HC',
    says: () => Lang.pick011,
  },
  {
    what: 'a piece of a suit',
    who: 'act1320',
    open: (game: Game) => game.open('ZNQMainScreen'),
    taps: ['换装', '兑换部件', 'ZBDHuanAlert.buy_b', 'AlertView.ok_b'],
    request: 'CS_DUIHUAN_ZBDHQ',
    says: () => Lang.znqh5,
  },
  {
    what: 'a wish of the dragon balls',
    who: 'act516',
    open: (game: Game) => game.open('FishXYAlert'),
    taps: ['wish_b'],
    request: 'CS_ZDDY_QY',
    says: () => Lang.fishsl05[3],
  },
  {
    what: 'things for a trip',
    who: 'old1',
    open: (game: Game) => game.open('CbtHeChengAlert', 'luggage'),
    taps: ['CbtHeChengAlert.list.0.one_b'],
    request: 'CS_YOUXUE_HC',
    says: () => Lang.bzmwen007,
  },
  {
    what: 'a street of flowers',
    who: 'm1',
    prepare: ({ player }: Visit) => void Object.assign(bag(player), { [FLOWERS[0] ?? 0]: 50 }),
    open: (game: Game) => game.open('ActyFRYMainAlert'),
    taps: ['去掷花'],
    request: 'CS_FRY_FIGHT',
    says: () => Lang.fry0002,
  },
  {
    what: 'the pack of a VIP level',
    who: 'act5009',
    open: event(5009),
    taps: ['贵人专柜', '贵族1级专属礼包 > buy_b', 'AlertView > 确定'],
    request: 'CS_WXACTY_DATA3_LQ',
    says: () => Lang.acty_ty006,
  },
  {
    what: 'a pack whose price comes back',
    who: 'act5010',
    open: event(5010),
    taps: ['分文不取', 'pack_ui.buy_b'],
    request: 'CS_ACTY_ZEROGOU',
    says: () => Lang.acty_ty006,
  },
])('with an empty bag she asks for $what, and reads why the server refuses', async (wish) => {
  expect(await wish_with_nothing(wish)).toEqual([1, wish.says()])
})
