/*
 * Tries the making of the served files on small content folders that are written to disk, and
 * reads the results as a page or the build would. Each test gets a new folder, whose path is
 * handed to the functions as root, so the project's own content is not touched. The last test
 * needs no folder: it compares the names of two lists in the code.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { bundles, single, tables_of } from '#core/names/tables'
import { ApiTool } from '#core/tables/ApiTool'
import { columns_of_types } from '../rows'
import { file_names, refuse_broken, table_file, traditional_file } from './tables'

let root = ''
const write = (file: string, text: string): void => writeFileSync(`${root}/${file}`, text)

beforeEach(() => {
  root = mkdtempSync(`${tmpdir()}/content-`)
  mkdirSync(`${root}/tables`)
  mkdirSync(`${root}/lang`)
  // Begins with the mark that some editors write, which JSON.parse alone would refuse. AVGADULT
  // belongs to the bundle zinv_cig.
  write('tables/AVGADULT.json', '\uFEFF{"name":"大人","data":[["content"],["后宫"]]}')
  write('lang/core.json', '{"a":"后宫","b":["头发",{"1":"里"}],"n":0.3}')
  ApiTool.clear()
})
afterEach(() => rmSync(root, { recursive: true }))

test('what the files hold is what a page finds, also in a bundle of which one table is filled', () => {
  // The version table goes in first: its rows name the tables of a bundle in the order in which
  // the bundle joins them.
  ApiTool.add_json(table_file('JSONVER', root) ?? '', 'JSONVER')
  ApiTool.add_json(table_file('zinv_cig', root) ?? '', 'zinv_cig')
  expect(ApiTool.getAPINode('AVGADULT', { content: '后宫' })).toEqual({ content: '后宫' })
  // AVGBABY has no file but is a known name, so it is served empty; NOSUCH is neither.
  expect(ApiTool.getAPI('AVGBABY')).toEqual([])
  expect(table_file('NOSUCH', root)).toBeUndefined()
})

test('traditional Chinese is made from the simplified texts, whatever their form, and only once', () => {
  write('lang/core.json', '{"a":"征战","b":["头发",{"1":"蚁后"}],"n":0.3}')
  // OZLANGTW is converted while it is made, so traditional_file must hand it back as it is. The
  // bundle below is converted by traditional_file itself.
  const { data } = JSON.parse(traditional_file('OZLANGTW', table_file('OZLANGTW', root) ?? ''))
  expect(data).toEqual({ a: '征戰', b: ['頭髮', { 1: '蟻后' }], n: 0.3 })
  expect(traditional_file('zinv_cig', table_file('zinv_cig', root) ?? '')).toContain('後宮')
})

test('a changed table gets a new version, the others keep theirs, also where an editor marks the file as UTF-8', () => {
  const versions = (): Record<string, string> =>
    Object.fromEntries(JSON.parse(table_file('JSONVER', root) ?? '').data.slice(1))
  // Drops the header row; of each other row the name and version become a pair.
  const before = versions()
  write('tables/AVGADULT.json', '\uFEFF{"name":"大人","data":[["id"],[8],[9]]}')
  const after = versions()
  // file_names leaves out tables that are in a bundle, so the change to AVGADULT shows as its
  // bundle.
  expect(file_names(root).filter((name) => after[name] !== before[name])).toEqual(['zinv_cig'])
})

test.each([
  ['tables/AVGBABY', '{"name":"x","data":[["id"],[7]]', 'AVGBABY.json:1 is no JSON'],
  [
    'tables/AVGBABY',
    '{"name":"x","data":[\n["id","lv"],\n[7,1],\n[8]]}',
    'AVGBABY.json:4 row 2 has 1 values for 2 columns',
  ],
  ['tables/AVGBABY', '[["id"],[7]]', 'must be {"name"'],
  ['lang/hero', '{"c":', 'hero.json:1 is no JSON'],
  ['lang/hero', '', 'hero.json:1 is empty'],
  ['lang/hero', '{"n":1}', '"n" is also in core.json'],
  ['lang/hero', '{\n  "c": 1,\n  "c": 2\n}', 'hero.json:3 has "c" twice'],
])('%s as %s is refused by the build with its place, and leaves the rest to a page', (file, text, message) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  write(`${file}.json`, text)
  expect(() => refuse_broken(root)).toThrow(message)
  expect(table_file('zinv_cig', root)).toContain('后宫')
  expect(table_file('OZLANG', root)).toContain('后宫')
  // refuse_broken throws and doesn't warn, so the one warning comes from table_file. Messages are
  // told once each, and the new folder in the path keeps them apart between tests.
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(message))
  warn.mockRestore()
})

test('each table that has columns is named in core/names/tables.ts, or nobody tells an owner that his lack it', () => {
  const named = [single, ...Object.values(bundles)].flatMap(tables_of)
  // Compared with an empty list, so that a failure shows the missing names.
  expect(Object.keys(columns_of_types()).filter((table) => !named.includes(table))).toEqual([])
})
