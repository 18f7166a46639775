/*
 * Checks in four events that a pack is shown with a limit of one even when its table row allows
 * three. The rows are changed after the view is open, so the views must also draw again from the
 * new table.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'

/**
 * The captions tapped one after another to reach most of these events.
 */
const EVENTS = ['更多', '活动', '限时']

test.each([
  ['a wish pool', 'act222', [...EVENTS, '祈愿盛典', 'pack_b'], 'large'],
  ['the new year', 'act209', [...EVENTS, '新岁转运'], 'pack_ui'],
  ['a guild’s gathering', 'act214', ['家族', '集结'], 'packs_ui'],
  ['a fair', 'act247', [...EVENTS, '元宵灯会', '礼包'], 'pack'],
])('a pack of %s is bought once, whatever its row allows', async (_event, who, road, packs) => {
  const game = await enter(who)
  await game.tap(...road)
  const rows = ApiTool.getAPI('ACTY146_LIBAO')
  // A limit of 3 in the rows tells the fixed limit of 1 apart from one merely read from the table.
  set_table(
    'ACTY146_LIBAO',
    rows.map((row) => ({ ...row, buy_num: 3 })),
  )
  state_changed()
  await game.settle()
  expect(game.text(packs)).toContain('限购 1/1')
  expect(game.text(packs)).not.toContain('3/3')
  // The rows are put back for the cases that follow.
  set_table('ACTY146_LIBAO', rows)
})
