import { expect, test } from 'vitest'
import { xuanxiu_type } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { type Wish, wish_with_nothing } from '#dev/member/with_nothing'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { Visit } from '#dev/server/define'
import { household } from '#dev/server/household'

const KITE = 46004

const training = async (game: Game): Promise<void> => {
  await game.open('HZSuoScreen')
  await game.tap(...TO_TRAINING)
}

test.each<Omit<Wish, 'who'>>([
  { what: 'a better side', open: training, taps: ['step.ok_b'], request: 'CS_ZNFZ_UP', says: () => Lang.xm006 },
  {
    what: 'a skill',
    open: training,
    taps: ['技能', 'step.ok_b'],
    request: 'CS_JNXX_LVUP',
    says: () => Lang.jnxx_upLevel_tips[1],
  },
  {
    what: 'new attributes',
    open: training,
    taps: ['洗练', 'panel_g.ok_b'],
    request: 'CS_XM_XILIAN',
    says: () => Lang.znqh19[0],
  },
  {
    what: 'a shining portrait',
    open: training,
    taps: ['闪耀', 'step.ok_b'],
    request: 'CS_ZNSY_STATE',
    says: () => Lang.znzban07,
  },
  {
    what: 'a treasure',
    open: training,
    taps: ['treasure_b', '晴雨两面镜', 'pick_b'],
    request: 'CS_BAOJU_JCFY',
    says: () => Tools.format(Lang.scdju119, '晴雨两面镜'),
  },
  {
    what: 'a level of a treasure',
    open: training,
    taps: ['treasure_b', '不落的风筝', 'raise_b', 'BaoJuQHAlert.ok_b'],
    request: 'CS_BAOJU_UPLV',
    says: () => Tools.format(Lang.scdju120, '不落的风筝'),
  },
  {
    what: 'a level of the painting',
    open: (game: Game) => game.open('CangJingGeScreen', { ctype: 2 }),
    taps: ['丹青', 'step.ok_b'],
    request: 'CS_DQ_SJ',
    says: () => Lang.znzban010,
  },
  {
    what: 'what bees can learn',
    open: (game: Game) => game.open('FChaoSkillAlert'),
    taps: ['ok_b'],
    request: 'CS_FENGCHAO_SKILL_SJ',
    says: () => Lang.yhy075,
  },
  {
    what: 'a meal for the bees',
    open: (game: Game) => game.open('FChaoScreen'),
    taps: ['feed_b'],
    request: 'CS_FENGCHAO_FEED',
    says: () => Lang.yhy056,
  },
  {
    what: 'a portrait of a consort',
    open: (game: Game) => game.open('SpecialTuJianScreen'),
    taps: ['ok_b', 'XYSJAlert.ok_b'],
    request: 'CS_SPECIALTJ_JF',
    says: () => Lang.tstj04[2],
  },
  {
    what: 'ten draws',
    open: (game: Game) => game.open('XXiuNewScreen', xuanxiu_type.guoshi),
    taps: ['十次'],
    request: 'CS_XXIU_TYPE',
    says: () => undefined,
  },
  {
    what: 'a locked box',
    open: (game: Game) => game.open('XXiuNewScreen', xuanxiu_type.suoyao),
    taps: ['北斗匣 > 开启'],
    request: 'CS_XXIU_SY',
    says: () => Lang.h0105,
  },
])('with an empty bag she asks for $what, and reads why the server refuses', async (wish) => {
  const prepare = (visit: Visit): void => {
    with_prodigy()(visit)
    household(visit.player).treasures[KITE] = { noble: KITE, level: 60, star: 3, type: 0, zinv_id: 0 }
  }
  expect(await wish_with_nothing({ ...wish, who: 'top1', prepare })).toEqual([1, wish.says()])
})
