import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { xuanxiu_type } from '#core/names/palace'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { penniless } from '#dev/member/penniless'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import { household } from '#dev/server/household'

const KITE = 46004

const training = async (game: Game): Promise<void> => {
  await game.open('HZSuoScreen')
  await game.tap(...TO_TRAINING)
}

test.each([
  { what: 'a better side', open: training, taps: ['step.ok_b'], request: 'CS_ZNFZ_UP' },
  { what: 'a skill', open: training, taps: ['技能', 'step.ok_b'], request: 'CS_JNXX_LVUP' },
  { what: 'new attributes', open: training, taps: ['洗练', 'panel_g.ok_b'], request: 'CS_XM_XILIAN' },
  { what: 'a shining portrait', open: training, taps: ['闪耀', 'step.ok_b'], request: 'CS_ZNSY_STATE' },
  {
    what: 'a treasure',
    open: training,
    taps: ['treasure_b', '晴雨两面镜', 'pick_b'],
    request: 'CS_BAOJU_JCFY',
  },
  {
    what: 'a level of a treasure',
    open: training,
    taps: ['treasure_b', '不落的风筝', 'raise_b', 'BaoJuQHAlert.ok_b'],
    request: 'CS_BAOJU_UPLV',
  },
  {
    what: 'a level of the painting',
    open: (game: Game) => game.open('CangJingGeScreen', { ctype: 2 }),
    taps: ['丹青', 'step.ok_b'],
    request: 'CS_DQ_SJ',
  },
  {
    what: 'what bees can learn',
    open: (game: Game) => game.open('FChaoSkillAlert'),
    taps: ['ok_b'],
    request: 'CS_FENGCHAO_SKILL_SJ',
  },
  {
    what: 'a meal for the bees',
    open: (game: Game) => game.open('FChaoScreen'),
    taps: ['feed_b'],
    request: 'CS_FENGCHAO_FEED',
  },
  {
    what: 'a portrait of a consort',
    open: (game: Game) => game.open('SpecialTuJianScreen'),
    taps: ['ok_b', 'XYSJAlert.ok_b'],
    request: 'CS_SPECIALTJ_JF',
  },
  {
    what: 'ten draws',
    open: (game: Game) => game.open('XXiuNewScreen', xuanxiu_type.guoshi),
    taps: ['十次'],
    request: 'CS_XXIU_TYPE',
  },
  {
    what: 'a locked box',
    open: (game: Game) => game.open('XXiuNewScreen', xuanxiu_type.suoyao),
    taps: ['北斗匣 > 开启'],
    request: 'CS_XXIU_SY',
  },
] as const)('with an empty bag she asks for $what, and the server says whether she gets it', async (row) => {
  const game = await enter('top1', {
    prepare(visit) {
      penniless(visit)
      with_prodigy()(visit)
      household(visit.player).treasures[KITE] = { noble: KITE, level: 60, star: 3, type: 0, zinv_id: 0 }
    },
  })
  await row.open(game)
  await game.tap(...row.taps)
  expect(game.page.sent(OZ_NETS[row.request])).toHaveLength(1)
})
