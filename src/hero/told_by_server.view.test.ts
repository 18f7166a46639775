import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { xw_ui_name } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { with_kin } from '#dev/member/attendants'
import type { Game } from '#dev/member/Game'
import { type Wish, wish_with_nothing } from '#dev/member/with_nothing'
import type { Visit } from '#dev/server/define'
import { formations } from '#dev/server/formations'
import { casket } from '#dev/server/gems'
import { hero_of } from '#dev/server/handlers/heroes'

const TITLED = 128
/** The first skill of a hero of level 36 is at the highest level that its advance allows. */
const AWAKE = { skill_info: { level: JSON.stringify({ 12001: 45 }), advance: { 12001: 1 } } }

const grown =
  (mid: number, fields: object) =>
  ({ player }: Visit): void =>
    void Object.assign(hero_of(player, { mid }) ?? {}, fields)

/** Of each treasure she has a single one. */
function single({ player }: Visit): void {
  for (const treasure of casket(player).treasures) treasure.num = 1
}

/** She has trained the art of each formation. */
function trained({ player }: Visit): void {
  for (const formation of formations(player).arr_info_id) formation.zhenjue_level = 130
}

/** Opens a worn gem for that place. */
const gem = (type: number) => (game: Game) => {
  const gem_info = casket(game.visit.player).gems.find((each) => each.mid && each.type === type && each.star > 2)
  if (!gem_info) throw new Error(`Nobody wears a gem of type ${type}`)
  return game.open('GemXQScreen', { gem_info, info: { type } })
}

const keepsake = (mid: number) => (game: Game) => {
  retrv('XinWuProxy').cmid = mid
  return game.open('XinWuMainScreen', xw_ui_name.xinwu_sj)
}

const joint = (game: Game) => game.open('HJEquipScreen')
const treasures = (game: Game) => game.open('ZhenBaoScreen')

test.each<Wish>([
  {
    what: 'the awakening of a skill',
    who: 'm1',
    prepare: ({ player }: Visit) => void Object.assign(hero_of(player, { id: 5 }) ?? {}, AWAKE),
    open: (game: Game) => game.open('HeroTrainScreen', { id: 5, tab_inx: 3 }),
    taps: ['skill_list.0.up_b'],
    request: 'CS_SKILL_LVUP',
    says: () => Lang.h0078,
  },
  {
    what: 'a step of a skin',
    who: 'top1',
    open: (game: Game) => game.open('ZhuangbanScreen', { mid: 128, skin_id: 128001 }),
    taps: ['jiefeng_b', 'step_ui.ok_b'],
    request: 'CS_HERO_SKIN_LVUP',
    says: () => Lang.xinzhlv09,
  },
  {
    what: 'a star of a form',
    who: 'top1',
    open: (game: Game) => game.open('HeroCsjxScreen', { mid: 183, type: 4 }),
    taps: ['tab_ui > 星级', 'step.ok_b'],
    request: 'CS_CSJX_STAR',
    says: () => Lang.shine04,
  },
  {
    what: 'the art of a formation',
    who: 'old1',
    open: (game: Game) => game.open('ZhenFaScreen'),
    taps: ['tab_ui > 阵诀', 'step.ok_b'],
    request: 'CS_ZJUE_SJ',
    says: () => Lang.zhenfaj15,
  },
  {
    what: 'a further level of that art',
    who: 'old1',
    prepare: trained,
    open: (game: Game) => game.open('ZhenFaScreen'),
    taps: ['tab_ui > 阵诀', 'step.ok_b'],
    request: 'CS_ZJUE_SJ',
    says: () => Lang.zhenfaj15,
  },
  {
    what: 'an element of an artifact',
    who: 'old1',
    open: (game: Game) => game.open('ShenQiScreen'),
    taps: ['裁云剪', 'side_list > 火', 'ShenQiYSAlert.ok_b'],
    request: 'CS_ARTIFACT_YSJJ',
    says: () => Lang.sq15,
  },
  {
    what: 'a level of joint gear',
    who: 'top1',
    open: joint,
    taps: ['gear_list > 同舟桨', 'step.ok_b'],
    request: 'CS_HJ_SJ',
    says: () => Lang.hj19,
  },
  {
    what: 'a link of joint gear',
    who: 'top1',
    open: joint,
    taps: ['gear_list > 同舟桨', 'tab_ui > 云灵', 'step.ok_b'],
    request: 'CS_HJ_YLSJ',
    says: () => Lang.hj19,
  },
  {
    what: 'a level of a gem',
    who: 'old1',
    open: gem(1),
    taps: ['ok1_b'],
    request: 'CS_GEM_LVUP',
    says: () => Lang.xinwu015,
  },
  {
    what: 'a stamp',
    who: 'old1',
    open: gem(1),
    taps: ['神印', 'step.ok_b'],
    request: 'CS_GEM_STAMP_LVUP',
    says: () => Lang.stamp03,
  },
  {
    what: 'a wash',
    who: 'old1',
    open: gem(1),
    taps: ['洗练', 'wash_b'],
    request: 'CS_GEM_XL',
    says: () => Lang.gemxl03,
  },
  {
    what: 'a rank of a title',
    who: 'old1',
    prepare: grown(TITLED, { gem_title: { level: 50, exp: 1000, jinjie: 1 } }),
    open: (game: Game) => game.open('HeroGemScreen', { mid: TITLED }),
    taps: ['称号', 'gate_b'],
    request: 'CS_GEM_TITLE_JJ',
    says: () => Lang.gemtitle013[4],
  },
  {
    what: 'a better treasure of one',
    who: 'old1',
    prepare: single,
    open: treasures,
    taps: ['merge_b'],
    request: 'CS_ZHENBAO_SJIE',
    says: () => Lang.znqh5,
  },
  {
    what: 'better treasures of all',
    who: 'old1',
    open: treasures,
    taps: ['all_b', 'ZhenBaoHCAlert.ok_b'],
    request: 'CS_ZHENBAO_HC',
    says: () => Lang.p0036,
  },
  {
    what: 'the awakening of a seal',
    who: 'old1',
    prepare: ({ player }: Visit) =>
      void Object.assign(hero_of(player, { id: 1 }) ?? {}, { battle_soul: { 1: '10|1350|0' } }),
    open: (game: Game) => game.open('HeroTrainScreen', { id: 1, tab_inx: 4 }),
    taps: ['风印', 'gate_b'],
    request: 'CS_CHERO_FYJX',
    says: () => Lang.scfy016,
  },
  {
    what: 'a fourth attendant',
    who: 'm1',
    prepare: with_kin,
    open: (game: Game) => game.open('HeroFunScreen', { id: 2 }),
    taps: ['link_b', 'place_list.3', 'pick_b'],
    request: 'CS_SHICONG_PAIQIAN',
    says: () => Lang.xuemai015,
  },
  {
    what: 'a new attribute of a keepsake',
    who: 'top1',
    open: keepsake(128),
    taps: ['tab_ui > 淬炼', 'roll_b'],
    request: 'CS_XINWU_CL',
    says: () => Lang.xinwu036,
  },
])('with an empty bag she asks for $what, and reads why the server refuses', async (wish) => {
  expect(await wish_with_nothing(wish)).toEqual([1, wish.says()])
})
