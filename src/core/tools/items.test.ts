/*
 * Runs the two item lookups on small tables that each test sets, so every expected way and look
 * can be traced by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { get_way } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page } from '#core/testing'
import { resource } from './exists'
import { items } from './items'

beforeEach(() => {
  fresh_page()
  vi.restoreAllMocks()
  Object.assign(Lang, { ldsg: '神鼓', zbaohc09: '阶', actyblood23: '血脉', actyblood24: '·通用', actyblood28: {} })
})

test('a gift pack that holds the thing is one more way to it, once, and the thing itself is none', () => {
  expect(items.get_item_obtain(617)).toBeNull()
  set_table('EQUIPOBTAIN2', [{ type: 4, id: 617, path: '3', ext: '0', text: '集市' }])
  // The repeated 8001 row adds nothing, the row of type 1 is skipped as YINBI, and 619 is skipped
  // because it holds itself.
  set_table('ITEMAWARDS', [
    { item: 8001, a_type: 4, a_id: 617 },
    { item: 8001, a_type: 4, a_id: 617 },
    { item: 8002, a_type: 4, a_id: 618 },
    { item: 8002, a_type: 1, a_id: 0 },
    { item: 619, a_type: 4, a_id: 619 },
  ])
  const way = String(get_way.item_use)
  expect(items.get_item_obtain('617')).toEqual({ id: 617, path: `3|${way}`, ext: '0|8001', text: '集市' })
  // 618 has no row among the ways, so its record starts empty and the path gets no leading bar.
  expect(items.get_item_obtain(618)).toMatchObject({ path: way, ext: '8002' })
  expect([items.get_item_obtain(619), items.get_item_obtain(0, 1)]).toEqual([null, null])
})

test('what lies over an item, or which one it looks like', () => {
  // Order matters: 灯油 must come before 血脉灯油, whose name without 血脉 is looked up among the rows
  // already read.
  set_table('EQUIP', [
    { id: 100, name: '月神鼓【一阶】' },
    { id: 101, name: '月神鼓【二阶】' },
    { id: 500, name: '灯油' },
    { id: 20_000, name: '血脉灯油' },
  ])
  for (const table of ['HJYL', 'MAYFLYLEVEL', 'SCENE'] as const) set_table(table, [])
  vi.spyOn(resource, 'has').mockReturnValue(false)
  expect(items.get_item_sinfo(101)).toMatchObject({ advance: 2, base: 100 })
  expect(items.get_item_sinfo(20_000)).toMatchObject({ rid: 500, kuangres: 'actyfck_png' })
  expect(items.get_item_sinfo(500)).toBeNull()
  // A new SCENE table makes the family build its map again; quality 3 gives frame 3 - 1 = 2.
  set_table('SCENE', [{ unlock_cost: '4#500#1', quality: 3 }])
  expect(items.get_item_sinfo(500)).toEqual({ kuangres: 'skbgk2_png' })
})
