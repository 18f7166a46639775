/*
 * Checks how ApiTool turns downloaded JSON into rows and finds them again. Each test states the
 * column forms it needs with expect_columns, stores text with add_json, and reads the rows back.
 * Rows are made at the first reading, so the column forms must be set before that, and bundles
 * also need JSONVER stored first to know their members.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiTool } from './ApiTool'
import { expect_columns } from './columns'

const file = (header: string[], ...rows: unknown[][]) => JSON.stringify({ name: 'title', data: [header, ...rows] })

// This also drops the expected columns, so forms set in one test do not reach the next.
beforeEach(() => ApiTool.clear())

test('numbers and numeric text find each other, by any set of columns', () => {
  ApiTool.add_json(file(['id', 'type', 'name'], [7, '1', 'a'], ['8', 1, 'b'], [9, 2, 'c']), 'TXNAME')
  expect(ApiTool.getAPINode('TXNAME', { id: '7' })?.name).toBe('a')
  expect(ApiTool.getAPINode('TXNAME', { id: 8 })?.name).toBe('b')
  // Without expected columns the cells keep their types, '1' and 1 here; the index joins them as
  // text, so both rows fall into one group.
  expect(ApiTool.getAPINodes('TXNAME', { type: 1 })?.map((row) => row.name)).toEqual(['a', 'b'])
  expect(ApiTool.getAPINode('TXNAME', { type: 1, id: 8 })?.name).toBe('b')
  expect(ApiTool.getAPINodes('TXNAME', { id: 1 })).toBeUndefined()
  expect(ApiTool.getAPINode('STAGE', { id: 1 })).toBeUndefined()
})

test('whoever has written the table, its cells have the form that their columns promise', () => {
  // The lone "#" at the end gives its form to columns not named here, such as `more`. cost_text
  // may be missing, so no cell is made for it.
  expect_columns({ FRUIT: "id talent name' shenwei_text' cost cost_text'? skill# trigger# #" })
  ApiTool.add_json(
    file(
      ['id', 'talent', 'name', 'shenwei_text', 'skill', 'more'],
      ['7', '', 5, 0, '12', '3'],
      ['1|2', 0.5, '0', null],
    ),
    'FRUIT',
  )
  // An empty number becomes 0, while an empty "#" cell stays ''. The text '0' counts as nothing,
  // and '1|2' stays a text even in a number column. The short second line reads as if its missing
  // cells were empty.
  expect(ApiTool.getAPI('FRUIT')).toEqual([
    { id: 7, talent: 0, name: '5', shenwei_text: '', skill: 12, more: 3, cost: 0, trigger: '' },
    { id: '1|2', talent: 0.5, name: '', shenwei_text: '', skill: '', more: '', cost: 0, trigger: '' },
  ])
})

test('a column that only this game calls so is nothing where a table lacks it, and the log tells of it', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  Object.assign(globalThis, { ozdebug: ['buginfo'] })
  expect_columns({ JJCSHOP: "id type price! name'! note'?!" })
  ApiTool.add_json(file(['id', 'name'], [7, '']), 'JJCSHOP')
  // type is filled with 0 because the game expects it; price carries "!", so the row goes without
  // it although the log names it.
  expect(ApiTool.getAPI('JJCSHOP')).toEqual([{ id: 7, type: 0, name: '' }])
  expect(log.mock.calls).toEqual([['JJCSHOP lacks type, price']])
  Reflect.deleteProperty(globalThis, 'ozdebug')
  log.mockRestore()
})

test('of two columns that tell the same a row may fill either', () => {
  expect_columns({ SYSFZINFO: "id hero_name' feizi_name'" })
  ApiTool.add_json(file(['id', 'feizi_name'], [201, '苏折柳']), 'SYSFZINFO')
  expect(ApiTool.getAPINode('SYSFZINFO', { id: 201 })?.hero_name).toBe('苏折柳')
})

test('a stepped table may call the level at which a row begins by either name', () => {
  expect_columns({ GEMCSRF: 'quality level exp', GUARDCLOTHLV: 'quality lv exp' })
  // The file says lv where the game reads level, so level takes its place in the line; the next
  // table has it the other way round.
  ApiTool.add_json(file(['quality', 'lv', 'exp'], ['6', '240', '190']), 'GEMCSRF')
  ApiTool.add_json(file(['quality', 'level', 'exp'], ['3', '10', '50']), 'GUARDCLOTHLV')
  expect(ApiTool.getAPINode('GEMCSRF', { level: 240 })?.exp).toBe(190)
  expect(ApiTool.getAPINode('GUARDCLOTHLV', { quality: 3 })?.lv).toBe(10)
})

test('a bundle stores its tables in the order of the version file, and only whole', () => {
  ApiTool.add_json(
    file(['name', 'ver', 'bundle'], ['ELF', 2, 'x_cig'], ['HERO', 1, 'x_cig'], ['x_cig', 3, '']),
    'JSONVER',
  )
  // The name holds "||" to show that a bundle is split only where "||{" begins a new table.
  const first = file(['id', 'name'], [1, 'b||c'])
  const second = file(['id'], [2])
  expect(() => ApiTool.add_json(first, 'x_cig')).toThrow('x_cig')
  // The second table is cut short. All parts are parsed before the first is stored, so ELF must
  // still be unknown afterwards.
  expect(() => ApiTool.add_json(`${first}||${second.slice(0, -3)}`, 'x_cig')).toThrow()
  expect(ApiTool.getAPI2('ELF')).toBeUndefined()
  ApiTool.add_json(`${first}||${second}`, 'x_cig')
  expect(ApiTool.getAPI('ELF')).toEqual([{ id: 1, name: 'b||c' }])
  expect(ApiTool.getAPI('HERO')).toEqual([{ id: 2 }])
  expect(ApiTool.getAPI2('x_cig')).toBe(true)
})

test.each([
  [undefined, 'reviewed', 'plain'],
  [1, 'reviewed', 'reviewed'],
  [1, '', 'plain'],
])('with review mode %s and the variant "%s" a row says "%s"', (shh, msg2, shown) => {
  Object.assign(globalThis, { shh })
  ApiTool.add_json(file(['id', 'msg', 'msg2'], [1, 'plain', msg2]), 'GUIDESTEP')
  // The table took the option when it was stored, so removing it before the rows are made changes
  // nothing.
  Reflect.deleteProperty(globalThis, 'shh')
  expect(ApiTool.getAPI('GUIDESTEP')).toEqual([{ id: 1, msg: shown }])
})
