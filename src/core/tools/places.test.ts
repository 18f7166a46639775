/*
 * Checks the way from a tap to a place: find the row, load the later pack if there is none, test
 * the module, then enter. Rows are added per test, and spies on `fronts` catch the screen change
 * or toast at the end of that way.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { add_rows } from '#core/facade/rows'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { later, load_later } from '#core/pack'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from './fronts'
import { places, to_scene } from './places'

const scene_change = vi.spyOn(fronts, 'scene_change').mockReturnValue()
const float = vi.spyOn(fronts, 'float').mockReturnValue()

beforeEach(() => {
  // Clears the recorded calls but keeps the spies, which are set once for all tests here.
  vi.clearAllMocks()
  fresh_page()
  set_table('OPEN', [])
  Object.assign(Lang, { p0006: '尚未开放' })
})

test('the first entry to a place asks for what it shows, the next one does not', () => {
  add_rows({ places: { [scene_type.elfmain]: to_scene('TeamScreen', undefined, { type: 'elf' }) } })
  // While `c_skill_info` is undefined, the entry carries the request for it in `net`.
  stand_in('HeroProxy', { c_skill_info: undefined })
  places.jump(scene_type.elfmain)
  stand_in('HeroProxy', { c_skill_info: {} })
  places.jump(scene_type.elfmain)
  expect(scene_change.mock.calls).toEqual([
    ['TeamScreen', { net: [{ t: OZ_NETS.CS_INIT_SKILL }], type: 'elf' }],
    ['TeamScreen', { type: 'elf' }],
  ])
})

test('a feature brings its own place, also when it comes after the tap', async () => {
  const entered: unknown[] = []
  const own = (name: string) => ({ enter: (sub: unknown) => void entered.push([name, sub]) })
  add_rows({ places: { [scene_type.elfmain]: own('known') } })
  later.fetch = async () => add_rows({ places: { [scene_type.zxd]: own('late') } })
  places.jump(scene_type.elfmain, 1)
  places.jump(scene_type.zxd, 2)
  await load_later()
  // Gives the callback that `jump` hangs on its own loading promise a turn before the entries are
  // compared.
  await undefined
  expect(entered).toEqual([
    ['known', 1],
    ['late', 2],
  ])
})

test('a closed module says so, and an unknown place too', async () => {
  set_table('OPEN', [{ fun: MODULE_NAME.tmiao, type: 1, param: 30, desc: '30级开启' }])
  stand_in('GameProxy', { user_lv: 29 })
  add_rows({ places: { [scene_type.taimiao]: to_scene('TempleScreen', MODULE_NAME.tmiao) } })
  places.jump(scene_type.taimiao)
  places.jump(scene_type.zxd)
  await load_later()
  await undefined
  // Level 29 misses the required 30, so the row's own text comes at once; the unknown place is
  // reported after loading.
  expect(float.mock.calls).toEqual([['30级开启'], ['尚未开放']])
  expect(scene_change).not.toHaveBeenCalled()
})
