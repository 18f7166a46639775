/*
 * Lists actions that she cannot pay for or is not yet allowed, each with the screen to open, the
 * taps to make, the request sent and the words of the refusal. The helpers above the table put the
 * player into a state where the button can be pressed at all, or open a screen that needs a
 * particular gem or keepsake. All rows run through the same check, is_refused.
 */
import { test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { xw_ui_name } from '#core/names/hero'
import { with_kin } from '#dev/member/attendants'
import type { Game } from '#dev/member/Game'
import { at, is_refused, type Wish } from '#dev/member/with_nothing'
import type { Visit } from '#dev/server/define'
import { formations } from '#dev/server/formations'
import { casket } from '#dev/server/gems'
import { hero_of } from '#dev/server/handlers/heroes'

/**
 * The row for the title both opens this hero's screen and prepares the same hero, so the two must
 * not drift apart.
 */
const TITLED = 128
/** The first skill of a hero of level 36 is at the highest level that its advance allows. */
const AWAKE = { skill_info: { level: JSON.stringify({ 12001: 45 }), advance: { 12001: 1 } } }

/**
 * Called with a hero and the fields, it returns the preparation that a row carries. If the player
 * has no such hero, the fields land on an empty object and nothing is prepared.
 */
const grown =
  (mid: number, fields: object) =>
  ({ player }: Visit): void =>
    void Object.assign(hero_of(player, { mid }) ?? {}, fields)

/** Of each treasure she has a single one. */
function single({ player }: Visit): void {
  // One of a kind leaves nothing to merge, and the row that uses this expects 道具不足.
  for (const treasure of casket(player).treasures) treasure.num = 1
}

/** She has trained the art of each formation. */
function trained({ player }: Visit): void {
  // Two rows tap the same button for the same refusal; this one makes the second start from an art
  // already at 130.
  for (const formation of formations(player).arr_info_id) formation.zhenjue_level = 130
}

/** Opens a worn gem for that place. */
const gem = (type: number) => (game: Game) => {
  // The gem must be worn, since mid is tested, be of that type and have at least 3 stars. If the
  // member has none, the test stops here with a clear error instead of failing later at a tap.
  const gem_info = casket(game.visit.player).gems.find((each) => each.mid && each.type === type && each.star > 2)
  if (!gem_info) throw new Error(`Nobody wears a gem of type ${type}`)
  return game.open('GemXQScreen', { gem_info, info: { type } })
}

const keepsake = (mid: number) => (game: Game) => {
  // The screen is opened with a tab name alone, so the hero has to be set in the proxy beforehand.
  retrv('XinWuProxy').cmid = mid
  return game.open('XinWuMainScreen', xw_ui_name.xinwu_sj)
}

// A row reads: the name for the title, the member, what to open, the taps in order, the request,
// the server's words, and an optional preparation. What to open is either a screen's name or a
// function. The name fills the %s at the end, so it has to read as something that she asks for.
// When the server's wording changes, the sixth entry must change with it.
test.each<Wish>([
  [
    'the awakening of a skill',
    'm1',
    at('HeroTrainScreen', { id: 5, tab_inx: 3 }),
    ['skill_list.0.up_b'],
    'CS_SKILL_LVUP',
    '道具不足',
    ({ player }) => void Object.assign(hero_of(player, { id: 5 }) ?? {}, AWAKE),
  ],
  [
    'a step of a skin',
    'top1',
    at('ZhuangbanScreen', { mid: 128, skin_id: 128001 }),
    ['jiefeng_b', 'step_ui.ok_b'],
    'CS_HERO_SKIN_LVUP',
    '道具不足',
  ],
  [
    'a star of a form',
    'top1',
    at('HeroCsjxScreen', { mid: 183, type: 4 }),
    ['tab_ui > 星级', 'step.ok_b'],
    'CS_CSJX_STAR',
    '道具不足',
  ],
  ['the art of a formation', 'old1', 'ZhenFaScreen', ['tab_ui > 阵诀', 'step.ok_b'], 'CS_ZJUE_SJ', '阵诀道具不足'],
  [
    'a further level of that art',
    'old1',
    'ZhenFaScreen',
    ['tab_ui > 阵诀', 'step.ok_b'],
    'CS_ZJUE_SJ',
    '阵诀道具不足',
    trained,
  ],
  [
    'an element of an artifact',
    'old1',
    'ShenQiScreen',
    ['裁云剪', 'side_list > 火', 'ShenQiYSAlert.ok_b'],
    'CS_ARTIFACT_YSJJ',
    '道具不足',
  ],
  ['a level of joint gear', 'top1', 'HJEquipScreen', ['gear_list > 同舟桨', 'step.ok_b'], 'CS_HJ_SJ', '升级道具不足'],
  [
    'a link of joint gear',
    'top1',
    'HJEquipScreen',
    ['gear_list > 同舟桨', 'tab_ui > 云灵', 'step.ok_b'],
    'CS_HJ_YLSJ',
    '升级道具不足',
  ],
  ['a level of a gem', 'old1', gem(1), ['ok1_b'], 'CS_GEM_LVUP', '道具不足'],
  ['a stamp', 'old1', gem(1), ['神印', 'step.ok_b'], 'CS_GEM_STAMP_LVUP', '道具不足'],
  ['a wash', 'old1', gem(1), ['洗练', 'wash_b'], 'CS_GEM_XL', '洗练道具不足'],
  [
    'a rank of a title',
    'old1',
    at('HeroGemScreen', { mid: TITLED }),
    ['称号', 'gate_b'],
    'CS_GEM_TITLE_JJ',
    '道具不足',
    grown(TITLED, { gem_title: { level: 50, exp: 1000, jinjie: 1 } }),
  ],
  ['a better treasure of one', 'old1', 'ZhenBaoScreen', ['merge_b'], 'CS_ZHENBAO_SJIE', '道具不足', single],
  ['better treasures of all', 'old1', 'ZhenBaoScreen', ['all_b', 'ZhenBaoHCAlert.ok_b'], 'CS_ZHENBAO_HC', '银两不足'],
  [
    'the awakening of a seal',
    'old1',
    at('HeroTrainScreen', { id: 1, tab_inx: 4 }),
    ['风印', 'gate_b'],
    'CS_CHERO_FYJX',
    '觉醒材料不足',
    ({ player }) => void Object.assign(hero_of(player, { id: 1 }) ?? {}, { battle_soul: { 1: '10|1350|0' } }),
  ],
  [
    'a fourth attendant',
    'm1',
    at('HeroFunScreen', { id: 2 }),
    ['link_b', 'place_list.3', 'pick_b'],
    'CS_SHICONG_PAIQIAN',
    '侍从席位尚未开启',
    with_kin,
  ],
  ['a new attribute of a keepsake', 'top1', keepsake(128), ['tab_ui > 淬炼', 'roll_b'], 'CS_XINWU_CL', '淬炼道具不足'],
])('with an empty bag she asks for %s, and reads why the server refuses', is_refused)
