/*
 * Runs each row as one case of the shared `is_refused` helper. A row gives, in order, what she
 * asks for, the player, how the screen is reached, the taps made there, a message name and the
 * text to be read. The training rows add a seventh value, `raising`, which fills the household
 * first.
 */
import { test } from 'vitest'
import { xuanxiu_type } from '#core/names/palace'
import type { Game } from '#dev/member/Game'
import { at, is_refused, type Wish } from '#dev/member/with_nothing'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { Visit } from '#dev/server/define'
import { household } from '#dev/server/household'

const KITE = 46004

const training = async (game: Game): Promise<void> => {
  await game.open('HZSuoScreen')
  await game.tap(...TO_TRAINING)
}

/** Somebody is grown up and gifted, and a treasure has come far. */
function raising(visit: Visit): void {
  // The prodigy and the treasure are put into the same visit.
  with_prodigy()(visit)
  // The key and `noble` carry the same id. A `type` of 0 means that nobody holds the kite. It has
  // to be owned, as `BaoJuQHAlert` shows its raising step only for an owned treasure.
  household(visit.player).treasures[KITE] = { noble: KITE, level: 60, star: 3, type: 0, zinv_id: 0 }
}

// Ten draws have `undefined` in place of a text.
test.each<Wish>([
  ['a better side', 'top1', training, ['step.ok_b'], 'CS_ZNFZ_UP', '强化道具不足', raising],
  ['a skill', 'top1', training, ['技能', 'step.ok_b'], 'CS_JNXX_LVUP', '道具不足', raising],
  ['new attributes', 'top1', training, ['洗练', 'panel_g.ok_b'], 'CS_XM_XILIAN', '洗练道具不足', raising],
  ['a shining portrait', 'top1', training, ['闪耀', 'step.ok_b'], 'CS_ZNSY_STATE', '闪耀卡不足', raising],
  [
    'a treasure',
    'top1',
    training,
    ['treasure_b', '晴雨两面镜', 'pick_b'],
    'CS_BAOJU_JCFY',
    '激活晴雨两面镜所需道具不足',
    raising,
  ],
  [
    'a level of a treasure',
    'top1',
    training,
    ['treasure_b', '不落的风筝', 'raise_b', 'BaoJuQHAlert.ok_b'],
    'CS_BAOJU_UPLV',
    '不落的风筝不足，无法强化',
    raising,
  ],
  [
    'a level of the painting',
    'top1',
    at('CangJingGeScreen', { ctype: 2 }),
    ['丹青', 'step.ok_b'],
    'CS_DQ_SJ',
    '道具不足',
  ],
  ['what bees can learn', 'top1', 'FChaoSkillAlert', ['ok_b'], 'CS_FENGCHAO_SKILL_SJ', '道具不足'],
  [
    'a portrait of a consort',
    'top1',
    'SpecialTuJianScreen',
    ['ok_b', 'XYSJAlert.ok_b'],
    'CS_SPECIALTJ_JF',
    '解锁道具不足',
  ],
  ['ten draws', 'top1', at('XXiuNewScreen', xuanxiu_type.guoshi), ['十次'], 'CS_XXIU_TYPE', undefined],
  ['a locked box', 'top1', at('XXiuNewScreen', xuanxiu_type.suoyao), ['北斗匣 > 开启'], 'CS_XXIU_SY', '道具不足'],
])('with an empty bag she asks for %s, and reads why the server refuses', is_refused)
