/*
 * Checks how table rows become ways to a thing, and how the stages among those ways are sorted and
 * opened. Before each test the same small tables are set again, with ITEMAWARDS empty, so packs
 * that one test adds are gone in the next. The rows that find_sources returns also feed
 * sweep_kind, while stage_open is asked by stage id alone.
 */
import { beforeEach, expect, test } from 'vitest'
import { get_way, itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { load_tools } from '#core/tools/Tools'
import { find_sources, stage_open, sweep_kind } from './sources'

const { ITEM, SUIT, XINWU } = itemtype
const STAGES = 1
const JUMPS = 2
const BOXES = 3
const MIXED = 4
const SOUL = 5
const NOTHING = 6
const TOLD = 7

beforeEach(async () => {
  fresh_page()
  await load_tools()
  Object.assign(Lang, { p0065: 'limited', p0156: 'none', itemobtain: { 17: 'atelier' } })
  set_table('ITEMAWARDS', [])
  set_table('STAGE', [{ id: 101 }, { id: 10203 }])
  set_table('EQUIP', [{ id: SOUL, Category: 4 }])
  set_table('KEEPSAKE', [{ hero: 128, equip: 44001 }])
  // Paths, extras and texts are matched by place, and "0" as a text means no name. For JUMPS, way
  // 133 reads 25 and way 90 reads 2_3, but way 80 takes no extra, so its 7 gives way to the
  // thing's id, 2. Stage 999 is not in STAGE and drops out.
  set_table('EQUIPOBTAIN2', [
    { type: ITEM, id: STAGES, path: '3', ext: '101|10203|999', text: '0' },
    { type: ITEM, id: JUMPS, path: '133|80|90', ext: '25|7|2_3', text: '0|0|bazaar' },
    { type: ITEM, id: BOXES, path: '136', ext: '11|12', text: '' },
    { type: ITEM, id: MIXED, path: '1|80', ext: '101|0', text: '0|0' },
    { type: ITEM, id: TOLD, path: '0', ext: '0', text: 'up there' },
    { type: XINWU, id: 0, path: '5', ext: '', text: '' },
  ])
  set_table('CLOTH_SUIT_CONFIG', [
    { suit_id: 1, link_to: 1, source: 0 },
    { suit_id: 2, link_to: 0, source: 17 },
    { suit_id: 3, link_to: 2, source: 0 },
  ])
})

test.each<[string, { type?: itemtype; id: number }, string[] | string]>([
  ['stages that drop it, then the way itself', { id: STAGES }, ['fb 101', 'fb 10203', `fuse ${STAGES}`]],
  ['extras where the way reads them', { id: JUMPS }, ['acty_jump 25', `shop ${JUMPS}`, 'show_ty 2_3 bazaar']],
  ['every item that can be used for it', { id: BOXES }, ['item_uses 11', 'item_uses 12']],
  ['a stage among other ways', { id: MIXED }, ['fb 101', `shop ${MIXED}`]],
  ['a keepsake by its item', { type: XINWU, id: 128 }, ['temple 44001']],
  ['a suit by its kind', { type: SUIT, id: 3 }, ['ncg 3']],
  ['a suit without a way', { type: SUIT, id: 2 }, 'atelier'],
  ['soul stones', { id: SOUL }, 'limited'],
  ['words where none leads there', { id: TOLD }, 'up there'],
  ['nothing known', { id: NOTHING }, 'none'],
])('the ways to a thing: %s', (_, thing, expected) => {
  const { rows, note } = find_sources(thing)
  const shown = rows.map(({ way, ext, text }) =>
    [get_way[way], ext, text].filter((part) => part !== undefined).join(' '),
  )
  // The note is empty whenever there are rows, so each case compares either the words or the list.
  expect(note || shown).toEqual(expected)
})

test.each([
  [STAGES, ['fb 101', 'fb 10203', `fuse ${STAGES}`]],
  [BOXES, ['item_uses 11', 'item_uses 12']],
  [MIXED, ['fb 101', `shop ${MIXED}`]],
  [NOTHING, []],
])('gift packs that hold the thing %i follow its own ways, and change none of them', (id, own) => {
  // Pack 971 is there twice but expected once. For STAGES the two packs follow three extras of a
  // single way, so they must be cut from the end of the extras, not matched by place.
  set_table(
    'ITEMAWARDS',
    [971, 971, 972].map((item) => ({ item, a_type: ITEM, a_id: id })),
  )
  const shown = find_sources({ id }).rows.map(({ way, ext }) => `${get_way[way]} ${ext}`)
  expect(shown).toEqual([...own, 'item_use 971', 'item_use 972'])
})

test('ways that the caller knows count where the tables have none', () => {
  const given = { id: NOTHING, path: '5', ext: '', text: 'x' }
  expect(find_sources({ id: NOTHING }, given).rows).toEqual([
    { way: get_way.temple, ext: NOTHING, s_id: NOTHING, text: 'x' },
  ])
})

test('hard stages are swept apart, and only those that the player has reached', () => {
  // STAGES counts as hard through 10203 alone, which is above 9999, though 101 is a normal stage.
  const kinds = [STAGES, MIXED, JUMPS].map((id) => sweep_kind(find_sources({ id }).rows))
  expect(kinds).toEqual([2, 1, 0])
  stand_in('GameProxy', { tg_stage_id: 101, tg_jying_stage: 10_002 })
  expect([101, 102, 10_002, 10_203].map(stage_open)).toEqual([true, false, true, false])
  // A stage's own state outranks progress: 101 closes although it was reached, and 102 opens
  // although it was not.
  stand_in('FubenProxy', { astate: { 101: { kaiqi: 0 }, 102: { kaiqi: 1 } } } as object)
  expect([101, 102].map(stage_open)).toEqual([false, true])
})
