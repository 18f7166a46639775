/*
 * Tests the pop-ups that list or filter things, by tapping them in an opened game and reading what
 * they show or send. `press` taps the middle of a part and lets time pass; `filter` opens
 * ShaiXuanAlert and finds its bars by name. Pop-ups are opened by name and looked up in
 * `LayerManager.popedView`, so the tests close theirs before they open the next or end. Answers
 * are caught by mediators registered in the test that needs them.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { get_way, itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListEvent } from '#engine/kit/ListEvent'
import { tap } from '#engine/testing'
import { AlertView } from '../base/AlertView'
import { open_game, pass } from '../base/testing'
import { open_content } from '../testing'
import type { ShaiXuanUI } from '../text/ShaiXuanUI'
import { GetWayView } from './GetWayView'
import { GiftAlertRender } from './GiftAlertRender'
import { ShaiXuanAlert } from './ShaiXuanAlert'
import type { GetWayRow } from './sources'

const { ITEM } = itemtype

beforeEach(async () => {
  // These are the views that the tests open through `Tools.pop_view`.
  await open_game({ GetWayView, ShaiXuanAlert, AlertView })
  await open_content('XUETONG MEILIMAIN PALACEMAIN STAGE LIBAO')
  stand_in('GameProxy', { user_lv: 40, spec_xt: [] } as object)
})

async function press(part?: DisplayNode | null): Promise<void> {
  // The middle is converted to stage coordinates because `tap` works on the stage; a missing part
  // is tapped at 0, 0.
  const { x, y } = part?.toStage(part.width / 2, part.height / 2) ?? { x: 0, y: 0 }
  tap(x, y)
  await pass(400)
}

test('paging through things shows the ways and functions of the one in sight', async () => {
  set_table('ITEMAWARDS', [])
  set_table('EQUIPCRAFT', [{ id: 5, Component1: 1 }])
  set_table('EQUIPEXCHANGE', [{ equip_id: 5 }] as never)
  // Thing 2 has no row here on purpose: it is the case without any way.
  set_table('EQUIPOBTAIN2', [
    { type: ITEM, id: 1, path: '5|80' },
    { type: ITEM, id: 3, path: '10' },
  ])
  Tools.pop_view('GetWayView', { arr: [1, 2, 3].map((id) => ({ type: ITEM, id })) })
  await pass(300)
  const view = LayerManager.popedView.get('GetWayView') as GetWayView
  // The ways come first as names, then five flags in the order scroller, `unique_g`, `zh_b`, left
  // and right.
  const seen = () => [
    (view.way_list.data as GetWayRow[]).map(({ way }) => get_way[way]).join(' '),
    ...[view.sco, view.unique_g, view.zh_b, view.left_b, view.right_b].map(({ visible }) => Number(visible)),
  ]
  // Thing 1 is a component in EQUIPCRAFT, hence `zh_b`; being the first of three, it has only the
  // right arrow.
  expect(seen()).toEqual(['temple shop', 1, 0, 1, 0, 1])
  await press(view.right_b)
  // With no ways the scroller gives its place to `unique_g`, and the middle thing has both arrows.
  expect(seen()).toEqual(['', 0, 1, 0, 1, 1])
  await press(view.right_b)
  expect(seen()).toEqual(['yhy', 1, 0, 0, 1, 0])
  // Opened again while still up, the same view takes the new parameter at once; a single thing has
  // no arrows.
  Tools.pop_view('GetWayView', { type: ITEM, id: 1 })
  expect(seen()).toEqual(['temple shop', 1, 0, 1, 0, 0])
  Tools.close_pop('GetWayView')
})

interface Answer {
  body: unknown
  type: unknown
}

async function filter(type: string): Promise<{ bar: (key: string) => ShaiXuanUI; view: ShaiXuanAlert }> {
  Tools.pop_view('ShaiXuanAlert', { type })
  await pass(300)
  const view = LayerManager.popedView.get('ShaiXuanAlert') as ShaiXuanAlert
  return { view, bar: (key) => view.bars_g.getChildByName(key) as ShaiXuanUI }
}

test('a filter answers the view that opened it, and remembers the choice until it is told to forget', async () => {
  const answers: Answer[] = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.SX_TIAOJIAN],
    handleNotification: ({ body, type }) => void answers.push({ body, type }),
  })
  // The filter names the view that was open beneath it as the `type` of its answer, so one has to
  // be there first.
  Tools.pop_view('AlertView', { param: 'opener' })
  await pass(300)
  const { view, bar } = await filter('yixi')
  await press(bar('state_yx').sel_list.element(2))
  // A second tap takes a choice back, and the order of tapping is kept: [1], [1, 3], [3], [3, 2].
  for (const place of [1, 3, 1, 2]) await press(bar('shudi').sel_list.element(place))
  await press(view.ok_b)
  // Bars that were not touched answer with [null].
  const chosen = { state_yx: [2], shudi: [3, 2], cultural: [null], meili: [null], daishu: [null] }
  expect(answers).toEqual([{ body: chosen, type: 'AlertView' }])
  const again = await filter('yixi')
  expect(again.bar('shudi').sel_index).toEqual(['shudi', [3, 2]])
  Tools.close_pop('ShaiXuanAlert')
  // Set between two openings, this makes the next one start from [null] instead of the remembered
  // [3, 2].
  ShaiXuanAlert.need_clear = true
  const anew = await filter('yixi')
  expect(anew.bar('shudi').sel_index).toEqual(['shudi', [null]])
  Tools.close_pop('ShaiXuanAlert')
  Tools.close_pop('AlertView')
})

test('a short blood line locks the generations, but only while it is picked', async () => {
  set_table('XUETONG', [{ wh: 1, name: 'short', daishu: 2 }])
  const generation = async (line: number): Promise<unknown> => {
    const { bar } = await filter('yhy_yzp')
    if (line) await press(bar('cultural').sel_list.element(line))
    // The event is emitted on the list itself, not tapped, so the result rests on how the filter
    // handles it and not on whether the row can be touched.
    bar('daishu').sel_list.emit(new ListEvent('itemTap', undefined, 2))
    Tools.close_pop('ShaiXuanAlert')
    return bar('daishu').sel_index[1]
  }
  // With the short line picked the tap on place 2 is refused and [null] stays; without it the same
  // tap gives [1].
  expect([await generation(1), await generation(0)]).toEqual([[null], [1]])
})

test('of the qualities of spirits only one group filters', async () => {
  const { bar } = await filter('lypz_ss')
  await press(bar('lypz_yh_ss').sel_list.element(1))
  await press(bar('lypz_pt_ss').sel_list.element(2))
  // The later pick in the third bar has cleared the one made in the first.
  expect(['lypz_yh_ss', 'lypz_xy_ss', 'lypz_pt_ss'].map((key) => bar(key).sel_index[1])).toEqual([[null], [null], [2]])
  Tools.close_pop('ShaiXuanAlert')
})

test('a choice of a gift pack asks its pop-up for more and less, but not for less than none', async () => {
  const asked: unknown[] = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.FRESH_VIEW],
    // Only refreshes addressed to GiftAlert count; others pass unnoticed.
    handleNotification: ({ body, type }) => void (type === 'GiftAlert' && asked.push(body)),
  })
  const row = app.stage.addChild(new GiftAlertRender())
  // No `show_num` yet means none chosen, so the first tap on less asks for nothing and the tap on
  // more sends 1.
  row.data = { id0: 7, type: ITEM, id: 1001, num: 5 }
  await pass(100)
  await press(row.left_b)
  await press(row.right_b)
  // With one chosen, less is allowed and sends -1. The id sent is `id0`, 7, not the item's 1001.
  row.data = { ...row.data, show_num: 1 }
  await press(row.left_b)
  expect(asked).toEqual([
    { id: 7, add: 1 },
    { id: 7, add: -1 },
  ])
  row.removeSelf()
})
