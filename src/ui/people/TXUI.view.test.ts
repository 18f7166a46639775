import { beforeEach, expect, test } from 'vitest'
import { fresh_page, stand_in } from '#core/testing'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { open_content } from '../testing'
import { decorate } from './decorate'
import { TXUI } from './TXUI'

let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  resources.open(art)
  animations.open(cast)
  await open_content()
})

/**
 * A hidden picture counts as an empty name, whatever source it still holds.
 */
const shown = ({ tx_p, txk_p }: TXUI) => [tx_p, txk_p].map(({ visible, source }) => (visible ? source : ''))

// A sealed or special avatar replaces the whole pair, so frame 203 is dropped and the plain
// `txk_png` appears. An avatar of 0 becomes avatar 1.
test.each([
  ['an avatar and its frame', [[101, 203]], 'tx101_png', 'txk203_png'],
  ['an avatar alone', ['102'], 'tx102_png', 'txk_png'],
  ['a frame alone', [['-1', 203]], '', 'txk203_png'],
  ['neither chosen', [[0, 0]], 'tx1_png', 'txk_png'],
  ['a sealed rank', [[101, 203], 1], 'txgtou_png', 'txk_png'],
  ['the special avatar, whatever was chosen', [[101, 203], 1, true], 'txshps_png', 'txk_png'],
  ['the platform’s own picture', [['https://example.com/me.jpg', 203]], 'https://example.com/me.jpg', 'txk203_png'],
] as const)('%s', (_, data, avatar, frame) => {
  const ui = new TXUI()
  // Filled before it joins the stage, so the data has to last until the widget is ready.
  ui.set_data(...(data as unknown as Parameters<TXUI['set_data']>))
  stage.stage.addChild(ui)
  expect(shown(ui)).toEqual([avatar, frame])
})

test('badges show her own level and nobility, or what they are given', () => {
  stand_in('GameProxy', { user_lv: 36, user_vip: 5 } as object)
  const { vipframe_ui, grade_ui } = stage.stage.addChild(new TXUI())
  vipframe_ui.set_data(0)
  // A word is no number, so the frame falls back to 11001; the level is left out and becomes the
  // player's own 36.
  grade_ui.set_data('none')
  const texts = () => [vipframe_ui.viplevel_t.text, grade_ui.level_t.text]
  expect([vipframe_ui.vip_frame_p.source, grade_ui.grade_p.source]).toEqual(['vip9001_png', 'lvdi11001_png'])
  expect(texts()).toEqual(['贵族5', '36'])
  // A level may also be a word, which is expected to appear without the prefix that 5 gets.
  vipframe_ui.set_viplevel('神秘')
  grade_ui.set_level(9)
  expect(texts()).toEqual(['神秘', '9'])
})

test('a badge of nobility stands only beside whoever has a rank', () => {
  stand_in('GameProxy', { user_vip: 0 } as object)
  const ui = stage.stage.addChild(new TXUI())
  const badge = () => ui.vipframe_ui.visible && ui.vipframe_ui.viplevel_t.text
  // One widget is used throughout: rank 0 must hide the badge left by rank 3, and rank 1 must
  // bring it back.
  const others = [3, 0, 1].map((vip) => {
    ui.show({ vip_bg: 501, vip })
    return badge()
  })
  // No level is given here, so the player's own rank of 0 hides the badge.
  ui.set_vipframe(501)
  expect([...others, badge()]).toEqual(['贵族3', false, '贵族1', false])
})

test('a badge of a level stands only beside whoever has told one', () => {
  const ui = stage.stage.addChild(new TXUI())
  // Level 0 comes second, to prove that the badge of level 36 does not linger.
  const badges = [36, 0].map((level) => {
    ui.show({ grade_id: 11001, level })
    return ui.grade_ui.visible
  })
  expect(badges).toEqual([true, false])
})

test('of pictures and animations in one place only the last one shows', () => {
  const ui = stage.stage.addChild(new TXUI())
  // The keys alternate between pictures and animations, and `role3` comes last: the picture must
  // be hidden and a single animation left in the group.
  for (const key of ['tx101_png', 'role1', 'role2', 'tx102_png', 'role3']) decorate(ui.tx_p, ui.tx_g, key)
  expect([ui.tx_p.visible, ui.tx_g.visible, ui.tx_g.numChildren]).toEqual([false, true, 1])
})
